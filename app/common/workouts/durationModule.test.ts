/*
 * Checks the workout clock against a fake system time. The tests move the time with `at`, call the
 * clock's methods in the order of a real workout, and then read `data`. They cover pauses, a
 * restart from a stored snapshot, long and short breaks, and the state before the start and after
 * `clear`.
 */
import { type DurationSnapshot, durationModule } from '@/common/workouts/durationModule';

const START = Date.UTC(2025, 4, 2, 10);
/**
 * The seconds count from `START`, not from the previous call.
 */
const at = (seconds: number) => jest.setSystemTime(START + seconds * 1000);

beforeEach(() => {
  jest.useFakeTimers();
  at(0);
});
afterEach(() => jest.useRealTimers());

test("pauses and fractions of a second don't count", () => {
  const clock = durationModule();
  clock.start();
  // The pause stores 90 s. `resume` moves the start to 110.7 - 90 = 20.7, so the stop at 120.9
  // gives 100.2, rounded down to 100.
  at(90.7);
  clock.pause();
  at(110.7);
  clock.resume();
  at(120.9);
  clock.stop();
  expect(clock.data()).toEqual({
    startTime: '2025-05-02 10:00:00',
    endTime: '2025-05-02 10:02:00',
    workDuration: 100,
    healthkitData: { duration: 100, startDate: START / 1000, endDate: START / 1000 + 120 },
    timestamp: START,
  });
});

test('the clock continues after a restart of the app with the original start time', () => {
  let stored: DurationSnapshot = {};
  const first = durationModule((snapshot) => {
    // The trip through JSON makes a separate copy and drops keys that are `undefined`, so the
    // second clock must cope with their absence.
    stored = JSON.parse(JSON.stringify(snapshot));
  });
  first.start();
  at(120);
  first.pause();
  at(5000);
  const second = durationModule(undefined, stored);
  // With 120 s stored, the start moves to 5000 - 120 = 4880, and the stop at 5010 gives 130 s.
  second.resume();
  at(5010);
  second.stop();
  expect(second.data()).toMatchObject({ startTime: '2025-05-02 10:00:00', workDuration: 130, timestamp: START });
});

// The user leaves after 600 s. Coming back at 1500 is a break of 900 s, below the limit of 7200 s,
// so it counts. Coming back at 50,000 is above it: the workout ends at 600 s, or has 720 s if it
// goes on for 120 more.
test.each([
  ['a short break counts as active time', 0, 1500, '2025-05-02 10:25:00', 1500],
  ['a long break doesn’t count, and the workout ends before it', 0, 50_000, '2025-05-02 10:10:00', 600],
  ['a long break doesn’t count if the user continues after it', 120, 50_000, '2025-05-02 23:55:20', 720],
])('when a workout was left without being saved, %s', (_, more, back, endTime, workDuration) => {
  const clock = durationModule();
  clock.start();
  at(600);
  clock.pause();
  at(back);
  const hasEnded = clock.comeBack();
  at(back + more);
  // `stop` would replace the end time that `comeBack` has set, so it is skipped if the workout has
  // ended and isn't continued.
  if (!hasEnded || more) clock.stop();
  expect(clock.data()).toMatchObject({ endTime, workDuration });
});

test('no time is counted before the start or after `clear`', () => {
  const clock = durationModule();
  expect(clock.data()).toMatchObject({ startTime: '2025-05-02 10:00:00', timestamp: 0 });
  clock.start();
  clock.stop();
  // An active time of 0 is left out of `workDuration` but stays 0 in the health data.
  expect(clock.data()).toMatchObject({ workDuration: undefined, healthkitData: { duration: 0 } });
  clock.clear();
  expect(clock.data()).toEqual({ healthkitData: { duration: 0 }, timestamp: 0 });
});
