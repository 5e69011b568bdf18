/*
 * Turns a member, the user's permission for that member and the group into a list of menu options,
 * without keeping any state. Options that don't fit the roles are hidden, while a missing
 * permission leaves an option visible but disabled. Leaving, stepping down and removing somebody
 * first open a dialog, which gets the callback to run after the confirmation.
 */
import type { UserPermission } from '@/common/user/types';
import { strings } from '@/core/strings/strings';
import {
  leaveGroupDialogs,
  removeMemberDialog,
  removeYourselfAdminDialogs,
} from '@/feature/community/groups/components/members/memberDialogs';
import { trainerOwnerOrAmin } from '@/feature/community/groups/components/members/members';
import { type GroupMember, type GroupRole, ROLE } from '@/feature/community/groups/components/members/types';
import type { ActionSheetOption } from '@/ui/sheets/action/types';

/** The callbacks of a member's menu. */
export type MemberActions = {
  sendMessage: (userID: number) => void;
  openProfile: (userID: number) => void;
  openOwnProfile: () => void;
  setUserRole: (userID: number, role: GroupRole) => void;
  /**
   * Gets the user's own id when they leave, and the other member's id when a leader removes
   * somebody.
   */
  deleteUser: (userID: number) => void;
  deleteGroup: () => void;
};

export type Group = {
  name: string;
  /**
   * Must hold all members, because the dialogs work out from it whether the user is the last
   * member or the last leader.
   */
  userList: readonly GroupMember[];
  /** The signed-in user's id. */
  userID: number;
  /** True if the signed-in user leads the group. */
  isLeader: boolean;
};

/** Creates the menu that a trainer sees for a member: for themselves, for another trainer or for a client. */
export const buildMemberMenu = (
  member: GroupMember,
  permission: UserPermission,
  { name, userList, userID, isLeader }: Group,
  actions: MemberActions,
): ActionSheetOption[] => {
  const { groups, moreMenu } = strings;
  const { id, admin, client } = member;
  const { deleteUser, deleteGroup, setUserRole } = actions;
  const cancel = { option: moreMenu.cancel };
  // This check comes first, so the user gets their own menu whether they are a trainer or a
  // client. It doesn't read the permission.
  if (id === userID) {
    const membership = { userList, userId: userID, name, deleteUser, deleteGroup, setUserRole };
    return [
      { option: groups.viewProfile, action: actions.openOwnProfile },
      { option: groups.removeYouSelf, hide: !admin, action: () => removeYourselfAdminDialogs(membership) },
      { option: groups.leaveGroup, destructive: true, action: () => leaveGroupDialogs(membership) },
      cancel,
    ];
  }

  // An empty permission disables this option, because a missing messageUser counts as not allowed.
  const sendMessage = {
    option: groups.sendMessage,
    disable: !permission.messageUser,
    action: () => actions.sendMessage(id),
  };
  const remove = {
    option: groups.removeFromGroup,
    hide: !isLeader,
    destructive: true,
    action: () => removeMemberDialog(() => deleteUser(id)),
  };
  if (client) {
    const viewProfile = {
      option: groups.viewProfile,
      disable: !permission.manageUser,
      action: () => actions.openProfile(id),
    };
    return [sendMessage, viewProfile, remove, cancel];
  }
  // At most one of the two role options is visible: the first needs admin to be set, the second
  // needs it unset, and both need a user who leads the group. They change the role at once,
  // without a dialog.
  return [
    sendMessage,
    {
      option: groups.removeGroupAdmin,
      hide: !isLeader || !admin,
      disable: trainerOwnerOrAmin(member),
      action: () => setUserRole(id, ROLE.MEMBER),
    },
    { option: groups.makeGroupAdmin, hide: !isLeader || admin, action: () => setUserRole(id, ROLE.ADMIN) },
    remove,
    cancel,
  ];
};
