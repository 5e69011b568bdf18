import { exhaustMap, groupBy, mergeMap, type Observable, type ObservableInput } from 'rxjs';
import type { Action } from '@/core/store/action';

/**
 * Drops what is asked for while something of the same kind is still being done. What is of another kind is done beside it:
 * a trainer who has gone on to the next client isn't kept waiting by the one before.
 */
export const exhaustPer =
  <Asked extends Action, Answer>(kindOf: (action: Asked) => unknown, run: (action: Asked) => ObservableInput<Answer>) =>
  (actions: Observable<Asked>) =>
    actions.pipe(
      groupBy(kindOf),
      mergeMap((ofKind) => ofKind.pipe(exhaustMap(run))),
    );

/**
 * Drops what is asked for again while it is still being done, such as a second tap on "Save". Unlike with `exhaustMap`,
 * whatever differs from it is done beside it. An action that doesn't name its client needs `whose`: for the next one it is
 * no repeat.
 */
export const exhaustRepeats = <Asked extends Action, Answer>(
  run: (action: Asked) => ObservableInput<Answer>,
  whose?: () => number,
) => exhaustPer<Asked, Answer>((action) => JSON.stringify([whose?.(), action]), run);
