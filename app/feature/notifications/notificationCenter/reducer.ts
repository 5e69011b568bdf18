import type { SlicePersistence } from '@/core/persistence/types';
import { findRecent, keepRecent } from '@/core/requests/recent';
import { createReducer } from '@/core/store/reducer';
import { strings } from '@/core/strings/strings';
import * as actions from '@/feature/notifications/notificationCenter/actions';
import {
  isUnreadFilter,
  updateNotificationItemStatus,
  updateNotificationList,
} from '@/feature/notifications/notificationCenter/notificationCenter';
import type { NotificationCenterState, UserNotification } from '@/feature/notifications/notificationCenter/types';
import { saveSessionUser } from '@/feature/people/clients/actions/session';

/** Returns the key of a list: the client's id in a client's session, otherwise "own". */
const getListKey = (clientID?: number) => String(clientID ?? 'own');
const keepNewest = (all: UserNotification[]) => all.slice(0, 20);

/** Stores the newest notifications, so that they can be read offline. Opening the list loads it again. */
export const persist: SlicePersistence<NotificationCenterState> = {
  copy: 'late',
  whitelist: ['notifications', 'notificationsTotal', 'recent'],
  transforms: [{ branches: ['notifications'], onPersist: keepNewest }],
};

const initialState = (): NotificationCenterState => ({
  notifications: [],
  recent: [],
  unreadNotifications: [],
  refreshing: false,
  inProgress: false,
  error: false,
  enableExtend: true,
  filter: strings.notificationCenterStrings.filter.default,
});

export const notificationCenterReducer = createReducer(initialState, (on) => {
  on.addCase(saveSessionUser, (state, { payload }) => {
    const { recent } = state;
    return { ...initialState(), recent, ...findRecent(recent, getListKey(payload.userid)) };
  })
    .addCase(actions.updateNotificationList, (state, { payload: { notificationsList, total, append, clientID } }) => {
      if (isUnreadFilter(state.filter)) {
        state.unreadNotifications = updateNotificationList(state.unreadNotifications, notificationsList, append);
        state.unreadNotificationsTotal = total;
      } else {
        state.notifications = updateNotificationList(state.notifications, notificationsList, append);
        state.notificationsTotal = total;
        const newest = { notifications: keepNewest(state.notifications), notificationsTotal: total };
        state.recent = keepRecent(state.recent, getListKey(clientID), newest, 5);
      }
      state.refreshing = false;
      state.error = false;
    })
    .addCase(actions.updateNotificationError, (state) => {
      // If the total is known, the list was loaded before and can be shown, even if it is empty. So show an error only
      // if the total is unknown.
      const { filter, notificationsTotal, unreadNotificationsTotal } = state;
      state.error = (isUnreadFilter(filter) ? unreadNotificationsTotal : notificationsTotal) === undefined;
    })
    .addCase(actions.notificationShowActivityIndicator, (state, { payload }) => {
      state.inProgress = payload.inProgress;
    })
    .addCase(actions.toggleLoading, (state, { payload }) => {
      state.refreshing = payload.isLoading;
    })
    .addCase(actions.toggleExtend, (state, { payload }) => {
      state.enableExtend = payload.enableExtend;
      state.error = false;
    })
    .addCase(actions.toggleItemStatus, (state, { payload: { id } }) => {
      if (isUnreadFilter(state.filter)) {
        state.unreadNotifications = updateNotificationItemStatus(state.unreadNotifications, state.filter, id);
        state.unreadNotificationsTotal = (state.unreadNotificationsTotal ?? 1) - 1;
      } else state.notifications = updateNotificationItemStatus(state.notifications, state.filter, id);
    })
    .addCase(actions.saveNotificationFilter, (state, { payload }) => {
      state.filter = payload.filter;
    })
    .addCase(actions.clearNotificationData, (state) => {
      state.notifications = state.notifications.map((item) => ({ ...item, status: 'read' }));
      state.unreadNotifications = [];
      state.unreadNotificationsTotal = 0;
      state.error = false;
    });
});
