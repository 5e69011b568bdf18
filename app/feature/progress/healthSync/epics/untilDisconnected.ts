import { repeat, takeUntil } from 'rxjs';
import { type Epic, ofType } from '@/core/store/epics';

/** Gives up what is being read when the store is disconnected, as it also is at a sign-out, and is there for the next time. */
export const untilDisconnected =
  (disconnect: { type: string }, epic: Epic): Epic =>
  (actions, store, services) =>
    epic(actions, store, services).pipe(takeUntil(actions.pipe(ofType(disconnect.type))), repeat());
