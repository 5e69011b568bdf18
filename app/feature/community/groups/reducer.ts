import { dayjs } from '@/common/dates/dayjs';
import type { SlicePersistence } from '@/core/persistence/types';
import { configFetchStatus, defaultFetchStatus, Status } from '@/core/requests/fetchStatus';
import { keepRecent } from '@/core/requests/recent';
import { createReducer } from '@/core/store/reducer';
import {
  addonsProgress,
  appendUserGroup,
  fetchUsersProgress,
  getAddons,
  getUserList,
  groupIncreaseUnread,
  groupListCollapse,
  groupSaving,
  groupUpdateUnread,
  storeGroupAddons,
  userGroupGetList,
  userGroupSaveUnreadCount,
  userGroupsFailed,
  userGroupsSave,
  userListSave,
} from '@/feature/community/groups/actions';
import type { UserGroup, UserGroupsState } from '@/feature/community/groups/types';

/**
 * Longer lists of members aren't stored on the device. They would delay the home screen, which waits for this slice after a
 * restart.
 */
const KEPT_MEMBERS = 200;

export const persist: SlicePersistence<UserGroupsState> = {
  whitelist: ['data', 'isKnown', 'groupAddons', 'totalUnreadCount', 'groupListCollapsed', 'recentMembers'],
  transforms: [
    {
      branches: ['recentMembers'],
      onPersist: (recent: UserGroupsState['recentMembers']) =>
        recent.filter(({ item }) => item.users.length <= KEPT_MEMBERS),
    },
  ],
};

const initialState: UserGroupsState = {
  data: [],
  isKnown: false,
  fetchStatus: defaultFetchStatus,
  groupAddons: {},
  inProgress: false,
  isSaving: {},
  totalUnreadCount: 0,
  userFetchingInProgress: false,
  groupListCollapsed: false,
  recentMembers: [],
};

/**
 * Sorts groups by their number of unread messages, and then by the time of the last message. A group without messages is sorted
 * as if it had just got one.
 */
const inOrder = (groups: readonly UserGroup[]) => {
  const now = Date.now();
  const timeOf = ({ lastSentTime }: UserGroup) => (lastSentTime ? dayjs.utc(lastSentTime).valueOf() : now);
  return [...groups].sort(
    (one, other) =>
      Number(other.unread) - Number(one.unread) ||
      other.totalUnreadMessages - one.totalUnreadMessages ||
      timeOf(other) - timeOf(one),
  );
};

const changeByThread = (state: UserGroupsState, { threadID, ...changes }: Partial<UserGroup>) => {
  state.data = inOrder(state.data.map((group) => (group.threadID === threadID ? { ...group, ...changes } : group)));
};

export const userGroupsReducer = createReducer(initialState, (on) => {
  on.addCase(userGroupsSave, (state, { payload }) => {
    state.data = inOrder(payload.userGroups);
    state.isKnown = true;
    state.fetchStatus = configFetchStatus(Status.Success);
  })
    .addCase(userGroupGetList, (state) => {
      state.fetchStatus = configFetchStatus(Status.Loading);
    })
    .addCase(userGroupsFailed, (state, { payload }) => {
      state.fetchStatus = configFetchStatus(Status.Error, payload.errorCode);
    })
    .addCase(appendUserGroup, ({ data }, { payload: { groupId, userGroup } }) => {
      if (!data.some(({ id }) => id === groupId)) data.push(userGroup);
    })
    .addCase(groupUpdateUnread, (state, { payload }) => changeByThread(state, { ...payload, unread: false }))
    .addCase(groupIncreaseUnread, (state, { payload }) => changeByThread(state, payload))
    .addCase(userGroupSaveUnreadCount, (state, { payload }) => {
      state.totalUnreadCount = payload;
    })

    .addCase(getUserList, (state, { payload: { id } }) => {
      state.userListGroupID = id;
    })
    .addCase(userListSave, (state, { payload: { id, users, total } }) => {
      state.recentMembers = keepRecent(state.recentMembers, String(id), { users, total }, 10);
    })

    .addCase(getAddons, (state, { payload: { id } }) => {
      state.addonsGroupID = id;
    })
    // Replaces the group's add-ons completely. Merging the old and the new ones would keep a program that was removed.
    .addCase(storeGroupAddons, (state, { payload: { id, addons, permission } }) => {
      const stored = state.groupAddons[id];
      state.groupAddons[id] = { id, addons: addons ?? stored?.addons, permission: permission ?? stored?.permission };
    })

    .addCase(addonsProgress, (state, { payload }) => {
      state.inProgress = payload.inProgress;
    })
    .addCase(groupSaving, (state, { payload: { id, isSaving } }) => {
      state.isSaving[id] = isSaving;
    })
    .addCase(fetchUsersProgress, (state, { payload }) => {
      state.userFetchingInProgress = payload.inProgress;
    })
    .addCase(groupListCollapse, (state, { payload }) => {
      state.groupListCollapsed = payload.collapsed;
    });
});
