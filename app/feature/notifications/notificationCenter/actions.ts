import { createAction } from '@/core/store/action';
import type {
  NotificationItem,
  NotificationView,
  UserNotification,
} from '@/feature/notifications/notificationCenter/types';

/** Opens the list of what the server has to tell the user. */
export const openNotificationCenter = createAction('OPEN_NOTIFICATION_CENTER');
export const refreshNotificationCenter = createAction('REFRESH_NOTIFICATION_CENTER');
/** Loads the next page. */
export const extendNotificationCenter = createAction('EXTEND_NOTIFICATION_CENTER');
/** Marks all notifications as read. */
export const setRead = createAction('SET_READ');
/** Opens what a notification is about. */
export const switchIntoThread = createAction<{ item: NotificationItem }>('SWITCH_INTO_THREAD');
export const openNotificationFilterScreen = createAction('OPEN_NOTIFICATION_FILTER_SCREEN');
/** Shows another view. */
export const setNotificationFilter = createAction('SET_NOTIFICATION_FILTER', (filter: NotificationView) => ({
  payload: { filter },
}));
/** Marks a notification as read, or as unread again. */
export const toggleNotificationItemStatus = createAction('TOGGLE_NOTIFICATION_ITEM_STATUS', (id: number) => ({
  payload: { id },
}));

// Slice

/** `clientID` says in whose session it was loaded. */
export const updateNotificationList = createAction(
  'UPDATE_NOTIFICATION_LIST',
  (notificationsList: UserNotification[], total: number, append = false, clientID?: number) => ({
    payload: { notificationsList, total, append, clientID },
  }),
);
export const updateNotificationError = createAction('UPDATE_NOTIFICATION_ERROR');
export const toggleLoading = createAction('NOTIFICATION_TOGGLE_LOADING', (isLoading: boolean) => ({
  payload: { isLoading },
}));
export const notificationShowActivityIndicator = createAction(
  'NOTIFICATION_SHOW_ACTIVITY_INDICATOR',
  (inProgress: boolean) => ({ payload: { inProgress } }),
);
export const toggleExtend = createAction('TOGGLE_EXTEND', (enableExtend: boolean) => ({ payload: { enableExtend } }));
export const saveNotificationFilter = createAction('SAVE_NOTIFICATION_FILTER', (filter: NotificationView) => ({
  payload: { filter },
}));
export const toggleItemStatus = createAction('TOGGLE_ITEM_STATUS', (id: number) => ({ payload: { id } }));
/** All has been read, and none is left in the view of the unread ones. */
export const clearNotificationData = createAction('CLEAR_NOTIFICATION_DATA');
