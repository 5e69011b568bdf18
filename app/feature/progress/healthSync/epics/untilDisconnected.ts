import { repeat, takeUntil } from 'rxjs';
import { clearData } from '@/core/appEvents/actions';
import { type Epic, ofType } from '@/core/store/epics';

/**
 * Gives up what is being read when the store is disconnected or the user goes, and is there for the next time. What was
 * asked for one user must not connect the store for another.
 */
export const untilDisconnected =
  (disconnect: { type: string }, epic: Epic): Epic =>
  (actions, store, services) =>
    epic(actions, store, services).pipe(takeUntil(actions.pipe(ofType(disconnect.type, clearData.type))), repeat());
