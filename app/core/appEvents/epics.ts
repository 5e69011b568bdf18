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
 * Holds wrapped actions until the gate is open. What is held outlives a restart of the epics, and so does what opens the
 * gate: those events come only once.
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

/** An action of the same type makes the one before it pointless: only one thread is opened, one device registered. */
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
