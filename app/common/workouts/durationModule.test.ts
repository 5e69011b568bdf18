import { type DurationSnapshot, durationModule } from '@/common/workouts/durationModule';

const START = Date.UTC(2025, 4, 2, 10);
const at = (seconds: number) => jest.setSystemTime(START + seconds * 1000);

beforeEach(() => {
  jest.useFakeTimers();
  at(0);
});
afterEach(() => jest.useRealTimers());

test('pauses don’t count, nor do parts of a second', () => {
  const clock = durationModule();
  clock.start();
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

test('it goes on after the app was closed, under the same start', () => {
  let stored: DurationSnapshot = {};
  const first = durationModule((snapshot) => {
    stored = JSON.parse(JSON.stringify(snapshot));
  });
  first.start();
  at(120);
  first.pause();
  at(5000);
  const second = durationModule(undefined, stored);
  second.resume();
  at(5010);
  second.stop();
  expect(second.data()).toMatchObject({ startTime: '2025-05-02 10:00:00', workDuration: 130, timestamp: START });
});

test.each([
  ['a rest counts', 0, 1500, '2025-05-02 10:25:00', 1500],
  ['a night doesn’t, and the workout has ended before it', 0, 50_000, '2025-05-02 10:10:00', 600],
  ['nor for who goes on in the morning', 120, 50_000, '2025-05-02 23:55:20', 720],
])('of a workout that was left without being saved, %s', (_, more, back, endTime, workDuration) => {
  const clock = durationModule();
  clock.start();
  at(600);
  clock.pause();
  at(back);
  const hasEnded = clock.comeBack();
  at(back + more);
  if (!hasEnded || more) clock.stop();
  expect(clock.data()).toMatchObject({ endTime, workDuration });
});

test('nothing is worked before the start, and nothing is left when it is cleared', () => {
  const clock = durationModule();
  expect(clock.data()).toMatchObject({ startTime: '2025-05-02 10:00:00', timestamp: 0 });
  clock.start();
  clock.stop();
  expect(clock.data()).toMatchObject({ workDuration: undefined, healthkitData: { duration: 0 } });
  clock.clear();
  expect(clock.data()).toEqual({ healthkitData: { duration: 0 }, timestamp: 0 });
});
