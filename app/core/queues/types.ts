import type { Action } from '@/core/store/action';

/** A feature's own action, put on the offline request queue. */
export type QueuedRequest = Action & { meta: QueueMeta };

type QueueMeta = {
  /** A larger number runs earlier. */
  priority: number;
  /** Failed runs so far. */
  attempts: number;
  /** After so many failed runs the request is given up; 0 means never. */
  maxAttempts: number;
  /** Given when the request enters the queue. */
  id: number;
};

/**
 * Requests that wait for the connection. They run one at a time, the first of `queue` next; the first one keeps its place
 * when others arrive, since it may be running. Filled by `networkRequest`.
 */
export type NetworkQueueState = {
  queue: number[];
  byId: Record<number, QueuedRequest>;
  /** Ascending. */
  allIds: number[];
  /** The requests given up, oldest first. */
  failedDownloads: Pick<Action, 'type' | 'payload'>[];
};

/** Is a request of the offline queue running? */
export type RuntimeState = { queueInProgress: boolean };

/** An action that is kept until its handler reports it done or discarded, by the id under `sync`. */
export type SyncedAction = Action & { meta: { sync: { id: string } } };

/**
 * Per user, the actions that are dispatched again whenever the connection comes back while that user is on screen, in
 * the order in which they were kept. Filled by `sync`.
 */
export type SyncQueueState = { byUser: Record<number, { queue: SyncedAction[] }> };

declare module '@/core/store/state' {
  interface RootState {
    networkQueue: NetworkQueueState;
    runtimeState: RuntimeState;
    syncQueue: SyncQueueState;
  }
}
