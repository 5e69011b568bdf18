import { exhaustMap, groupBy, mergeMap, type Observable, type ObservableInput } from 'rxjs';
import type { Action } from '@/core/store/action';

/**
 * Drops what is asked for again while it is still being done, such as a second tap on "Save". Unlike with `exhaustMap`,
 * whatever differs from it is done beside it.
 */
export const exhaustRepeats =
  <Asked extends Action, Answer>(run: (action: Asked) => ObservableInput<Answer>) =>
  (actions: Observable<Asked>) =>
    actions.pipe(
      groupBy((action) => JSON.stringify(action)),
      mergeMap((repeats) => repeats.pipe(exhaustMap(run))),
    );
