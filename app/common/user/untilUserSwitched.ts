import { type Observable, takeUntil } from 'rxjs';
import { type ActionStream, ofType } from '@/core/store/epics';
import { saveSessionUser } from '@/feature/people/clients/actions/session';

/**
 * Cancels loading for the selected user as soon as another user is selected. Use it only for loading: a save must still reach
 * the server.
 */
export const untilUserSwitched =
  (actions: ActionStream) =>
  <Value>(values: Observable<Value>) =>
    values.pipe(takeUntil(actions.pipe(ofType(saveSessionUser))));
