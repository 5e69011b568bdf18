import { applyMiddleware, combineReducers, createStore } from 'redux';
import { NEVER } from 'rxjs';
import { addForm } from '@/common/navigation/unsaved';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { openSession } from '@/feature/people/clients/actions/session';
import { sessionEpics } from '@/feature/people/clients/epics/session';
import { sessionReducer } from '@/feature/people/clients/reducer/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { network } from '@/platform/network/network';

const start = (isConnected: boolean) => {
  jest.spyOn(network, 'isConnected').mockReturnValue(isConnected);
  const middleware = createEpicMiddleware(
    servicesWith({
      DateHelper: {},
      NavigationService: { selectors: { currentScreenKey: () => 'Profile' } } as any,
      persistor: {} as object,
      User: { isTrainer: () => true, isSwitchIntoSession: () => false } as object,
      Units: { units: () => ({}) } as object,
      userService: { getProfiles$: () => NEVER, getUserSettings$: () => NEVER } as object,
    }),
  );
  const store = createStore(combineReducers({ session: sessionReducer }), applyMiddleware(middleware));
  middleware.run(sessionEpics);
  return store;
};

test('opening another client’s profile hides the loading indicator of an account that was opening', async () => {
  const store = start(true);
  store.dispatch(openSession(11, OPEN_MODE.SWITCH_INTO));
  await new Promise(setImmediate);
  expect(store.getState().session.inProgress).toBe(true);
  store.dispatch(openSession(12, OPEN_MODE.POP_UP));
  expect(store.getState().session.inProgress).toBe(false);
});

test.each([true, false])('a form is only discarded if the client’s account can open: %s', async (isConnected) => {
  const onLeave = jest.fn();
  const ask = jest.fn((goOn: () => void) => goOn());
  const forget = addForm({ id: {}, isOverScreens: false, isUnsaved: () => true, ask, onLeave });
  start(isConnected).dispatch(openSession(11, OPEN_MODE.SWITCH_INTO));
  await new Promise(setImmediate);
  forget();
  expect([ask, onLeave].map(({ mock }) => mock.calls.length)).toEqual(isConnected ? [1, 1] : [0, 0]);
});
