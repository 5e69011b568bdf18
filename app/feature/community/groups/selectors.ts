import type { RootState } from '@/core/store/state';
import * as helpers from '@/feature/community/groups/userGroupHelpers';

export const getUserGroups = ({ userGroups }: RootState) => userGroups.data;
export const getCollapse = ({ userGroups }: RootState) => userGroups.groupListCollapsed;

export const getGroupById = (groupID: number) => (state: RootState) =>
  getUserGroups(state).find(({ id }) => id === groupID);
/** Does the signed-in user lead the group? */
export const isGroupAdmin = (groupID: number) => (state: RootState) =>
  helpers.isGroupAdmin(getGroupById(groupID)(state));

/** The group's members; nothing before they have come. */
export const getGroupMembers =
  (groupID: number) =>
  ({ userGroups }: RootState) =>
    userGroups.userListGroupID === groupID ? userGroups.userList : undefined;
export const getGroupSize =
  (groupID: number) =>
  ({ userGroups }: RootState) =>
    userGroups.userListGroupID === groupID ? userGroups.totalUsers : undefined;
/** Nobody knows yet who belongs to the group, and the answer is still to come. */
export const areMembersLoading =
  (groupID: number) =>
  ({ userGroups }: RootState) =>
    userGroups.userListGroupID !== groupID || (userGroups.userFetchingInProgress && !userGroups.userList);
