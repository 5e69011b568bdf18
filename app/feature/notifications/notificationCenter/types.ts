import type { Recent } from '@/core/requests/recent';
import type { PushRecord } from '@/feature/notifications/pushes/types';

/** The views of the list. The server filters by these names. */
export type NotificationView = 'all' | 'unread';
export type NotificationStatus = 'read' | 'unread';

export type UserNotification = {
  id: number;
  /** The time in UTC. */
  date: string;
  title?: string;
  message: string;
  status: NotificationStatus;
  /** The details of what the notification is about, in the same format as in a push message. */
  data: PushRecord;
};

/** A notification with its state in the list. */
export type NotificationItem = UserNotification & {
  /** True if the user can't open this notification. */
  disabled: boolean;
  isUnreadView: boolean;
};

/**
 * The selected user's notifications, the newest first. Each view has its own list, so that switching between them needs no
 * request.
 */
export type NotificationCenterState = {
  notifications: UserNotification[];
  /** The number of all notifications on the server. `undefined` until the list has been loaded. */
  notificationsTotal?: number;
  /**
   * The newest notifications of recently selected users, by the key from `getListKey`. When a trainer returns from a
   * client's session, the trainer's own notifications are shown at once.
   */
  recent: Recent<Pick<NotificationCenterState, 'notifications' | 'notificationsTotal'>>;
  unreadNotifications: UserNotification[];
  unreadNotificationsTotal?: number;
  /** True while the first page is loading. */
  refreshing: boolean;
  /** True while a further page is loading. */
  inProgress: boolean;
  /** True if the last page couldn't be loaded, and there is nothing else to show. */
  error: boolean;
  /**
   * False while changes between read and unread are being sent. They move the notifications in the server's list, so
   * the next page can't be loaded yet.
   */
  enableExtend: boolean;
  filter: NotificationView;
};

declare module '@/core/store/state' {
  interface RootState {
    notificationCenterReducer: NotificationCenterState;
  }
}
