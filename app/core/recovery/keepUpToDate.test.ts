/*
 * Runs `keepUpToDate` with real Redux stores while the restart, the app state and the phone's
 * calendar are mocked. `keepUpToDate` registers a listener, and `comeBack` plays it a trip to the
 * background and back, after which the tests count restarts. The mocks and `activity` outlast a
 * single test, so a test that needs a fresh start resets them before it calls `keepUpToDate`. The
 * last test plays the run after the restart instead and only looks at what is dispatched.
 */
import { getCalendars } from 'expo-localization';
import { PixelRatio } from 'react-native';
import { createStore } from 'redux';
import { clearWorkflowRoute, updateWorkflowRoute } from '@/common/workflow/actions';
import { keepUpToDate } from '@/core/recovery/keepUpToDate';
import { reloadOpenScreens } from '@/core/requests/actions';
import { appState } from '@/platform/appState/appState';
import { activity } from '@/platform/restart/activity';
import { holdRestart } from '@/platform/restart/holdRestart';
import { isRestartedForSize, restart } from '@/platform/restart/restart';
import { speech } from '@/platform/speech/speech';

jest.mock('expo-localization', () => ({ getCalendars: jest.fn() }));
jest.mock('expo-speech', () => ({ getAvailableVoicesAsync: async () => [{}] }));
jest.mock('@/platform/restart/restart', () => ({ restart: jest.fn(), isRestartedForSize: jest.fn(async () => false) }));
jest.mock('@/platform/appState/appState', () => ({ appState: { listen: jest.fn() } }));

const travelTo = (timeZone: string) => jest.mocked(getCalendars).mockReturnValue([{ timeZone } as any]);
const comeBack = async () => {
  // Takes the first listener since the mock was last cleared. A test that didn't clear it would
  // wake the listener of an earlier test, with that test's store.
  const [[listener]] = jest.mocked(appState.listen).mock.calls;
  listener('background');
  listener('active');
  // Longer than the 1000 ms that `keepUpToDate` waits. The async variant also lets the promises
  // between the flush and the restart settle.
  await jest.advanceTimersByTimeAsync(2000);
};

test('the app restarts after the time zone has changed, but not while a restart would interrupt something', async () => {
  jest.useFakeTimers();
  const done: string[] = [];
  const store = createStore((state: any = { readiness: {} }, { type }) => {
    done.push(type);
    return state;
  });
  const persistor: any = { flush: async () => done.push('stored') };
  jest.mocked(restart).mockImplementation(async () => void done.push('restarted'));
  travelTo('Europe/London');
  keepUpToDate(store, persistor);
  // Drops the action that Redux itself dispatches when a store is created.
  done.length = 0;
  await comeBack();
  travelTo('America/New_York');
  const letGo = holdRestart();
  await comeBack();
  // Letting go doesn't restart by itself. Only the next return to the app checks again.
  letGo();
  expect(done).toEqual([]);

  await comeBack();
  // The order matters: a route that is stored after the flush would be lost in the restart.
  expect(done).toEqual([updateWorkflowRoute.type, 'stored', 'restarted']);
});

test('the app restarts if Android has destroyed the speech engine', async () => {
  jest.useFakeTimers();
  travelTo('Europe/London');
  jest.mocked(restart).mockClear();
  jest.mocked(appState.listen).mockClear();
  keepUpToDate(
    createStore((state: any = { readiness: {} }) => state),
    { flush: async () => undefined } as any,
  );
  await speech.prepare('en-US');
  await comeBack();
  expect(restart).not.toHaveBeenCalled();
  // The restart needs `isNeeded` as well, which the test doesn't set itself.
  activity.isLost = true;
  await comeBack();
  expect(restart).toHaveBeenCalledTimes(1);
});

test("the app restarts once after the user has changed the phone's text size", async () => {
  jest.useFakeTimers();
  jest.mocked(restart).mockClear();
  jest.mocked(appState.listen).mockClear();
  const store = createStore((state: any = { readiness: {} }) => state);
  activity.isLost = false;
  keepUpToDate(store, { flush: async () => undefined } as any);
  await comeBack();
  expect(restart).not.toHaveBeenCalled();
  // `keepUpToDate` has already read the text size it compares with, so the change must come after
  // that call.
  jest.spyOn(PixelRatio, 'getFontScale').mockReturnValue(1.5);
  await comeBack();
  expect(restart).toHaveBeenCalledTimes(1);
  // The size still differs from the one at the start, so only this answer prevents a second
  // restart.
  jest.mocked(isRestartedForSize).mockResolvedValue(true);
  await comeBack();
  expect(restart).toHaveBeenCalledTimes(1);
});

test('after an update, the app reopens the last screen once and reloads it', async () => {
  const workflowState = { route: { byKey: { newVersion: {} } } };
  const dispatch = jest.fn();
  const store = createStore(() => ({ readiness: { restored: true, routerReady: true }, workflowState }) as any);
  // The replaced `dispatch` only records. Nothing is flushed here, so an empty persistor will do.
  keepUpToDate({ ...store, dispatch }, {} as any);
  await Promise.resolve();
  expect(dispatch.mock.calls).toEqual([[clearWorkflowRoute('newVersion')], [reloadOpenScreens()]]);
});
