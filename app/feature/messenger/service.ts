import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { messengerPaths } from '@/feature/messenger/paths';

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
}

declare module '@/core/store/state' {
  interface Services {
    messengerService: MessengerService;
  }
}
