import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';

/**
 * Has the bell news for who is signed in? In a client's session it opens the client's notifications, and so neither tells
 * of the trainer's own nor takes them for seen.
 */
export const hasOwnNews = (state: RootState) =>
  User.id(state) === User.id(state, true) && User.hasNewNotificationFlag(state, true);
