import { applyMiddleware, combineReducers, createStore } from 'redux';
import { NEVER } from 'rxjs';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { openSession } from '@/feature/people/clients/actions/session';
import { sessionEpics } from '@/feature/people/clients/epics/session';
import { sessionReducer } from '@/feature/people/clients/reducer/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { network } from '@/platform/network/network';

test('whoever looks at another client while a session opens is not left under its loader', async () => {
  jest.spyOn(network, 'isConnected').mockReturnValue(true);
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
  store.dispatch(openSession(11, OPEN_MODE.SWITCH_INTO));
  await new Promise(setImmediate);
  expect(store.getState().session.inProgress).toBe(true);
  store.dispatch(openSession(12, OPEN_MODE.POP_UP));
  expect(store.getState().session.inProgress).toBe(false);
});
