import type { Reducer } from 'redux';
import { clearData } from '@/core/appEvents/actions';
import { crashLogger } from '@/core/errors/crashLogger';
import { rehydrate } from '@/core/persistence/actions';
import type { SlicePersistence } from '@/core/persistence/types';
import type { Action } from '@/core/store/action';

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * Merges the stored value into the initial one. Fields that an older version of the app didn't store, or stored as `null`, keep
 * their initial value.
 */
const fillIn = (initial: unknown, stored: unknown): unknown => {
  if (stored === null && typeof initial === 'object') return initial;
  if (!isRecord(initial) || !isRecord(stored)) return stored;
  const result = { ...initial, ...stored };
  for (const key in initial) {
    if (key in stored) result[key] = fillIn(initial[key], stored[key]);
  }
  return result;
};

/** Resets the slice to its initial value at sign-out. */
export const createClearReducer =
  (reducer: Reducer<any, any>): Reducer<any, any> =>
  (state, action) =>
    reducer(clearData.match(action) ? undefined : state, action);

/**
 * Wraps a reducer to restore its slice. Actions that were dispatched before that are applied again to the restored slice, so that
 * their changes aren't lost.
 */
const createRestoredReducer = (key: string, reducer: Reducer<any, any>): Reducer<any, any> => {
  let early: Action[] = [];
  let isRestored = false;
  return (state, action) => {
    if (!rehydrate.match(action)) {
      if (!isRestored) early.push(action);
      return reducer(state, action);
    }
    // `rehydrate` is dispatched twice, each time for other slices. Ignore it if it doesn't contain this slice.
    if (!(key in action.payload)) return state;
    const missed = early;
    early = [];
    isRestored = true;
    const stored = action.payload[key];
    if (!stored) return state;
    try {
      return missed.reduce(reducer, fillIn(reducer(undefined, action), stored));
    } catch (error) {
      // A damaged slice must not prevent the other slices from being restored.
      crashLogger.log(`Storage fail to go on with slice: ${key}`);
      crashLogger.recordError(error);
      return state;
    }
  };
};

/** Wraps the reducers, so that their slices are restored from storage and reset at sign-out. */
export const createPersistedReducers = <Reducers extends Record<string, Reducer<any, any>>>(
  reducers: Reducers,
  persistence: Record<string, SlicePersistence>,
): Reducers => {
  const persisted = Object.entries(reducers).map(([key, reducer]) => {
    const { notPersisted, survivesSignOut } = persistence[key] ?? {};
    if (survivesSignOut) return [key, reducer];
    const cleared = createClearReducer(reducer);
    return [key, notPersisted ? cleared : createRestoredReducer(key, cleared)];
  });
  return Object.fromEntries(persisted);
};
