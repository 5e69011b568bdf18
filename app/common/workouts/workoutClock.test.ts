import type { DurationSnapshot } from '@/common/workouts/durationModule';
import { workoutClock } from '@/common/workouts/workoutClock';
import { WatchBridge } from '@/platform/watch/watch';

const START = Date.UTC(2026, 4, 20, 10);
const wait = (seconds: number) => jest.setSystemTime(Date.now() + seconds * 1000);
beforeEach(() => jest.useFakeTimers({ now: START }));
afterEach(() => jest.useRealTimers());

test("pauses don't count as work, also if the app saves or is killed during one, or the workout ends in one", () => {
  let stored: DurationSnapshot | undefined;
  const onChange = (times: DurationSnapshot) => {
    stored = times;
  };
  const first = workoutClock({ onChange });
  first.start({ id: 7, activityTitle: 'Legs', hkWorkoutType: 11, type: 'workoutRegular' });
  wait(60);
  first.pause(60);
  wait(600);
  first.save();

  const restored = workoutClock({ onChange, stored, isPaused: true });
  wait(3600);
  restored.resume(60);
  wait(30);
  restored.pause(90);
  wait(600);
  restored.stop();
  expect(restored.forHealthStore('Legs')).toMatchObject({
    activityTitle: 'Legs',
    duration: 90,
    startDate: START / 1000,
  });
});

test('all messages to the watch have the timestamp with which the workout was started', async () => {
  const sent: unknown[] = [];
  const note = (...[timestamp]: unknown[]) => void sent.push(timestamp);
  for (const name of ['sendPause', 'sendResume', 'sendTimeSync', 'sendFinish'] as const) {
    jest.spyOn(WatchBridge, name).mockImplementation(note);
  }
  jest.spyOn(WatchBridge, 'sendStart').mockImplementation(async ({ timestamp }) => {
    note(timestamp);
    throw new Error('The watch is out of reach');
  });
  const clock = workoutClock({ onChange: () => undefined });
  expect(await clock.start({ id: 7, activityTitle: 'Legs', hkWorkoutType: 11, type: 'workoutRegular' })).toBe(false);
  wait(10);
  clock.pause(10);
  clock.resume(10);
  clock.moveTo(20);
  clock.finishOnWatch(20);
  expect(sent).toEqual(Array(5).fill(START));
});
