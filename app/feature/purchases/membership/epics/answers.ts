import { filter, finalize, mergeMap, type Observable, startWith, switchMap, toArray } from 'rxjs';
import { backTo } from '@/common/navigation/actions';
import { reloadOpenScreens, showInfo } from '@/core/requests/actions';
import { answerFailure, getErrorResponseData, ifConnected } from '@/core/requests/helpers';
import { inPlace, isInPlace } from '@/core/requests/inPlace';
import { isFinalRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { getMembership, toggleLoading } from '@/feature/purchases/membership/actions';
import type { LeavePaid } from '@/feature/purchases/payments/leavePaid';

/** Whether the action reloads the membership. Such a reload shows and hides the loading indicator itself. */
const isLoading = (action: Action) => getMembership.match(action) || reloadOpenScreens.match(action);

/**
 * Shows the loading indicator until all responses have arrived. Reloads of the membership come last, because they show the
 * indicator themselves.
 */
export const withLoader = (answers: Observable<Action>) =>
  answers.pipe(
    toArray(),
    mergeMap((all) => [...all.filter((action) => !isLoading(action)), toggleLoading(false), ...all.filter(isLoading)]),
    startWith(toggleLoading(true)),
  );

/** Shows why a request failed: the server's message, or else the app's own. */
export const showFailure = (title: string) => (failure: unknown) => {
  const message = getErrorResponseData(failure)?.message;
  return [message ? showInfo(message) : showInfo(title, strings.genericErrorMessages.contactClub)];
};

/**
 * Loads the details that a member sees before confirming a change, such as the dates of a freeze. Shows the loading indicator
 * and the errors. A silent reload shows no indicator, and an error only if the server refuses the request.
 */
export const begin =
  (asked: Action, onFailure: (failure: unknown) => Action[]) =>
  (details$: Observable<Action>): Observable<Action> =>
    isInPlace(asked)
      ? details$.pipe(answerFailure((failure) => (isFinalRefusal(failure) ? onFailure(failure) : [])))
      : details$.pipe(answerFailure(onFailure), withLoader, ifConnected);

/**
 * For requests that use `begin`. Ignores further presses until the request of the first press has ended. A silent load doesn't
 * block a press: the request of the press replaces it.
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

/**
 * Like `begin`, but also reloads the membership after a failure. The change may already have been made on another phone, and
 * the membership screen must then stop offering it.
 */
export const refuseToBegin = (asked: Action, onFailure: (failure: unknown) => Action[]) =>
  begin(asked, (failure) => [...onFailure(failure), inPlace(getMembership())]);

/** Goes back to the membership screen after a change. Does nothing if the member has already left the screen of that change. */
export const backToMembership = (leave: LeavePaid, state: RootState, { Group, RouteNames }: Services) => {
  const screen = Group.allowTotalRedesign(state) ? RouteNames.MembershipScreenReimagine : RouteNames.MembershipScreen;
  return leave([backTo(screen)]);
};
