import type { Recent } from '@/core/requests/recent';
import type { PushRecord } from '@/feature/notifications/pushes/types';

/** By what the server lists notifications. */
export type NotificationView = 'all' | 'unread';
export type NotificationStatus = 'read' | 'unread';

export type UserNotification = {
  id: number;
  /** In UTC. */
  date: string;
  title?: string;
  message: string;
  status: NotificationStatus;
  /** What it is about, as a push says it. */
  data: PushRecord;
};

/** A notification as a list shows it. */
export type NotificationItem = UserNotification & {
  /** The user can't open what it is about. */
  disabled: boolean;
  isUnreadView: boolean;
};

/**
 * What the server has to tell the user in view, the newest first. Each view has its own list, filled page by page without
 * gaps, so that the other one is there at once when the user changes between them.
 */
export type NotificationCenterState = {
  notifications: UserNotification[];
  /** Unknown until the list was loaded. */
  notificationsTotal?: number;
  /** The newest of those who were in view, by `whose`: a trainer comes back from a client's account to their own. */
  recent: Recent<Pick<NotificationCenterState, 'notifications' | 'notificationsTotal'>>;
  unreadNotifications: UserNotification[];
  unreadNotificationsTotal?: number;
  /** A page is being loaded. */
  refreshing: boolean;
  /** A further page is. */
  inProgress: boolean;
  /** The last page couldn't be loaded. */
  error: boolean;
  /** False while the server is told what has been read: the places of the notifications change with that. */
  enableExtend: boolean;
  filter: NotificationView;
};

declare module '@/core/store/state' {
  interface RootState {
    notificationCenterReducer: NotificationCenterState;
  }
}
