import { defer, finalize, type Observable, tap } from 'rxjs';
import type { Action } from '@/core/store/action';

let lastLoad = 0;
/**
 * The changes that the calendar already shows, although the next response may not contain them. Each has the number of
 * the last load to which this applies. The number is infinite until the server has responded to the change.
 */
const changes = new Map<Action, number>();

/** Returns the number of a new load. Loads overlap and their responses arrive in any order, so the numbers tell which one is newer. */
export const nextLoadNumber = () => {
  lastLoad += 1;
  return lastLoad;
};

/**
 * An operator for the request of a deletion or move that the calendar already shows. `change` is the action that has shown it. The
 * calendar repeats this action after each load whose response may not contain the change yet.
 */
export const keepShown =
  (change: Action) =>
  <Answer>(request$: Observable<Answer>) =>
    defer(() => {
      const end = () => {
        if (changes.get(change) === Number.POSITIVE_INFINITY) changes.set(change, lastLoad);
      };
      changes.set(change, Number.POSITIVE_INFINITY);
      return request$.pipe(tap({ next: end, error: () => changes.delete(change) }), finalize(end));
    });

/** Does the same for an action that shows a change after the server has accepted it. */
export const keepAccepted = (change: Action) => {
  // When the calendar repeats the action, it mustn't be kept for longer.
  if (!changes.has(change)) changes.set(change, lastLoad);
};

/** Returns the changes that the response to this load may not contain yet. Show them again after its days have been stored. */
export const changesMissingIn = (load: number) => {
  for (const [change, last] of changes) if (last < load) changes.delete(change);
  return [...changes.keys()];
};
