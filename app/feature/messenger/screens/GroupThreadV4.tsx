/*
 * Shows a group's thread by handing the shared thread body a group header, an empty screen and a
 * read-only flag. If the store doesn't know the group, the screen asks for the group list, and the
 * selectors pick up the result.
 */
import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { useAppSelector } from '@/core/store/select';
import { GroupEmptyScreen } from '@/feature/messenger/components/GroupEmptyScreen';
import { GroupHeader } from '@/feature/messenger/components/GroupHeader';
import { ThreadBody } from '@/feature/messenger/components/thread/ThreadBody';
import { isReadOnlyGroup } from '@/feature/messenger/selectors/threads';
import { userGroupGetList } from '@/feature/usergroups/actions';
import { getGroupById } from '@/feature/usergroups/selectors';

/** The thread in which the members of a group talk. */
export const GroupThreadV4 = ({ route }: ScreenProps<'GroupThreadV4'>) => {
  const { groupId, threadId } = route.params;
  const dispatch = useDispatch();
  // Reduced to a boolean, so the effect below reacts to the group appearing or vanishing and not
  // to changes within it.
  const isKnown = useAppSelector((state) => getGroupById(groupId)(state) !== undefined);
  useEffect(() => {
    // A list that lacks the group leaves `isKnown` false, so the effect does not run again and
    // cause a loop of requests.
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
