import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';

/**
 * True if the current user has new notifications. Always false in a client's session, because the bell there opens the
 * client's notifications.
 */
export const hasOwnNewNotifications = (state: RootState) =>
  User.id(state) === User.id(state, true) && User.hasNewNotificationFlag(state, true);
