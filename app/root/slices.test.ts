/*
 * Runs the real reducers and persistence options against made-up state to check rules that hold
 * across slices. The first test fills slices with a marker, sends `clearData` and looks for what
 * survives. The second writes a marker wherever something can be in progress, saves the slice and
 * searches the stored text for it. The third replays the start actions twice on freshly loaded
 * reducers and compares the states. New rows in the table of slices are covered without changes
 * here, because the keys are read from `reducers`.
 */
import deepEqual from 'fast-deep-equal';
import type { Reducer } from 'redux';
import { clearData } from '@/core/appEvents/actions';
import { createPersistedReducers } from '@/core/persistence/createPersistedReducers';
import { SliceEntry } from '@/core/persistence/sliceEntry';
import type { StoredSlice } from '@/core/persistence/types';
import { startActions } from '@/core/store/startActions';
import { storage } from '@/platform/storage/storage';
import { persistence, reducers } from '@/root/slices';
import { findProgressMarks } from '@/root/testing/progressMarks';

const keys = Object.keys(reducers) as (keyof typeof reducers)[];
/**
 * Redux reducers return their initial state when the previous one is undefined, so no state has to
 * be written by hand.
 */
const initial = (key: keyof typeof reducers): any => reducers[key](undefined, { type: 'START' });

const LEFT = 'left behind';
const isRecord = (value: unknown) => typeof value === 'object' && value !== null && !Array.isArray(value);
/** Fills every branch of a slice with data of a user. */
const use = (slice: object) => {
  // An empty slice has no branch to mark, so it gets one: `{}` becomes `{ 7: {} }` and then `{ 7:
  // { 7: 'left behind' } }`.
  const branches = Object.entries({ ...slice, ...(!Object.keys(slice).length && { 7: {} }) });
  // Records keep their fields and gain a marked entry, while arrays, null and plain values are
  // replaced by the marker.
  return Object.fromEntries(branches.map(([name, value]) => [name, isRecord(value) ? { ...value, 7: LEFT } : LEFT]));
};

test('a sign-out clears all slices except those of the device', () => {
  const cleared = createPersistedReducers(reducers, persistence);
  // Searching the serialized state finds the marker at any depth, so a slice counts as a survivor
  // even if only one branch is kept.
  const survivors = keys.filter((key) =>
    JSON.stringify(cleared[key](use(initial(key)) as any, clearData())).includes(LEFT),
  );
  // The order matters to `toEqual`: it is that of the rows in the table of slices.
  expect(survivors).toEqual(['today', 'connectionType', 'connectivityState', 'readiness', 'talkingHeadVisibility']);
});

const UNDER_WAY = 'under way';
/**
 * Follows the path one field per call, copying each level and creating missing ones, so the
 * initial state isn't changed. With `['isLoading']` it returns the slice with `isLoading: 'under
 * way'`; an empty path returns the marker itself.
 */
const fill = (slice: unknown, [field, ...inner]: string[]): unknown => {
  if (!field) return UNDER_WAY;
  const record = (slice ?? {}) as StoredSlice;
  // A `*` in a mark stands for any key of a record, so one sample key is enough.
  const name = field === '*' ? '1' : field;
  return { ...record, [name]: fill(record[name], inner) };
};

test('no slice persists that something is in progress', async () => {
  const marks = findProgressMarks();
  // Guards the test itself: if the search found no marks, the loop would do nothing and the last
  // check would pass.
  expect(marks).toEqual(expect.arrayContaining(['calendar.isLoading', 'userSettings.inProgress']));
  const kept: string[] = [];
  for (const mark of marks) {
    // 'calendar.isLoading' gives the key 'calendar' and the path `['isLoading']`.
    const [key, ...place] = mark.split('.');
    if (persistence[key].notPersisted) continue;
    const slice = fill(initial(key as keyof typeof reducers), place) as StoredSlice;
    await new SliceEntry(key, persistence[key], () => slice).save();
    // A slice without a stored entry has kept nothing, which the optional chaining treats as a
    // pass.
    if ((await storage.get(`persist:${key}`))?.includes(UNDER_WAY)) kept.push(mark);
  }
  expect(kept).toEqual([]);
});

test("every reducer that handles an action of the start is marked with 'start'", () => {
  const stateAfter = (first: { type: string }) => {
    let states: Record<string, unknown> = {};
    // Each run loads its own copy of the reducers, so what a module remembers from one run can't
    // affect the other. The callback runs synchronously, so `states` is filled before it is
    // returned.
    jest.isolateModules(() => {
      const fresh: Record<string, Reducer> = require('@/root/slices').reducers;
      // The explicit `undefined` is the starting value of `reduce`, so `first` goes through the
      // reducer too and creates the initial state. Without it, `first` would be taken as the
      // state.
      const run = (reducer: Reducer) =>
        [first, ...startActions.map((type) => ({ type, payload: { type: 'wifi' } }))].reduce(reducer, undefined);
      states = Object.fromEntries(Object.entries(fresh).map(([key, reducer]) => [key, run(reducer)]));
    });
    return states;
  };
  const asItStarts = stateAfter({ type: '@@nothing' });
  const withAllCases = stateAfter({ type: 'reads the cases' });
  // The runs differ only in their first action, so a key listed here belongs to a reducer whose
  // state after the start actions depends on that action.
  expect(keys.filter((key) => !deepEqual(asItStarts[key], withAllCases[key]))).toEqual([]);
});
