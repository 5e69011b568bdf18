/*
 * Runs epics on a real Redux store and checks the order in which reducers and epics get actions,
 * what happens when a reducer throws, how `ofType` matches, and when idle epics start. `storeWith`
 * connects a store, the middleware and one epic. A test then dispatches an action and compares
 * what was noted. Everything runs synchronously, so the results are complete as soon as `dispatch`
 * returns. Only the `ofType` test works without a store.
 */
import { applyMiddleware, createStore } from 'redux';
import { from, ignoreElements, map, mergeMap, of, tap } from 'rxjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { createAction } from '@/core/store/action';
import { combineEpics, createEpicMiddleware, type Epic, idleDuring, ofType } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';

/**
 * `seen` lists the types in the order in which they reach the reducer. A type is noted before
 * `reducer` runs, so an action that makes it throw is listed too.
 */
const storeWith = (epic: Epic, reducer: (state: any, action: any) => any = (state = {}) => state) => {
  const seen: string[] = [];
  const middleware = createEpicMiddleware(servicesWith());
  const store = createStore((state: any, action: any) => {
    // Redux dispatches an action of its own when the store is created, which would otherwise come
    // first in `seen`.
    if (!action.type.startsWith('@@')) seen.push(action.type);
    return reducer(state, action);
  }, applyMiddleware(middleware));
  // This must come after `createStore`: `applyMiddleware` hands the middleware its store, and
  // `run` passes that store on to the epic.
  middleware.run(epic);
  return { store, seen };
};

test('an action and everything that follows from it synchronously are handled before the next action', () => {
  // LOGOUT leaves REMOVE_EVENTS and CLEAR waiting. The answer to REMOVE_EVENTS is put in front of
  // CLEAR, so EVENTS_REMOVED is reduced before the data is cleared.
  const { store, seen } = storeWith(
    combineEpics(
      (actions) =>
        actions.pipe(
          ofType('LOGOUT'),
          mergeMap(() => from([{ type: 'REMOVE_EVENTS' }, { type: 'CLEAR' }])),
        ),
      (actions) =>
        actions.pipe(
          ofType('REMOVE_EVENTS'),
          map(() => ({ type: 'EVENTS_REMOVED' })),
        ),
    ),
  );
  store.dispatch({ type: 'LOGOUT' });
  expect(seen).toEqual(['LOGOUT', 'REMOVE_EVENTS', 'EVENTS_REMOVED', 'CLEAR']);
});

test("a response that a reducer can't handle is ignored, and the following actions are stored", () => {
  const recordError = jest.spyOn(crashLogger, 'recordError').mockImplementation();
  jest.spyOn(crashLogger, 'log').mockImplementation();
  const save = (payload: object) => ({ type: 'SAVE', payload });
  const { store } = storeWith(
    (actions) =>
      actions.pipe(
        ofType('LOAD'),
        mergeMap(() => [save({}), save({ user: { id: 3 } })]),
      ),
    (state = [], { type, payload }) => (type === 'SAVE' ? [...state, payload.user.id] : state),
  );
  // The first SAVE has no `user`, so the reducer throws and the state stays `[]`. The middleware
  // catches that error, and the second SAVE still adds 3.
  store.dispatch({ type: 'LOAD' });
  expect(store.getState()).toEqual([3]);
  expect(recordError).toHaveBeenCalledTimes(1);
});

test('epics receive an action in the order in which they were combined, with or without `ofType`', () => {
  const order: string[] = [];
  const note = (name: string) => tap(() => order.push(name));
  // The second epic listens to all actions and the others by type, so they are in different lists.
  // The stream has to merge these lists by number to keep the order.
  const { store } = storeWith(
    combineEpics(
      (actions) => actions.pipe(ofType('A'), note('first'), ignoreElements()),
      (actions) => actions.pipe(note('second'), ignoreElements()),
      (actions) => actions.pipe(ofType('B', 'A'), note('third'), ignoreElements()),
    ),
  );
  store.dispatch({ type: 'A' });
  expect(order).toEqual(['first', 'second', 'third']);
});

test('an epic reads the state after its action has been reduced', () => {
  let read: unknown;
  const { store } = storeWith(
    (actions, { getState }) =>
      actions.pipe(
        ofType('SET'),
        tap(() => (read = getState())),
        ignoreElements(),
      ),
    (state = 0, action) => (action.type === 'SET' ? action.payload : state),
  );
  store.dispatch({ type: 'SET', payload: 7 });
  expect(read).toBe(7);
});

test('`ofType` accepts action creators and strings, also after another operator', () => {
  const add = createAction('ADD', (a: number, b: number) => ({ payload: { sum: a + b } }));
  const results: unknown[] = [];
  // `of` gives a plain observable, so `ofType` filters the actions itself here instead of using
  // the index of `ActionStream`.
  of(add(1, 2), { type: 'OTHER' }, { type: 'TEXT' })
    .pipe(ofType(add))
    .subscribe(({ payload }) => results.push(payload.sum));
  of(add(1, 2), { type: 'OTHER' }, { type: 'TEXT' })
    .pipe(ofType('TEXT', 'ADD'))
    .subscribe(({ type }) => results.push(type));
  // The last two results follow the order of the actions, not that of the arguments 'TEXT' and
  // 'ADD'.
  expect(results).toEqual([3, 'ADD', 'TEXT']);
});

test('an idle epic starts with the first other action, receives it, and keeps its place in the order', () => {
  const order: string[] = [];
  const load = jest.fn();
  // Listens twice, once by type and once to all actions, so that a late epic has to insert several
  // listeners at its place. The inner epics use the outer `actions`, so the empty store and
  // services are never read.
  const noting =
    (name: string): Epic =>
    (actions) =>
      combineEpics(
        () =>
          actions.pipe(
            ofType('START', 'A'),
            tap(() => order.push(name)),
            ignoreElements(),
          ),
        () =>
          actions.pipe(
            tap(({ type }) => type === 'A' && order.push(`${name} hears all`)),
            ignoreElements(),
          ),
      )(actions, {} as any, {} as any);
  // `load` counts how often the epic is really started.
  const late = (name: string) =>
    idleDuring(['START'], () => {
      load(name);
      return noting(name);
    });
  const { store } = storeWith(combineEpics(noting('1'), late('2'), noting('3'), late('4'), noting('5')));
  store.dispatch({ type: 'START' });
  expect(load).not.toHaveBeenCalled();
  // `splice(0)` returns the notes and empties the array, so the next comparison begins afresh.
  expect(order.splice(0)).toEqual(['1', '3', '5']);

  // The first round starts the late epics with the action itself. The second shows that they keep
  // their places and aren't loaded again.
  for (let time = 0; time < 2; time++) {
    store.dispatch({ type: 'A' });
    expect(order.splice(0)).toEqual(['1', '2', '3', '4', '5'].flatMap((name) => [name, `${name} hears all`]));
  }
  // Once for each of the two late epics, not once for each action.
  expect(load).toHaveBeenCalledTimes(2);
});
