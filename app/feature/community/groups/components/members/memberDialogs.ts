/*
 * Shows the dialogs that come before a member is removed, leaves the group or stops leading it.
 * For the last two, findLoss first works out what the group would lose, which decides between
 * deleting the group, refusing and a plain question. Nothing changes until the user confirms, and
 * then the callback passed in does the work.
 */
import { strings } from '@/core/strings/strings';
import { type GroupMember, type GroupRole, ROLE } from '@/feature/community/groups/components/members/types';
import { alert } from '@/platform/alert/alert';

const { groups } = strings;

/**
 * The confirming button comes second, and the tests rely on this position.
 */
const ask = (title: string, message: string, step: string, onPress: () => void) =>
  alert.show({
    title,
    message,
    buttons: [
      { text: groups.cancel, style: 'cancel' },
      { text: step, style: 'destructive', onPress },
    ],
    cancelable: false,
  });
/**
 * The only button has no callback, so a refusal changes nothing.
 */
const refuse = (title: string, message: string) => alert.show({ title, message, buttons: [{ text: groups.ok }] });

export const removeMemberDialog = (onPress: () => void) =>
  ask(groups.removeTitle, groups.removeMessage, groups.remove, onPress);

type Membership = { userList: readonly GroupMember[]; userId: number; name: string; deleteGroup: () => void };

/** Checks whether the group would have no members or no leader left without this user. */
const findLoss = ({ userList, userId }: Membership) => {
  const others = userList.filter(({ id }) => id !== userId);
  const isLeader = userList.some(({ id, admin }) => id === userId && admin);
  // With a leader and one client, others holds just the client, so the user is the last leader but
  // not the last member. A leader who is alone is both, so callers must check isLastMember first.
  return { isLastMember: !others.length, isLastLeader: isLeader && !others.some(({ admin }) => admin) };
};

/**
 * Asks for confirmation before a user leaves a group. If the last member leaves, the group is deleted. The last leader can't
 * leave.
 */
export const leaveGroupDialogs = (membership: Membership & { deleteUser: (userId: number) => void }) => {
  const { userId, name, deleteGroup, deleteUser } = membership;
  const { isLastMember, isLastLeader } = findLoss(membership);
  // Must come before the check for the last leader. Otherwise a leader who is alone would be
  // refused and could not delete the group this way.
  if (isLastMember) {
    return ask(groups.leaveAndDeleteTitle, groups.leaveAndDeleteMessage(name), groups.leaveAndDelete, deleteGroup);
  }
  if (isLastLeader) return refuse(groups.unableToLeaveTitle, groups.unableToLeaveMessage);
  return ask(groups.leaveGroupTitle, groups.leaveGroupMessage, groups.leave, () => deleteUser(userId));
};

/** Asks for confirmation before a leader becomes a normal member. */
export const removeYourselfAdminDialogs = (
  membership: Membership & { setUserRole: (userId: number, role: GroupRole) => void },
) => {
  const { userId, name, deleteGroup, setUserRole } = membership;
  const { isLastMember, isLastLeader } = findLoss(membership);
  // Stepping down as the sole member deletes the group as well, and setUserRole isn't called.
  if (isLastMember) {
    return ask(groups.removeAndDeleteTitle, groups.removeAndDeleteMessage(name), groups.remove, deleteGroup);
  }
  if (isLastLeader) return refuse(groups.unableToRemoveTitle, groups.unableToRemoveMessage);
  return ask(groups.removeAdminTitle, groups.removeAdminMessage, groups.remove, () => setUserRole(userId, ROLE.MEMBER));
};
