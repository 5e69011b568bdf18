import type { SubscribeType } from '@/common/programs/types';
import { createAction } from '@/core/store/action';
import type { GroupRole } from '@/feature/community/groups/components/members/types';
import type {
  GroupAddons,
  GroupAddonsEntry,
  GroupMembers,
  GroupPermission,
  UserGroup,
  UserGroupsState,
  UserGroupType,
} from '@/feature/community/groups/types';

// Actions that load or change groups on the server

/** Loads the groups of a view. Without a view, loads the default one for the user's role. */
export const userGroupGetList = createAction(
  'USER_GROUP_GET_LIST',
  (view?: 'all' | 'mine', start?: number | null, count?: number | null, triggerInfoJoinBlock?: boolean) => ({
    payload: { view, start, count, triggerInfoJoinBlock },
  }),
);
export const userGroupAdd = createAction(
  'USER_GROUP_ADD',
  (name: string, icon: string, groupType: UserGroupType, permission: GroupPermission) => ({
    payload: { name, icon, groupType, permission },
  }),
);
type GroupLook = { name: string; icon: string };
/**
 * Saves a group's name and icon. `seen` contains the values before the user's changes: a value that the user hasn't changed
 * must not overwrite a change by another leader.
 */
export const setGroup = createAction('SET_GROUP', (id: number, name: string, icon: string, seen: GroupLook) => ({
  payload: { id, name, icon, seen },
}));
export const deleteGroup = createAction('DELETE_GROUP', (id: number) => ({ payload: { id } }));
/** Checks whether a group still exists. Also reloads the list of groups, to show the group's latest changes. */
export const getUserGroup = createAction('GET_USER_GROUP', (id: number) => ({ payload: { id } }));

export const getUserList = createAction('GET_USER_LIST', (id: number) => ({ payload: { id } }));
export const addUsers = createAction('ADD_USERS', (id: number, email: string | null, usersID: number[]) => ({
  payload: { id, email, usersID },
}));
export const joinUser = createAction('JOIN_USER', (id: number, email: string | null, userID: number) => ({
  payload: { id, email, userID },
}));
/** Removes a member from a group. Users who remove themselves leave the group. */
export const deleteUser = createAction('DELETE_USER', (id: number, userId: number) => ({ payload: { id, userId } }));
export const setUserRole = createAction('SET_USER_ROLE', (id: number, userID: number, role: GroupRole) => ({
  payload: { id, userID, role },
}));
export const openAddNewMembersScreen = createAction(
  'OPEN_ADD_NEW_MEMBERS_SCREEN',
  (threadId: number, threadName: string) => ({ payload: { threadId, threadName } }),
);

export const getAddons = createAction('GET_ADDONS', (id: number) => ({ payload: { id } }));
export const setAddons = createAction('SET_ADDONS', (id: number, addons: GroupAddons) => ({ payload: { id, addons } }));
export const setPermission = createAction('SET_PERMISSION', (id: number, permission: GroupPermission) => ({
  payload: { id, permission },
}));

/** Subscribes a group to the program that the user has selected, from the selected start date. */
export const addProgramToGroup = createAction(
  'ADD_PROGRAM_TO_GROUP',
  (groupID: number, programID: number, startDate: string, subscribeType?: SubscribeType) => ({
    payload: { groupID, programID, startDate, subscribeType },
  }),
);
/** Subscribes a group to a program. Asks the user first if the program would replace the members' core program. */
export const handleSubscribeToProgram = createAction(
  'HANDLE_SUBSCRIBE_TO_PROGRAM',
  (groupID: number, programID: number, startDate: string, subscribeType: SubscribeType) => ({
    payload: { groupID, programID, startDate, subscribeType },
  }),
);
export const subscribeToProgram = createAction(
  'SUBSCRIBE_TO_PROGRAM',
  (id: number, programId: number, startDate: string, subscribeType?: SubscribeType) => ({
    payload: { id, programId, startDate, subscribeType },
  }),
);
export const unsubscribeFromProgram = createAction('UNSUBSCRIBE_FROM_PROGRAM', (id: number) => ({ payload: { id } }));

// Actions that only change the store

export const userGroupsSave = createAction('USER_GROUP_GETLIST_SAVE', (body: { userGroups: UserGroup[] }) => ({
  payload: body,
}));
export const userGroupsFailed = createAction('USER_GROUP_GETLIST_FAILED', (errorCode?: number) => ({
  payload: { errorCode },
}));
export const appendUserGroup = createAction('APPEND_USER_GROUP', (groupId: number, userGroup: UserGroup) => ({
  payload: { groupId, userGroup },
}));
/** Stores the members of a group. `id` is the group's id. */
export const userListSave = createAction('USER_LIST_SAVE', (body: GroupMembers & { id: number }) => ({
  payload: body,
}));
export const storeGroupAddons = createAction('STORE_GROUP_ADDONS', (entry: GroupAddonsEntry) => ({ payload: entry }));

type Unread = Pick<UserGroup, 'threadID' | 'totalUnreadMessages'>;
/** Updates the number of a group's unread messages after the user has read its conversation. */
export const groupUpdateUnread = createAction('GROUP_UPDATE_UNREAD', (payload: Unread) => ({ payload }));
export const groupIncreaseUnread = createAction(
  'GROUP_INCREASE_UNREAD',
  (payload: Unread & Pick<UserGroup, 'lastSentTime' | 'unread'>) => ({ payload }),
);
export const userGroupSaveUnreadCount = createAction(
  'GROUP_SAVE_UNREAD_COUNT',
  (record: UserGroupsState['totalUnreadCount']) => ({ payload: record }),
);

const progress = (type: string) => createAction(type, (inProgress: boolean) => ({ payload: { inProgress } }));
export const addonsProgress = progress('ADDONS_PROGRESS');
export const groupSaving = createAction('GROUP_SAVING', (id: number, isSaving: boolean) => ({
  payload: { id, isSaving },
}));
export const fetchUsersProgress = progress('FETCH_USERS_TOGGLE_PROGRESS');

export const groupListCollapse = createAction('GROUP_LIST_COLLAPSE', (collapsed: boolean) => ({
  payload: { collapsed },
}));
