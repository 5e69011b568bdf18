import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';

/*
 * What a group's settings are drawn from.
 */

/** The slice as a whole. */
export const getUserGroups = ({ userGroups }: RootState) => userGroups;

export const getGroupAddons = ({ userGroups }: RootState, groupID: number) =>
  userGroups.groupAddons[groupID]?.addons ?? null;
export const getPermissions = ({ userGroups }: RootState, groupID: number) =>
  userGroups.groupAddons[groupID]?.permission ?? null;

/** Does the business offer voice messages? Clubs of the parent firm don't. */
export const areVoiceMessagesOffered = (state: RootState) =>
  !Group.isClub(state) && User.groupSettings(state)?.addons?.voiceMessages?.enabled === true;

/** Nobody knows yet what is set for the group, and the answer is still to come. */
export const areAddonsLoading = ({ userGroups }: RootState, groupID: number) =>
  userGroups.addonsGroupID !== groupID || (userGroups.inProgress && !userGroups.groupAddons[groupID]);
