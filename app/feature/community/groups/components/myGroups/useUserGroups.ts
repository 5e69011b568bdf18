import { useDispatch } from 'react-redux';
import { createSelector } from 'reselect';
import { useAppSelector } from '@/core/store/select';
import { getUserGroups } from '@/feature/community/groups/selectors';
import type { UserGroup } from '@/feature/community/groups/types';
import { openGroup } from '@/feature/community/messenger/actions/threads';

const getOwnGroups = createSelector([getUserGroups], (groups) =>
  groups.filter(({ isCurrentUserInGroup }) => isCurrentUserInGroup),
);

/** The groups that the signed-in user belongs to. */
export const useUserGroups = () => useAppSelector(getOwnGroups);

/** Opens the thread of a group. */
export const useOpenGroup = () => {
  const dispatch = useDispatch();
  return ({ threadID, id }: UserGroup) => {
    if (threadID !== undefined) dispatch(openGroup(threadID, id));
  };
};
