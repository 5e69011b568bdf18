import type { InstructionType } from '@/feature/community/messenger/autoMessage/actions';
import { autoMessagePaths } from '@/feature/community/messenger/autoMessage/paths';
import type { Api, Call } from '../api';
import { findManaged } from './user';

type AutoMessage = { userID: number; type: InstructionType };

declare module '../business' {
  interface Business {
    /** The messages that trainers have sent to clients, the oldest first. */
    autoMessages?: AutoMessage[];
  }
}

export const autoMessagesApi: Api = {
  [autoMessagePaths.send]: (call: Call<AutoMessage>) => {
    const { id } = findManaged(call, call.body.userID);
    call.business.autoMessages = [...(call.business.autoMessages ?? []), { userID: id, type: call.body.type }];
  },
};
