/*
 * Tests the Android service for uploads and calls against a fake notification library, a fake app
 * state and fake timers. Each test begins work, moves the clock with `pass` and the app with
 * `goTo`, and then checks which library calls were recorded. The module keeps its state from one
 * test to the next, so each test must end the work it began.
 */
import notifee, { AndroidForegroundServiceType } from 'react-native-notify-kit';
import { appState } from '@/platform/appState/appState';
import { keptRunning } from './keptRunning.android';

jest.mock('react-native-notify-kit', () => ({
  ...jest.requireActual('react-native-notify-kit'),
  __esModule: true,
  default: {
    cancelDisplayedNotification: jest.fn(async () => undefined),
    createChannel: jest.fn(async ({ id }) => id),
    displayNotification: jest.fn(async () => 'uploads'),
    registerForegroundService: jest.fn(),
    stopForegroundService: jest.fn(async () => undefined),
  },
}));
jest.mock('@/platform/appState/appState', () => {
  const mockState = { current: 'active', listen: jest.fn(() => jest.fn()) };
  return { appState: mockState };
});

const phone = jest.mocked(notifee);
const goTo = (state: string) => {
  Object.assign(appState, { current: state });
  // The state is set before this loop, because the listener of `keptRunning` reads
  // `appState.current` and not its argument. Listeners stay recorded after their work has ended,
  // so they are called too.
  for (const [listener] of jest.mocked(appState.listen).mock.calls) listener(state);
};
/**
 * The async variant also runs promise callbacks between timers. Changes of the service wait in a
 * promise chain, so even `pass(0)` is needed to let them run.
 */
const pass = (time: number) => jest.advanceTimersByTimeAsync(time);
/** The notifications so far: "service" for the first one of a service, the percentage for later ones. */
const shown = () =>
  phone.displayNotification.mock.calls.map(([{ android }]) =>
    android?.asForegroundService ? 'service' : android?.progress?.current,
  );

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  // Comes after the mocks are cleared, so no listener of an earlier test is called.
  goTo('active');
});
/** Lets all timers of a test run out before the next test begins. */
afterEach(() => pass(60_000));

test('one service runs for several uploads and shows their progress', async () => {
  const first = keptRunning.begin();
  await pass(100);
  // Plays the part of the library, which runs this function for the service. Its promise must stay
  // pending until the service stops.
  const task = phone.registerForegroundService.mock.lastCall?.[0]({});
  first.report({ sent: 1, total: 4 });
  goTo('background');
  first.end();
  await pass(3000);
  // Only 3 of the 5 seconds of waiting have passed, so this upload takes over the running service,
  // although the app is in the background.
  const second = keptRunning.begin();
  await pass(8000);
  // The service is now about 11 seconds old, so its 10 quiet seconds are over. The report of 2 of
  // 4 shows 50, and the next one is dropped because it comes within a second.
  for (const sent of [2, 3]) second.report({ sent, total: 4 });
  await pass(0);
  expect(shown()).toEqual(['service', 50]);

  second.end();
  expect(phone.stopForegroundService).not.toHaveBeenCalled();
  await pass(5000);
  expect(phone.stopForegroundService).toHaveBeenCalledTimes(1);
  await expect(task).resolves.toBeUndefined();
});

test('an upload that begins in the background gets its service when the user returns', async () => {
  goTo('background');
  const upload = keptRunning.begin();
  await pass(100);
  expect(shown()).toEqual([]);
  // The user may have left again by the time the phone is asked.
  phone.displayNotification.mockRejectedValueOnce(new Error('Not allowed to start a service'));
  goTo('active');
  await pass(100);
  // The failed start has set `served` back to empty, so this second return tries again. The
  // rejected call is recorded as well, which makes two.
  goTo('active');
  await pass(100);
  expect(shown()).toEqual(['service', 'service']);
  upload.end();
});

test('a call keeps the microphone on, and an upload during the call shares its service', async () => {
  const { FOREGROUND_SERVICE_TYPE_DATA_SYNC: files, FOREGROUND_SERVICE_TYPE_MICROPHONE: microphone } =
    AndroidForegroundServiceType;
  /** The title of the last notification, and the types of its service. */
  const lastNotification = () => {
    const [{ title, android } = {}] = phone.displayNotification.mock.lastCall ?? [];
    return [title, android?.foregroundServiceTypes];
  };
  const upload = keptRunning.begin();
  await pass(0);
  expect(lastNotification()).toEqual(['Uploading', [files]]);
  const hangUp = keptRunning.beginCall();
  await pass(0);
  // The kinds of work are sorted by name, "call" before "upload", so the microphone comes first
  // although the upload began earlier.
  expect(lastNotification()).toEqual(['Video call', [microphone, files]]);
  upload.end();
  await pass(20_000);
  expect(lastNotification()).toEqual(['Video call', [microphone]]);
  expect(phone.stopForegroundService).not.toHaveBeenCalled();
  hangUp();
  await pass(0);
  expect(phone.stopForegroundService).toHaveBeenCalledTimes(1);
});

test("doesn't request the microphone if the user has just left the app", async () => {
  const hangUp = keptRunning.beginCall();
  // The start is queued but hasn't run yet. When it runs, it checks the state again and gives up
  // before it shows anything.
  goTo('background');
  await pass(100);
  expect(shown()).toEqual([]);
  goTo('active');
  await pass(100);
  expect(shown()).toEqual(['service']);
  hangUp();
});

test('a service that the system has ended is neither stopped again nor updated', async () => {
  const upload = keptRunning.begin();
  // Goes past the quiet 10 seconds, so that only `expire` can hold back the report below.
  await pass(20_000);
  keptRunning.expire();
  upload.report({ sent: 1, total: 2 });
  upload.end();
  await pass(10_000);
  expect(shown()).toEqual(['service']);
  expect(phone.cancelDisplayedNotification).toHaveBeenCalledWith('uploads');
  expect(phone.stopForegroundService).not.toHaveBeenCalled();
});

test('a new service waits until the last one has ended', async () => {
  keptRunning.begin().end();
  await pass(5000);
  expect(phone.stopForegroundService).toHaveBeenCalledTimes(1);
  const upload = keptRunning.begin();
  // The stop at 5 seconds blocks the queue for one more second. After 500 ms the new service still
  // waits, and after 1500 ms it has started.
  await pass(500);
  expect(shown()).toEqual(['service']);
  await pass(1000);
  expect(shown()).toEqual(['service', 'service']);
  upload.end();
});
