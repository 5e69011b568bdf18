/*
 * Compares the time of a dispatch in a store with the app's epics, topped up to a fixed total, and
 * in a store with one epic. Both use the same reducers, so the ratio shows what the epics add. The
 * result is only printed: missing the goal doesn't fail the test.
 */
import { applyMiddleware, combineReducers, createStore } from 'redux';
import { EMPTY, mergeMap } from 'rxjs';
import { combineEpics, createEpicMiddleware, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { epics } from '@/root/epics';
import { services } from '@/root/services';
import { reducers } from '@/root/slices';

/** The number of epics in the app when all features are finished. */
const EPICS = 800;
const DISPATCHES = 20_000;
const ROUNDS = 9;

/**
 * Emits nothing even for its own type, so no further action follows.
 */
const idle =
  (index: number): Epic =>
  (actions) =>
    actions.pipe(
      ofType(`IDLE_${index}`),
      mergeMap(() => EMPTY),
    );
const storeWith = (all: Epic[]) => {
  const middleware = createEpicMiddleware(services as Services);
  const store = createStore(combineReducers(reducers), applyMiddleware(middleware));
  middleware.run(combineEpics(...all));
  return store;
};
/**
 * In microseconds: 50 ms for 20,000 dispatches gives 2.5.
 */
const time = (store: ReturnType<typeof storeWith>) => {
  const start = performance.now();
  for (let count = 0; count < DISPATCHES; count++) store.dispatch({ type: 'IDLE_0' });
  return ((performance.now() - start) / DISPATCHES) * 1000;
};
/**
 * Sorts the given array in place; of 9 values it takes index 4.
 */
const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];

test('dispatch', () => {
  // With 300 real epics, this adds IDLE_0 to IDLE_499.
  const full = storeWith([...epics, ...Array.from({ length: EPICS - epics.length }, (_, index) => idle(index))]);
  const single = storeWith([idle(0)]);
  const times = Array.from({ length: ROUNDS }, () => [time(full), time(single)]);
  const [withAll, withOne] = [median(times.map(([all]) => all)), median(times.map(([, one]) => one))];
  process.stdout.write(
    `A dispatch with ${EPICS} epics against one: ${(withAll / withOne).toFixed(2)} (${withAll.toFixed(2)} µs against ${withOne.toFixed(2)} µs; goal at most 1.5)\n`,
  );
});
