import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { messengerPaths } from '@/feature/messenger/paths';
import type { ThreadKind, UnreadCount } from '@/feature/messenger/types';

/** The thread between the user and these recipients. */
type ThreadRequest = { recipients: number[]; userID: number; view: 'userList' };

/** The server's operations on conversations. */
export class MessengerService {
  constructor(private readonly service: RequestService) {}

  /** Without a `thread` when the user has none with them yet. */
  getThread(request: ThreadRequest) {
    return this.service
      .fetch$<{ thread?: { threadID: number } | null }>({ url: messengerPaths.getThread, body: request })
      .pipe(map(({ data }) => data));
  }

  getUnreadCount$(userID: number, kind: ThreadKind) {
    return this.service
      .fetch$<Partial<UnreadCount>>({ url: messengerPaths.getUnreadCount, body: { userID, kind } })
      .pipe(map(({ data: { count = 0, unread = count > 0 } }): UnreadCount => ({ count, unread })));
  }

  /** The user has read the thread up to now. */
  setLastVisitedTime$(threadID: number, userID: number) {
    return this.service.fetch$({ url: messengerPaths.setLastVisitedTime, body: { threadID, userID } });
  }
}

declare module '@/core/store/state' {
  interface Services {
    messengerService: MessengerService;
  }
}
