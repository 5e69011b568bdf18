import { act, render, screen } from '@testing-library/react-native';
import { use } from 'react';
import { Text } from 'react-native';
import { crashLogger } from '@/core/errors/crashLogger';
import { storage } from '@/platform/storage/storage';
import { useSelectContextValue } from '@/ui/kit/contextValue/useContextValue';
import { saveUsedTime } from '@/ui/timer/actions';
import { generalTimerReducer } from '@/ui/timer/reducer';
import { TimerContext } from '@/ui/timer/TimerContext';
import { timerWrap } from '@/ui/timer/timerWrap';
import type { GeneralTimerState, TimerHandle } from '@/ui/timer/types';

jest.mock('@/core/errors/crashLogger');

const KEY = '@QMpersisted:timer:rest';
let timer: TimerHandle;

const Screen = timerWrap(() => {
  timer = use(TimerContext).getValue().timer;
  const { state, elapsedTime } = useSelectContextValue(TimerContext, (value) => value.state);
  return <Text>{`${state} ${Math.round(elapsedTime / 1000)}`}</Text>;
}, 'rest');

const open = async () => {
  const { unmount } = render(<Screen />);
  await act(() => jest.advanceTimersByTimeAsync(0));
  return unmount;
};
const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
const call = (change: () => void) => act(async () => change());
const expectShown = (text: string) => expect(screen.getByText(text)).toBeTruthy();
const stored = async () => JSON.parse((await storage.get(KEY)) ?? 'null');

beforeEach(async () => {
  jest.useFakeTimers({ now: new Date('2026-12-23T10:00:00') });
  await storage.remove(KEY);
});

test('a paused countdown ends after the remaining time', async () => {
  await open();
  await call(() => timer.startCountdown(60));
  await pass(10);
  await call(() => timer.startTimer());
  expectShown('running 50');
  await call(() => timer.pause());
  await pass(300);
  expectShown('paused 50');
  await call(() => timer.startCountdown(5));
  await call(() => timer.resume());
  await pass(49);
  expectShown('running 1');
  await pass(1);
  expectShown('stopped 0');
});

test('the time while the app was closed counts', async () => {
  const kill = await open();
  await call(() => timer.startTimer());
  await pass(120);
  kill();
  await pass(600);
  const leave = await open();
  expectShown('running 720');
  await call(() => timer.pause());
  leave();
  await pass(60);
  await open();
  expectShown('paused 720');
});

test.each([
  ['stopwatch', () => timer.startTimer(), [21, 26]],
  ['countdown', () => timer.startCountdown(60), [39, 34]],
])(
  'a %s continues from its last value when the clock is set back, also while the app is closed',
  async (_kind, start, shown) => {
    const putBack = () => jest.setSystemTime(Date.now() - 3_600_000);
    const kill = await open();
    await call(start);
    await pass(20);
    putBack();
    await pass(2);
    expectShown(`running ${shown[0]}`);
    await pass(4);
    kill();
    putBack();
    await open();
    await pass(1);
    expectShown(`running ${shown[1]}`);
  },
);

test('a countdown that ended while the app was closed is stopped, and stored as stopped', async () => {
  const kill = await open();
  await call(() => timer.startCountdown(30));
  kill();
  await pass(60);
  await open();
  await pass(1);
  expectShown('stopped 0');
  expect(await stored()).toEqual({ state: 'stopped', elapsedTime: 0, name: 'rest' });
});

test('the record of a disposed timer is deleted, even if its screen closes first', async () => {
  const leave = await open();
  await call(() => timer.startCountdown(60));
  await pass(3);
  leave();
  timer.dispose();
  await pass(10);
  expect(await stored()).toBeNull();
  await open();
  expectShown('stopped 0');
});

test('ticks are stored every five seconds, and changes at once', async () => {
  await open();
  const set = jest.spyOn(storage, 'set');
  await call(() => timer.startTimer());
  await pass(20);
  expect(set.mock.calls.length).toBeLessThanOrEqual(6);
  await call(() => timer.pause());
  expect(await stored()).toMatchObject({ state: 'paused', elapsedTime: 20_000 });
});

test('a damaged record gives a stopped timer, and is logged', async () => {
  await storage.set(KEY, '{"state":"run');
  await open();
  expectShown('stopped 0');
  expect(crashLogger.log).toHaveBeenCalledWith('Error parsing @QMpersisted:timer in timerWrap');
});

test('the last three countdown lengths of each user are kept, the newest first', () => {
  const use = (times: number[]) =>
    times.reduce<GeneralTimerState>((state, time) => generalTimerReducer(state, saveUsedTime({ time, userId: 7 })), {
      recentlyUsedTimes: { 8: [5] },
    });
  expect(use([90, 60, 30, 60]).recentlyUsedTimes).toEqual({ 7: [60, 30, 90], 8: [5] });
  expect(use([90, 60, 30, 120]).recentlyUsedTimes[7]).toEqual([120, 30, 60]);
});
