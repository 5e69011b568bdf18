import { groupBy, mergeMap, type Observable, type ObservableInput, switchMap } from 'rxjs';

/**
 * `switchMap` for each item: a new request cancels a pending one only if `itemOf` returns the same for both. With `switchMap`
 * alone, a screen that is still open would never get its data after another item was requested. `itemOf` must always return the
 * same type: 5 and '5' are two items.
 */
export const switchPer =
  <Asked, Answer>(itemOf: (asked: Asked) => unknown, run: (asked: Asked) => ObservableInput<Answer>) =>
  (requests: Observable<Asked>) =>
    requests.pipe(
      groupBy(itemOf),
      mergeMap((ofItem) => ofItem.pipe(switchMap(run))),
    );
