/*
 * Chooses between three states by the group's member list: not there yet, several members but no
 * messages, or nobody else to write to. The first offers to load the list, the last to add
 * members.
 */
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getUserList, openAddNewMembersScreen } from '@/feature/usergroups/actions';
import { Unavailable } from '@/feature/usergroups/components/Unavailable';
import { areMembersLoading, getGroupById, getGroupMembers } from '@/feature/usergroups/selectors';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const texts = strings.messenger;

/** What stands in a group's thread before anybody has written there. */
export const GroupEmptyScreen = ({ groupId }: { groupId: number }) => {
  const dispatch = useDispatch();
  const name = useAppSelector(getGroupById(groupId))?.name ?? '';
  const members = useAppSelector(getGroupMembers(groupId));
  const isLoading = useAppSelector(areMembersLoading(groupId));
  // Tests for a missing list, not an empty one. An empty array is truthy, so it goes on to the
  // invitation to add members.
  if (!members) return <Unavailable inProgress={isLoading} onRetry={() => dispatch(getUserList(groupId))} />;
  // One member isn't enough for a conversation: with 0 or 1 the screen below appears, with 2 or
  // more the size of the group.
  if (members.length > 1) {
    const size = strings.groups.membersAmount(members.length);
    return <NullScreen text={size} title={texts.nullScreenNoActivityTitle} type={NullScreen.Type.NoMessages} />;
  }
  // The retry button of `NullScreen` serves here as the button that adds a member, under its own
  // label.
  return (
    <NullScreen
      onRetry={() => dispatch(openAddNewMembersScreen(groupId, name))}
      retryText={texts.addMember}
      title={texts.nullScreenNoMembersTitle}
      type={NullScreen.Type.GroupNoMembers}
    />
  );
};
