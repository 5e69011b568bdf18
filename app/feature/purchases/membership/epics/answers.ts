import { filter, finalize, mergeMap, type Observable, startWith, switchMap, toArray } from 'rxjs';
import { backTo } from '@/common/navigation/actions';
import { loadAnew, showInfo } from '@/core/requests/actions';
import { answerFailure, getErrorResponseData, ifConnected } from '@/core/requests/helpers';
import { inPlace, isInPlace } from '@/core/requests/inPlace';
import { isRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { getMembership, toggleLoading } from '@/feature/purchases/membership/actions';
import type { LeavePaid } from '@/feature/purchases/payments/leavePaid';

/** Both load the record, which has the same loader for itself. */
const isLoading = (action: Action) => getMembership.match(action) || loadAnew.match(action);

/** Covers the screens until all is answered. Loading the record anew comes last. */
export const withLoader = (answers: Observable<Action>) =>
  answers.pipe(
    toArray(),
    mergeMap((all) => [...all.filter((action) => !isLoading(action)), toggleLoading(false), ...all.filter(isLoading)]),
    startWith(toggleLoading(true)),
  );

/** Tells why something failed: in the server's words, else in ours. */
export const tellFailure = (title: string) => (failure: unknown) => {
  const message = getErrorResponseData(failure)?.message;
  return [message ? showInfo(message) : showInfo(title, strings.genericErrorMessages.contactClub)];
};

/**
 * Ends the load of what a change begins with. Whoever only comes back to that has asked for nothing: it stays in sight until the
 * answer, and without one nobody is told.
 */
export const begin =
  (asked: Action, tell: (failure: unknown) => Action[]) =>
  (details$: Observable<Action>): Observable<Action> =>
    isInPlace(asked)
      ? details$.pipe(answerFailure((failure) => (isRefusal(failure) ? tell(failure) : [])))
      : details$.pipe(answerFailure(tell), withLoader, ifConnected);

/**
 * `exhaustMap` for what `begin` ends: drops a second press. A press replaces a silent load, which its user can't see, and a silent
 * load never replaces a press.
 */
export const exhaustPresses = <Asked extends Action>(load: (asked: Asked) => Observable<Action>) => {
  let isPressed = false;
  return (asks$: Observable<Asked>) =>
    asks$.pipe(
      filter(() => !isPressed),
      switchMap((asked) => {
        isPressed = !isInPlace(asked);
        return load(asked).pipe(
          finalize(() => {
            isPressed = false;
          }),
        );
      }),
    );
};

/** Whoever can't begin a change may have made it on another phone: the overview mustn't go on offering it. */
export const refuseToBegin = (asked: Action, tell: (failure: unknown) => Action[]) =>
  begin(asked, (failure) => [...tell(failure), inPlace(getMembership())]);

/** Closes whatever led to the change, and nothing when the member has left it in the meantime. */
export const backToMembership = (leave: LeavePaid, state: RootState, { Group, RouteNames }: Services) => {
  const screen = Group.allowTotalRedesign(state) ? RouteNames.MembershipScreenReimagine : RouteNames.MembershipScreen;
  return leave([backTo(screen)]);
};
