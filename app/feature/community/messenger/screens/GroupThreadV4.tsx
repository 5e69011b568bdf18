import { useCallback, useEffect } from 'react';
import { useDispatch, useStore } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import type { ScreenProps } from '@/common/navigation/types';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { getUserList, userGroupGetList } from '@/feature/community/groups/actions';
import { getGroupById } from '@/feature/community/groups/selectors';
import { GroupEmptyScreen } from '@/feature/community/messenger/components/GroupEmptyScreen';
import { GroupHeader } from '@/feature/community/messenger/components/GroupHeader';
import { ThreadBody } from '@/feature/community/messenger/components/thread/ThreadBody';
import { isReadOnlyGroup } from '@/feature/community/messenger/selectors/threads';

/** The thread in which the members of a group talk. */
export const GroupThreadV4 = ({ route }: ScreenProps<'GroupThreadV4'>) => {
  const { groupId, threadId } = route.params;
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  // Another group may have been open over this one, and the store knows the members of one.
  useFocusEffect(
    useCallback(() => {
      if (getState().userGroups.userListGroupID !== groupId) dispatch(getUserList(groupId));
    }, [dispatch, getState, groupId]),
  );
  const isKnown = useAppSelector((state) => getGroupById(groupId)(state) !== undefined);
  useEffect(() => {
    if (!isKnown) dispatch(userGroupGetList());
  }, [dispatch, isKnown]);
  return (
    <ThreadBody
      EmptyScreenComponent={<GroupEmptyScreen groupId={groupId} />}
      header={<GroupHeader groupId={groupId} threadId={threadId} />}
      isReadOnly={useAppSelector(isReadOnlyGroup(groupId))}
      threadId={threadId}
    />
  );
};
