/*
 * Runs the HealthKit epics in a real Redux store and signs the user out while a sync is still
 * starting. The reducer records each action type and returns whatever `state` holds, so the test
 * changes users by assigning that variable and dispatching an action.
 */
import { applyMiddleware, createStore } from 'redux';
import { type PersonKey, stateOf } from '@/common/testing/people';
import { clearData } from '@/core/appEvents/actions';
import { LocalUserSettings, SettingKey } from '@/core/localSettings/localUserSettings';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { initialHKSync, startHKSync } from '@/feature/progress/healthSync/actions';
import { healthKitEpics } from '@/feature/progress/healthSync/epics/healthKit/root';

const CLARA = 11;

test('a sync that a sign-out has interrupted doesn’t connect the store for the next user', async () => {
  // The phone's setting names this user as the holder, while the flag in the Redux state is false.
  // So the permission depends on an asynchronous read, which a sign-out can interrupt.
  await LocalUserSettings.setSetting(SettingKey.healthKitPermission, CLARA);
  const of = (who: PersonKey) => stateOf(who, { healthData: { queue: [], healthKitPermission: false } } as any);
  let state = of('fullClient');
  const seen: string[] = [];
  const HealthKitManager = { listen: () => () => undefined, setUpBackgroundQueries: async () => undefined };
  const middleware = createEpicMiddleware(servicesWith({ HealthKitManager, SharedGroupPrefs: {} } as any));
  const store = createStore((_: any, { type }: Action) => {
    seen.push(type);
    return state;
  }, applyMiddleware(middleware));
  middleware.run(healthKitEpics);
  const settle = () => new Promise((resolve) => setTimeout(resolve, 20));

  store.dispatch(startHKSync({ source: 'dashboardRefresh' }));
  // Nothing is awaited between the two dispatches, so the sign-out comes before the read of the
  // setting can finish.
  state = of('clubClient');
  store.dispatch(clearData());
  await settle();
  expect(seen).not.toContain(initialHKSync.type);

  state = of('fullClient');
  store.dispatch(clearData());
  // The same request must now succeed. This shows that the epics still work after a sign-out, and
  // that the first check didn't pass merely because a sync never gets this far.
  store.dispatch(startHKSync({ source: 'dashboardRefresh' }));
  await settle();
  expect(seen).toContain(initialHKSync.type);
});
