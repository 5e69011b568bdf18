import { useDispatch } from 'react-redux';
import { useLoadInFront } from '@/common/navigation/useLoadInFront';
import { useAppSelector } from '@/core/store/select';
import { getAddons } from '@/feature/community/groups/actions';
import { masterProgram } from '@/feature/community/groups/groupSidePanelSelectors';
import { areAddonsLoading, getGroupAddons } from '@/feature/community/groups/settingsSelectors';

/** Loads the program that a group follows, and returns it. */
export const useGroupProgram = (groupID: number) => {
  const dispatch = useDispatch();
  useLoadInFront(getAddons, groupID);
  return {
    /** An empty record if the group has no program. */
    program: useAppSelector(masterProgram(groupID)),
    isKnown: useAppSelector((state) => getGroupAddons(state, groupID) !== null),
    isLoading: useAppSelector((state) => areAddonsLoading(state, groupID)),
    reload: () => dispatch(getAddons(groupID)),
  };
};
