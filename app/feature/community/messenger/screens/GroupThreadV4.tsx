import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { useLoadInFront } from '@/common/navigation/useLoadInFront';
import { useAppSelector } from '@/core/store/select';
import { getUserList, userGroupGetList } from '@/feature/community/groups/actions';
import { getGroupById } from '@/feature/community/groups/selectors';
import { GroupEmptyScreen } from '@/feature/community/messenger/components/GroupEmptyScreen';
import { GroupHeader } from '@/feature/community/messenger/components/GroupHeader';
import { ThreadBody } from '@/feature/community/messenger/components/thread/ThreadBody';
import { isReadOnlyGroup } from '@/feature/community/messenger/selectors/threads';

/** The screen with the thread of a group. */
export const GroupThreadV4 = ({ route }: ScreenProps<'GroupThreadV4'>) => {
  const { groupId, threadId } = route.params;
  const dispatch = useDispatch();
  useLoadInFront(getUserList, groupId, ({ userGroups }) => userGroups.userListGroupID === groupId);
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
