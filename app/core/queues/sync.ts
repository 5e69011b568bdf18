import type { SyncedAction } from '@/core/queues/types';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';

/* Functions for the handlers of kept actions. Import them as `Sync`. */

const PREFIX = 'syncqueue@';

let latest = 0;
/** Creates an id from the current time. Ids within the same millisecond are counted up. */
export const generateId = () => {
  latest = Math.max(Date.now(), latest + 1);
  return `${PREFIX}${latest}`;
};
export const isSyncId = (text: string) => text.startsWith(PREFIX);

export const addMetaData = (action: Action): SyncedAction => ({
  ...action,
  meta: { ...action.meta, sync: { id: generateId() } },
});
export const hasMetaData = (action: Action): action is SyncedAction => Boolean(action.meta?.sync?.id);
export const getId = (action: SyncedAction) => action.meta.sync.id;

const NONE: SyncedAction[] = [];
export const getQueueForUser = (userID: number, state: RootState) => state.syncQueue.byUser[userID]?.queue ?? NONE;

declare module '@/core/store/state' {
  interface Services {
    Sync: typeof import('@/core/queues/sync');
  }
}
