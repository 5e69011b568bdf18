import { createAction } from '@/core/store/action';
import type {
  NotificationItem,
  NotificationView,
  UserNotification,
} from '@/feature/notifications/notificationCenter/types';

/** Opens the list of the user's notifications. */
export const openNotificationCenter = createAction('OPEN_NOTIFICATION_CENTER');
export const refreshNotificationCenter = createAction('REFRESH_NOTIFICATION_CENTER');
/** Loads the next page of notifications. */
export const extendNotificationCenter = createAction('EXTEND_NOTIFICATION_CENTER');
/** Marks all notifications as read. */
export const setRead = createAction('SET_READ');
/** Opens the screen that a notification is about. */
export const switchIntoThread = createAction<{ item: NotificationItem }>('SWITCH_INTO_THREAD');
export const openNotificationFilterScreen = createAction('OPEN_NOTIFICATION_FILTER_SCREEN');
/** Switches between all and unread notifications. */
export const setNotificationFilter = createAction('SET_NOTIFICATION_FILTER', (filter: NotificationView) => ({
  payload: { filter },
}));
/** Marks an unread notification as read, and a read one as unread. */
export const toggleNotificationItemStatus = createAction('TOGGLE_NOTIFICATION_ITEM_STATUS', (id: number) => ({
  payload: { id },
}));

// `clientID` is set if a trainer has loaded the list in this client's session.

/** `clientID` is the client in whose session the list was loaded. */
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
/** Marks all notifications as read, and empties the list of unread ones. */
export const clearNotificationData = createAction('CLEAR_NOTIFICATION_DATA');
