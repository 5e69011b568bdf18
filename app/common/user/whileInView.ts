import { type Observable, takeUntil } from 'rxjs';
import { type ActionStream, ofType } from '@/core/store/epics';
import { saveSessionUser } from '@/feature/people/clients/actions/session';

/** Ends what is being loaded for the user in view once another one is. For loads only: a save must reach the server. */
export const whileInView =
  (actions: ActionStream) =>
  <Value>(values: Observable<Value>) =>
    values.pipe(takeUntil(actions.pipe(ofType(saveSessionUser))));
