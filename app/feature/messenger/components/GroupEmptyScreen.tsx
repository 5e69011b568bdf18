import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openAddNewMembersScreen } from '@/feature/usergroups/actions';
import { getGroupById, getGroupMembers } from '@/feature/usergroups/selectors';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const texts = strings.messenger;

/** What stands in a group's thread before anybody has written there. */
export const GroupEmptyScreen = ({ groupId }: { groupId: number }) => {
  const dispatch = useDispatch();
  const name = useAppSelector(getGroupById(groupId))?.name ?? '';
  const members = useAppSelector(getGroupMembers(groupId));
  if (!members) return null;
  if (members.length > 1) {
    const size = strings.groups.membersAmount(members.length);
    return <NullScreen text={size} title={texts.nullScreenNoActivityTitle} type={NullScreen.Type.NoMessages} />;
  }
  return (
    <NullScreen
      onRetry={() => dispatch(openAddNewMembersScreen(groupId, name))}
      retryText={texts.addMember}
      title={texts.nullScreenNoMembersTitle}
      type={NullScreen.Type.GroupNoMembers}
    />
  );
};
