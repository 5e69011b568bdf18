import { messengerPaths } from '@/feature/messenger/paths';
import type { Api } from '../api';
import type { SocketApi } from '../sockets';

export const messengerApi: Api = {
  /** Nobody has written to anybody yet. */
  [messengerPaths.getThread]: () => ({}),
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
