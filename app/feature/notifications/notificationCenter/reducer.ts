import type { SlicePersistence } from '@/core/persistence/types';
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

/** The newest can be read without reception. The list is loaded anew each time that it is opened. */
export const persist: SlicePersistence<NotificationCenterState> = {
  isLate: true,
  isCopy: true,
  whitelist: ['notifications', 'notificationsTotal'],
  transforms: [{ branches: ['notifications'], onPersist: (all: UserNotification[]) => all.slice(0, 20) }],
};

const initialState = (): NotificationCenterState => ({
  notifications: [],
  notificationsTotal: 0,
  unreadNotifications: [],
  unreadNotificationsTotal: 0,
  refreshing: false,
  inProgress: false,
  error: false,
  enableExtend: true,
  filter: strings.notificationCenterStrings.filter.default,
});

export const notificationCenterReducer = createReducer(initialState, (on) => {
  on.addCase(saveSessionUser, initialState)
    .addCase(actions.updateNotificationList, (state, { payload: { notificationsList, total, append } }) => {
      if (isUnreadFilter(state.filter)) {
        state.unreadNotifications = updateNotificationList(state.unreadNotifications, notificationsList, append);
        state.unreadNotificationsTotal = total;
      } else {
        state.notifications = updateNotificationList(state.notifications, notificationsList, append);
        state.notificationsTotal = total;
      }
      state.refreshing = false;
      state.error = false;
    })
    .addCase(actions.updateNotificationError, (state) => {
      state.error = true;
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
        state.unreadNotificationsTotal -= 1;
      } else state.notifications = updateNotificationItemStatus(state.notifications, state.filter, id);
    })
    .addCase(actions.saveNotificationFilter, (state, { payload }) => {
      state.filter = payload.filter;
    })
    .addCase(actions.clearNotificationData, (state) => {
      const { filter, refreshing, enableExtend, inProgress } = state;
      return { ...initialState(), filter, refreshing, enableExtend, inProgress };
    });
});
