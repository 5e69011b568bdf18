import { mergeMap, type Observable } from 'rxjs';
import { storeClientSummary } from '@/common/user/actions';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import type { RootState, Services } from '@/core/store/state';
import { clientSummary, setClientSummaryProgress } from '@/feature/people/clients/actions/clientSummary';

/**
 * Loads the totals of the client whose item is open, such as the number of completed workouts. Then emits the actions in
 * `next`. If the load fails, emits `otherwise`, because the summary needs the totals.
 */
export const getClientSummaryObservable = (
  state: RootState,
  { Units, User, userService }: Pick<Services, 'Units' | 'User' | 'userService'>,
  next: Action[] = [],
  otherwise: Action[] = [],
): Observable<Action> => {
  const userID = User.getClientContext(state);
  return userService.getClientSummary$(userID, Units.units(state).unitWeight).pipe(
    mergeMap(({ data }) => [
      clientSummary({ ...data, userID }),
      ...next,
      ...(User.isTrainer(state) ? [] : [storeClientSummary(userID, data)]),
    ]),
    catchFailure(...otherwise),
    startWithEndWith(setClientSummaryProgress(true), setClientSummaryProgress(false)),
  );
};
