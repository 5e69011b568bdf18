import { getCalendars } from 'expo-localization';
import { PixelRatio } from 'react-native';
import { createStore } from 'redux';
import { clearWorkflowRoute, updateWorkflowRoute } from '@/common/workflow/actions';
import { keepUpToDate } from '@/core/recovery/keepUpToDate';
import { loadAnew } from '@/core/requests/actions';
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
  const [[tell]] = jest.mocked(appState.listen).mock.calls;
  tell('background');
  tell('active');
  await jest.advanceTimersByTimeAsync(2000);
};

test('whoever comes back from a journey has the app start anew, once that cuts nothing off', async () => {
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
  done.length = 0;
  await comeBack();
  travelTo('America/New_York');
  const letGo = holdRestart();
  await comeBack();
  letGo();
  expect(done).toEqual([]);

  await comeBack();
  expect(done).toEqual([updateWorkflowRoute.type, 'stored', 'restarted']);
});

test('scripts that have outlived Android’s reader of texts begin anew', async () => {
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
  activity.isLost = true;
  await comeBack();
  expect(restart).toHaveBeenCalledTimes(1);
});

test('who has chosen another size for the phone’s texts doesn’t find them cut, and has the app start anew once', async () => {
  jest.useFakeTimers();
  jest.mocked(restart).mockClear();
  jest.mocked(appState.listen).mockClear();
  const store = createStore((state: any = { readiness: {} }) => state);
  activity.isLost = false;
  keepUpToDate(store, { flush: async () => undefined } as any);
  await comeBack();
  expect(restart).not.toHaveBeenCalled();
  jest.spyOn(PixelRatio, 'getFontScale').mockReturnValue(1.5);
  await comeBack();
  expect(restart).toHaveBeenCalledTimes(1);
  jest.mocked(isRestartedForSize).mockResolvedValue(true);
  await comeBack();
  expect(restart).toHaveBeenCalledTimes(1);
});

test('whoever was brought here by the version before is led back to their screen once', async () => {
  const workflowState = { route: { byKey: { newVersion: {} } } };
  const dispatch = jest.fn();
  const store = createStore(() => ({ readiness: { restored: true, routerReady: true }, workflowState }) as any);
  keepUpToDate({ ...store, dispatch }, {} as any);
  await Promise.resolve();
  expect(dispatch.mock.calls).toEqual([[clearWorkflowRoute('newVersion')], [loadAnew()]]);
});
