import { repeat, takeUntil } from 'rxjs';
import { clearData } from '@/core/appEvents/actions';
import { type Epic, ofType } from '@/core/store/epics';

/**
 * Cancels all running reads of an epic when the health store is disconnected or the user signs out, then starts the epic again.
 * Otherwise a request of one user could connect the health store for the next user.
 */
export const untilDisconnected =
  (disconnect: { type: string }, epic: Epic): Epic =>
  (actions, store, services) =>
    epic(actions, store, services).pipe(takeUntil(actions.pipe(ofType(disconnect.type, clearData.type))), repeat());
