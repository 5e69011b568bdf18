import { combineReducers, createStore } from 'redux';
import { appRehydrateFinished, appRouterGone, appRouterInitiated } from '@/core/appEvents/actions';
import { readinessReducer } from '@/core/appEvents/reducer';
import { deepLinkReceive } from '@/core/links/actions';
import type { Action } from '@/core/store/action';
import * as links from '@/platform/links/links';
import { followLinks } from '@/root/links/followLinks';

jest.mock('@/platform/links/links');

const settled = () => new Promise(setImmediate);

test('a link that starts the app waits until the state is restored and the navigator is ready, and is handled once', async () => {
  const opened: string[] = [];
  const store = createStore(
    combineReducers({
      readiness: readinessReducer,
      log: (state = null, action: Action) => {
        if (deepLinkReceive.match(action)) opened.push(action.payload.url);
        return state;
      },
    }),
  );
  followLinks(store as any);
  const [[open]] = jest.mocked(links.receive).mock.calls;

  open('first');
  store.dispatch(appRehydrateFinished());
  open('second');
  await settled();
  expect(opened).toEqual([]);

  store.dispatch(appRouterInitiated());
  await settled();
  store.dispatch({ type: 'ANYTHING' });
  open('third');
  await settled();
  expect(opened).toEqual(['first', 'second', 'third']);

  // Android has unmounted the app, and a link opens it again.
  store.dispatch(appRouterGone());
  open('fourth');
  await settled();
  expect(opened).not.toContain('fourth');
  store.dispatch(appRouterInitiated());
  await settled();
  expect(opened).toContain('fourth');
});
