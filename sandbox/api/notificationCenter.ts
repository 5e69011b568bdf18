/*
 * Lists notifications and changes their status in the lists kept per user on the business. Each
 * handler passes the user concerned to findManaged before it answers or changes anything.
 */
import { notificationCenterPaths as paths } from '@/feature/notifications/notificationCenter/paths';
import type { NotificationStatus, NotificationView } from '@/feature/notifications/notificationCenter/types';
import { type Api, type Call, Refusal } from '../api';
import { notificationsOf } from '../seed/notificationCenter';
import { findManaged } from './user';

type Page = { userid: number; view: NotificationView; start: number; count: number };

export const notificationCenterApi: Api = {
  [paths.getList]: (call: Call<Page>) => {
    const { userid, view, start, count } = call.body;
    findManaged(call, userid);
    // Any view other than 'all' is compared directly with the status, and the total counts the
    // filtered list before paging.
    const list = notificationsOf(call.business, userid).filter(({ status }) => view === 'all' || status === view);
    return { notifications: list.slice(start, start + count), total: list.length };
  },
  [paths.setRead]: (call: Call<{ userid: number }>) => {
    findManaged(call, call.body.userid);
    for (const notification of notificationsOf(call.business, call.body.userid)) notification.status = 'read';
  },
  [paths.setStatus]: (call: Call<{ id: number; status: NotificationStatus }>) => {
    const { id, status } = call.body;
    // The request has only the notification's id, so its owner is found by searching every user's
    // list. The owner's id is an object key and must become a number for findManaged.
    for (const [userID, list] of Object.entries(call.business.notifications)) {
      const notification = list.find((one) => one.id === id);
      if (!notification) continue;
      findManaged(call, Number(userID));
      notification.status = status;
      return;
    }
    throw new Refusal(404, 'This notification has been deleted', 404);
  },
};
