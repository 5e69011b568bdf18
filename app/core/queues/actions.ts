import type { QueuedRequest, SyncedAction } from '@/core/queues/types';
import { type Action, createAction } from '@/core/store/action';

/**
 * Adds a request to the offline queue, which dispatches it as soon as the device is connected and earlier requests are done.
 * The epic that handles the request must end with `networkQueueHandler`.
 */
export const networkRequest = createAction('NETWORK_REQUEST', (request: Action, priority = 5, maxAttempts = 2) => ({
  payload: { ...request, meta: { priority, attempts: 0, maxAttempts } },
}));

export const networkRequestStart = createAction('NETWORK_REQUEST_START');
export const networkRequestComplete = createAction<QueuedRequest>('NETWORK_REQUEST_COMPLETE');
export const networkRequestFailed = createAction<QueuedRequest>('NETWORK_REQUEST_FAILED');

export const requestEnqueue = createAction<QueuedRequest>('REQUEST_ENQUEUE');
export const requestDequeue = createAction<QueuedRequest>('REQUEST_DEQUEUE');
export const requestRequeue = createAction<QueuedRequest>('REQUEST_REQUEUE');
export const requestFailed = createAction<QueuedRequest>('REQUEST_FAILED');
export const queueProgress = createAction<boolean>('QUEUE_IN_PROGRESS');

/**
 * Stores an action for later. It is dispatched each time the connection returns, until the epic that handles it emits
 * `finalizeSyncAction` or `discardSyncAction`.
 */
export const sync = createAction<Action>('SYNC_ACTION');
export const finalizeSyncAction = createAction<Action>('SYNC_ACTION_DONE');
export const discardSyncAction = createAction<Action>('SYNC_ACTION_DISCARD');

export const newSyncItem = createAction('NEW_SYNC_ITEM', (userid: number, action: SyncedAction) => ({
  payload: { userid, action },
}));
export const removedSyncItem = createAction('DISARD_SYNC_ITEM', (userid: number, itemId: string) => ({
  payload: { userid, itemId },
}));
