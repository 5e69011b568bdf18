/*
 * Posts the recipient and the message type through the shared request service, and adds itself to
 * the store's `Services` type, from which epics take it.
 */
import type { RequestService } from '@/core/server/RequestService';
import type { InstructionType } from '@/feature/community/messenger/autoMessage/actions';
import { autoMessagePaths } from '@/feature/community/messenger/autoMessage/paths';

export class AutoMessageService {
  constructor(private readonly service: RequestService) {}

  send$(userID: number, type: InstructionType) {
    return this.service.sendOnce$({ url: autoMessagePaths.send, body: { userID, type } });
  }
}

declare module '@/core/store/state' {
  interface Services {
    autoMessageService: AutoMessageService;
  }
}
