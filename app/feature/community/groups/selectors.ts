import { findRecent } from '@/core/requests/recent';
import type { RootState } from '@/core/store/state';
import * as helpers from '@/feature/community/groups/userGroupHelpers';

export const getUserGroups = ({ userGroups }: RootState) => userGroups.data;
export const getCollapse = ({ userGroups }: RootState) => userGroups.groupListCollapsed;

export const getGroupById = (groupID: number) => (state: RootState) =>
  getUserGroups(state).find(({ id }) => id === groupID);
/** True if the signed-in user leads the group. */
export const isGroupAdmin = (groupID: number) => (state: RootState) =>
  helpers.isGroupAdmin(getGroupById(groupID)(state));

/** True while the group's settings are being loaded, or while a change of the group is being saved. */
export const isGroupBusy =
  (groupID: number) =>
  ({ userGroups: { addonsGroupID, inProgress, isSaving } }: RootState) =>
    isSaving[groupID] || (inProgress && addonsGroupID === groupID);

const findMembers = (groupID: number, { userGroups }: RootState) =>
  findRecent(userGroups.recentMembers, String(groupID));
/** The group's members. `undefined` until they have been loaded. */
export const getGroupMembers = (groupID: number) => (state: RootState) => findMembers(groupID, state)?.users;
export const getGroupSize = (groupID: number) => (state: RootState) => findMembers(groupID, state)?.total;
/** True if the group's members aren't known yet and are still loading. */
export const areMembersLoading = (groupID: number) => (state: RootState) => {
  const { userFetchingInProgress, userListGroupID } = state.userGroups;
  return !findMembers(groupID, state) && (userFetchingInProgress || userListGroupID !== groupID);
};
