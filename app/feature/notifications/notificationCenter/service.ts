import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import { views } from '@/feature/notifications/notificationCenter/notificationCenter';
import { notificationCenterPaths as paths } from '@/feature/notifications/notificationCenter/paths';
import type {
  NotificationStatus,
  NotificationView,
  UserNotification,
} from '@/feature/notifications/notificationCenter/types';
import { toRecord } from '@/feature/notifications/pushes/payloads';

type Sent = { notifications?: (Omit<UserNotification, 'data'> & { data?: Record<string, unknown> })[]; total?: number };

export class NotificationCenterService {
  constructor(readonly service: RequestService) {}

  /** Loads a page of a user's notifications, the newest first. */
  getList$(userid: number, view: NotificationView = views.all.value, start: number, count: number) {
    return this.service.read$<Sent>({ url: paths.getList, body: { userid, view, start, count } }).pipe(
      map(({ data: answer }) => ({
        notifications: readList(listIn(answer, 'notifications'), 'id', 'date', 'message').map(
          ({ data = {}, ...rest }): UserNotification => ({ ...rest, data: toRecord(data) }),
        ),
        total: answer.total ?? 0,
      })),
    );
  }

  /** Marks all notifications of a user as read. */
  setRead$(userid: number) {
    return this.service.set$({
      url: paths.setRead,
      body: { userid },
      record: records.notifications(userid),
      affectsAllExisting: true,
    });
  }

  setStatus$(userid: number, id: number, status: NotificationStatus) {
    return this.service.set$({ url: paths.setStatus, body: { id, status }, record: records.notifications(userid) });
  }
}

declare module '@/core/store/state' {
  interface Services {
    NotificationCenterService: NotificationCenterService;
    NotificationCenterModule: typeof import('@/feature/notifications/notificationCenter/notificationCenter');
  }
}
