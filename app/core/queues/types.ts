import type { Action } from '@/core/store/action';

/** An action that waits in the offline queue until the device is connected. */
export type QueuedRequest = Action & { meta: QueueMeta };

type QueueMeta = {
  /** Requests with a higher number are sent first. */
  priority: number;
  /** The number of failed attempts. */
  attempts: number;
  /** After this many failed attempts the request is removed. 0 means never. */
  maxAttempts: number;
  /** Set when the request is added to the queue. */
  id: number;
};

/**
 * Requests that wait for a connection. They run one at a time, in the order of `queue`. New requests never replace the first
 * one, since it may be running. Add requests with `networkRequest`.
 */
export type NetworkQueueState = {
  queue: number[];
  byId: Record<number, QueuedRequest>;
  /** The ids of all waiting requests, in ascending order. */
  allIds: number[];
  /** The requests that were removed after too many failed attempts, oldest first. */
  failedDownloads: Pick<Action, 'type' | 'payload'>[];
};

/** `queueInProgress` is true while a request of the offline queue is running. */
export type RuntimeState = { queueInProgress: boolean };

/** An action that is stored until its handler finishes or discards it. `sync.id` identifies the action. */
export type SyncedAction = Action & { meta: { sync: { id: string } } };

/**
 * The stored actions of each user, in the order in which they were added. They are dispatched again when the connection
 * returns and this user is selected. Add actions with `sync`.
 */
export type SyncQueueState = { byUser: Record<number, { queue: SyncedAction[] }> };

declare module '@/core/store/state' {
  interface RootState {
    networkQueue: NetworkQueueState;
    runtimeState: RuntimeState;
    syncQueue: SyncQueueState;
  }
}
