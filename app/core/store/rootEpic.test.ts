/*
 * Checks that an error in one epic restarts all of them and that later actions are still handled.
 * The root epic combines an epic that counts with one that can fail, and `seen` records each
 * action that reaches the reducer.
 */
import { applyMiddleware, createStore } from 'redux';
import { map } from 'rxjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { createEpicMiddleware, type Epic, ofType } from '@/core/store/epics';
import { createRootEpic } from '@/core/store/rootEpic';
import { servicesWith } from '@/core/store/testing/servicesWith';

jest.mock('@/core/errors/crashLogger');

test('after an uncaught error in an epic, the error is recorded and all epics restart', () => {
  // `count` belongs to one call of the epic, so a second "COUNTED 1" proves that the epic was
  // called again.
  const counting: Epic = (actions) => {
    let count = 0;
    return actions.pipe(
      ofType('COUNT'),
      map(() => ({ type: `COUNTED ${++count}` })),
    );
  };
  const failing: Epic = (actions) =>
    actions.pipe(
      ofType('FAIL'),
      map(({ payload }) => ({ type: payload.word.toUpperCase() })),
    );

  const seen: string[] = [];
  const middleware = createEpicMiddleware(servicesWith());
  const store = createStore((_: unknown, { type }) => {
    seen.push(type);
    return null;
  }, applyMiddleware(middleware));
  middleware.run(createRootEpic([counting, failing]));
  // Drops the action that Redux dispatches when the store is created.
  seen.length = 0;

  store.dispatch({ type: 'COUNT' });
  // The payload has no `word`, so `toUpperCase` throws a TypeError each time. Three failures show
  // that the number of restarts isn't limited to one.
  for (let time = 0; time < 3; time++) store.dispatch({ type: 'FAIL', payload: {} } as any);
  expect(crashLogger.log).toHaveBeenCalledWith('Uncaught error was thrown in epic');
  expect(crashLogger.recordError).toHaveBeenCalledTimes(3);
  expect(crashLogger.recordError).toHaveBeenCalledWith(expect.any(TypeError));

  store.dispatch({ type: 'COUNT' });
  store.dispatch({ type: 'FAIL', payload: { word: 'fine' } } as any);
  expect(seen).toEqual(['COUNT', 'COUNTED 1', 'FAIL', 'FAIL', 'FAIL', 'COUNT', 'COUNTED 1', 'FAIL', 'FINE']);
});
