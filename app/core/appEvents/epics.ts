import { filter, from, ignoreElements, merge, mergeMap, of, tap } from 'rxjs';
import {
  appRehydrateFinished,
  appRouterInitiated,
  updateSharedPrefs,
  waitForRehydrate,
  waitForRehydratedState,
} from '@/core/appEvents/actions';
import { isReady, isRestored } from '@/core/appEvents/selectors';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';

/**
 * Creates an epic that delays actions: it collects the actions inside of `wrapper` actions, and dispatches them when
 * `isOpen` returns true. It also checks `isOpen` when it starts, because the epics restart after an error and the app
 * may be ready by then.
 */
const createGate = (
  wrapper: typeof waitForRehydrate | typeof waitForRehydratedState,
  isOpen: (state: RootState) => boolean,
  hold: (held: Action[], next: Action) => Action[],
): Epic => {
  let held: Action[] = [];
  return (actions, { getState }) => {
    const arrivals = actions.pipe(
      ofType(wrapper, appRehydrateFinished, appRouterInitiated),
      tap((arrival) => {
        if (wrapper.match(arrival)) held = hold(held, arrival.action);
      }),
    );
    return merge(arrivals, of('restart')).pipe(mergeMap(() => from(isOpen(getState()) ? held.splice(0) : [])));
  };
};

/** Keeps only the last action of each type. Of several threads to open, for example, only the last one is opened. */
export const waitRehydrate = createGate(waitForRehydrate, isReady, (held, next) => [
  ...held.filter(({ type }) => type !== next.type),
  next,
]);
export const waitRehydrateState = createGate(waitForRehydratedState, isRestored, (held, next) => [...held, next]);

export const udpatePrefs: Epic = (actions, { getState }, { SharedGroupPrefs }) =>
  actions.pipe(
    ofType('USER_SETTINGS_COMPLETE', appRehydrateFinished.type, updateSharedPrefs.type),
    filter(() => Boolean(getState().user.token)),
    tap(() => SharedGroupPrefs.setAppData(getState())),
    ignoreElements(),
  );

export const appEventsEpic = combineEpics(waitRehydrate, waitRehydrateState, udpatePrefs);
