/*
 * Keeps a list of actions per user: new ones go to the end, so replays follow the order of
 * arrival.
 */
import { newSyncItem, removedSyncItem } from '@/core/queues/actions';
import { getId } from '@/core/queues/sync';
import type { SyncQueueState } from '@/core/queues/types';
import { createReducer } from '@/core/store/reducer';

const initial: SyncQueueState = { byUser: {} };

export const syncQueueReducer = createReducer(initial, (builder) =>
  builder
    .addCase(newSyncItem, ({ byUser }, { payload: { userid, action } }) => {
      byUser[userid] ??= { queue: [] };
      byUser[userid].queue.push(action);
    })
    .addCase(removedSyncItem, ({ byUser }, { payload: { userid, itemId } }) => {
      // The user must have an entry here; `settleEpic` takes its user ids from `byUser`.
      byUser[userid].queue = byUser[userid].queue.filter((action) => getId(action) !== itemId);
    }),
);
