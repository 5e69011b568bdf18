import isEqual from 'fast-deep-equal';
import { defer, filter, type Observable, switchMap, tap } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, startWithEndWith } from '@/core/requests/helpers';
import { isFinalRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';

/**
 * Marks an action as a silent load: the data on screen stays visible, without a loading indicator, until the response
 * arrives. A list keeps its length, so that the user keeps their position. Use it when a user opens a screen or returns
 * to it, but not after a change, because the data on screen is outdated then.
 */
export const inPlace = <Asked extends Action>(action: Asked): Asked => ({ ...action, meta: { isInPlace: true } });
export const isInPlace = ({ meta }: Action) => meta?.isInPlace === true;

/**
 * Returns a list after its first `count` rows have been reloaded: those rows, followed by the rows that the user has
 * loaded further down meanwhile.
 */
export const withLater = <Row extends { id?: number }>(rows: Row[], held: Row[], count: number): Row[] => {
  const ids = new Set(rows.map(({ id }) => id));
  return [...rows, ...held.slice(count).filter(({ id }) => !ids.has(id))];
};

type Loud = {
  /** Returns the action that shows or hides the loading indicator. */
  progress?: (isLoading: boolean) => Action;
  /**
   * Returns the actions that follow a failure. After a silent load (one without a loading indicator), they are only
   * dispatched if the server refuses the request, and without the message.
   */
  fail: (failure: unknown) => Action[];
};

/**
 * Loads an item or a day that may be on screen already. If `asked` was dispatched with `inPlace` and `held` has data, the old
 * data stays visible without a loading indicator, also when no response arrives. Any other load shows the indicator and reports
 * its failure: after a change the held data is wrong. Put it after every operator that can end the load early, so that the
 * loading indicator always disappears:
 *
 *     switchMap((asked) =>
 *       service.getNote$(asked.payload.id).pipe(
 *         map((note) => storeNote(note)),
 *         inPlaceOf(asked, getNote(getState(), id), { progress: noteProgress, fail: (failure) => [noteFailed(id, failure)] }),
 *       ),
 *     )
 */
export const inPlaceOf =
  (asked: Action, held: unknown, { progress, fail }: Loud) =>
  (load$: Observable<Action>): Observable<Action> => {
    if (!held || !isInPlace(asked)) {
      return load$.pipe(answerFailure(fail), startWithEndWith(progress?.(true), progress?.(false)));
    }
    const withoutMessage = (failure: unknown) => fail(failure).filter((next) => !showInfo.match(next));
    return load$.pipe(
      // Keep the data on screen unless the server refuses the request, for example because the item was deleted.
      answerFailure((failure) => (isFinalRefusal(failure) ? withoutMessage(failure) : [])),
      // This load may have cancelled another one that showed the loading indicator. So hide the indicator.
      startWithEndWith(progress?.(false)),
    );
  };

/**
 * `switchMap` for loads that end with `inPlaceOf` and store their results in the same place. If a silent load replaces
 * one with a loading indicator, it also shows the indicator, because the data on screen is outdated. A silent load
 * never hides an indicator that other code has shown with `progress`, such as for a payment.
 */
export const switchLoad =
  <Asked extends Action>(progress: (isLoading: boolean) => Action, load: (asked: Asked) => Observable<Action>) =>
  (asks$: Observable<Asked>): Observable<Action> =>
    defer(() => {
      const [show, hide] = [progress(true), progress(false)];
      let isLoud = false;
      let isShown = false;
      return asks$.pipe(
        switchMap((asked) => {
          isLoud ||= !isInPlace(asked);
          return load(isLoud ? { ...asked, meta: undefined } : asked).pipe(
            tap({
              complete: () => {
                isLoud = false;
              },
            }),
          );
        }),
        filter((next) => {
          if (isEqual(next, show)) isShown = true;
          if (!isEqual(next, hide)) return true;
          const wasShown = isShown;
          isShown = false;
          return wasShown;
        }),
      );
    });
