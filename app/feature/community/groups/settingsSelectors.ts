import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';

/* Selectors for the screen with a group's settings. */

/** Selects the complete state of the groups. */
export const getUserGroups = ({ userGroups }: RootState) => userGroups;

export const getGroupAddons = ({ userGroups }: RootState, groupID: number) =>
  userGroups.groupAddons[groupID]?.addons ?? null;
export const getPermissions = ({ userGroups }: RootState, groupID: number) =>
  userGroups.groupAddons[groupID]?.permission ?? null;

/** True if the business offers voice messages. Clubs never do, whatever their settings say. */
export const areVoiceMessagesOffered = (state: RootState) =>
  !Group.isClub(state) && User.groupSettings(state)?.addons?.voiceMessages?.enabled === true;

/** True if the group's settings aren't known yet and are still loading. */
export const areAddonsLoading = ({ userGroups }: RootState, groupID: number) =>
  userGroups.addonsGroupID !== groupID || (userGroups.inProgress && !userGroups.groupAddons[groupID]);
