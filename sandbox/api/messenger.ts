import { messengerPaths } from '@/feature/messenger/paths';
import type { ThreadKind, UnreadCount } from '@/feature/messenger/types';
import type { Api, Call } from '../api';
import type { SocketApi } from '../sockets';

export const messengerApi: Api = {
  /** Nobody has written to anybody yet. */
  [messengerPaths.getThread]: () => ({}),
  /** Only the threads of groups have anything to count. */
  [messengerPaths.getUnreadCount]: ({ business, account, body }: Call<{ kind: ThreadKind }>): UnreadCount => {
    const waiting = body.kind === 'userGroup' ? business.userGroups.map(({ unread }) => unread[account.id] ?? 0) : [];
    const count = waiting.reduce((sum, one) => sum + one, 0);
    return { count, unread: count > 0 };
  },
  [messengerPaths.setLastVisitedTime]: ({ business, account, body }: Call<{ threadID: number }>) => {
    const group = business.userGroups.find(({ threadID }) => threadID === body.threadID);
    if (group) group.unread[account.id] = 0;
  },
};

export const messengerSocketApi: SocketApi = {
  /** Everyone else of the business hears it; the app drops what isn't about its thread. */
  'msg.typing': ({ business, account: { id, groupID }, event: { threadID }, send }) => {
    const others = business.accounts.filter((one) => one.groupID === groupID && one.id !== id);
    const user = { id, firstName: business.profiles[id].firstName };
    send(
      others.map((one) => one.id),
      { type: 'msg.typing', threadID, user },
    );
  },
};
