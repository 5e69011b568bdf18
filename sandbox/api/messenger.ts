import { messengerPaths } from '@/feature/messenger/paths';
import type { Api } from '../api';

export const messengerApi: Api = {
  /** Nobody has written to anybody yet. */
  [messengerPaths.getThread]: () => ({}),
};
