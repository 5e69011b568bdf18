import { applyMiddleware, combineReducers, createStore } from 'redux';
import { map } from 'rxjs';
import {
  appRehydrateFinished,
  appRouterInitiated,
  updateSharedPrefs,
  waitForRehydrate,
  waitForRehydratedState,
} from '@/core/appEvents/actions';
import { readinessReducer } from '@/core/appEvents/reducer';
import { createEpicMiddleware, type Epic, ofType } from '@/core/store/epics';
import { createRootEpic } from '@/core/store/rootEpic';
import { servicesWith } from '@/core/store/testing/servicesWith';

jest.mock('@/core/errors/crashLogger');

const setAppData = jest.fn();

/** Starts the app. An epic that runs before the tested ones throws on "FAIL", or on the type `failsOn`. */
const start = (failsOn = 'FAIL') => {
  let released: string[] = [];
  const middleware = createEpicMiddleware(servicesWith({ SharedGroupPrefs: { setAppData } }));
  const store = createStore(
    combineReducers({
      readiness: readinessReducer,
      user: (state = {}, action: any) => {
        if (action.payload?.name) released.push(action.payload.name);
        return action.type === 'TOKEN' ? { token: {} } : state;
      },
    }),
    applyMiddleware(middleware),
  );
  const failing: Epic = (actions) =>
    actions.pipe(
      ofType(failsOn),
      map(() => {
        throw new Error('escaped');
      }),
    );
  jest.isolateModules(() => {
    const { appEventsEpic } = require('@/core/appEvents/epics');
    middleware.run(createRootEpic([failing, appEventsEpic]));
  });
  return {
    dispatch: store.dispatch as (action: any) => void,
    released: () => {
      const last = released;
      released = [];
      return last;
    },
  };
};

const reply = (name: string) => waitForRehydratedState({ type: 'REPLY', payload: { name } });
const open = (type: string, name: string) => waitForRehydrate({ type, payload: { name } });

test.each([
  ['the restore', 'the navigator', appRehydrateFinished(), appRouterInitiated()],
  ['the navigator', 'the restore', appRouterInitiated(), appRehydrateFinished()],
])('delayed actions are dispatched when %s is ready before %s', (_first, _second, first, second) => {
  const { dispatch, released } = start();
  dispatch(reply('hello'));
  dispatch(open('OPEN', 'old thread'));
  dispatch(open('REGISTER', 'device'));
  dispatch(reply('again'));
  dispatch(open('OPEN', 'new thread'));
  expect(released()).toEqual([]);

  dispatch(first);
  expect(released()).toEqual(first.type === appRehydrateFinished.type ? ['hello', 'again'] : []);
  dispatch(second);
  expect(released()).toEqual(expect.arrayContaining(['device', 'new thread']));

  dispatch(open('OPEN', 'late thread'));
  dispatch(reply('late'));
  expect(released()).toEqual(['late thread', 'late']);
  dispatch(first);
  dispatch(second);
  expect(released()).toEqual([]);
});

test("delayed actions aren't lost when the epics restart after an error", () => {
  const { dispatch, released } = start();
  dispatch(reply('hello'));
  dispatch({ type: 'FAIL' });
  dispatch(appRehydrateFinished());
  dispatch(appRouterInitiated());
  expect(released()).toEqual(['hello']);

  dispatch({ type: 'FAIL' });
  dispatch(reply('again'));
  dispatch(open('OPEN', 'thread'));
  expect(released()).toEqual(['again', 'thread']);
});

test('delayed actions are dispatched even if another epic throws on the same event', () => {
  const { dispatch, released } = start(appRehydrateFinished.type);
  dispatch(reply('hello'));
  dispatch(appRehydrateFinished());
  expect(released()).toEqual(['hello']);
});

test("the widgets get the app's data only while a user is signed in", () => {
  const { dispatch } = start();
  dispatch(appRehydrateFinished());
  dispatch(updateSharedPrefs());
  expect(setAppData).not.toHaveBeenCalled();
  dispatch({ type: 'TOKEN' });
  dispatch(updateSharedPrefs());
  dispatch({ type: 'USER_SETTINGS_COMPLETE' });
  expect(setAppData).toHaveBeenCalledTimes(2);
  expect(setAppData).toHaveBeenCalledWith(expect.objectContaining({ user: { token: {} } }));
});
