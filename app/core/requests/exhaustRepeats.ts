import { exhaustMap, groupBy, mergeMap, type Observable, type ObservableInput } from 'rxjs';
import type { Action } from '@/core/store/action';

/**
 * Ignores an action while another one of the same kind is still being handled. `kindOf` returns an action's kind. If it
 * returns the client's id, for example, a request for one client doesn't block the request for the next.
 */
export const exhaustPer =
  <Asked extends Action, Answer>(kindOf: (action: Asked) => unknown, run: (action: Asked) => ObservableInput<Answer>) =>
  (actions: Observable<Asked>) =>
    actions.pipe(
      groupBy(kindOf),
      mergeMap((ofKind) => ofKind.pipe(exhaustMap(run))),
    );

/**
 * Ignores an action while an identical one is still being handled, such as a second press on "Save". Unlike with `exhaustMap`,
 * different actions run at the same time. If the action doesn't contain the client's id, pass `getUserID`: the same action for
 * another client isn't a repetition.
 */
export const exhaustRepeats = <Asked extends Action, Answer>(
  run: (action: Asked) => ObservableInput<Answer>,
  getUserID?: () => number,
) => exhaustPer<Asked, Answer>((action) => JSON.stringify([getUserID?.(), action]), run);
