import { finalize, merge, mergeMap, type Observable, of, ReplaySubject, take } from 'rxjs';
import type { Action } from '@/core/store/action';
import { ofType } from '@/core/store/epics';
import { logoutUser } from '@/feature/signIn/login/actions';

/**
 * Sends one save after the other, or a save that overtakes an older one would be undone by it. At sign-out those that
 * still wait are sent at once, while there is a token for them.
 */
export const saveInOrder = (actions: Observable<Action>) => {
  let last: Observable<unknown> = of(true);
  return (save: () => Observable<Action>, onEnd: () => void) => {
    const ended = new ReplaySubject<void>(1);
    const turn = merge(last, actions.pipe(ofType(logoutUser))).pipe(take(1));
    last = ended;
    return turn.pipe(
      mergeMap(save),
      finalize(() => {
        onEnd();
        ended.next();
      }),
    );
  };
};
