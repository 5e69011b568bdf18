import { createTimerPush, killTimerPush, populateTimerMenuData } from '@/common/workouts/restTimer';
import { notifications } from '@/platform/notifications/notifications';

jest.mock('@/platform/notifications/notifications', () =>
  jest.requireActual('@/platform/notifications/notifications.web'),
);

test('schedules an alarm for the end of the rest, which can be cancelled', async () => {
  const id = createTimerPush(90);
  const schedule = () => notifications.getScheduled();
  expect(await schedule()).toMatchObject([
    { id, date: expect.closeTo(Date.now() + 90_000, -3), data: { action: 'workoutTimer.open', sound: 'timer.wav' } },
  ]);
  await killTimerPush(id);
  expect(await schedule()).toEqual([]);
});

test('the timer menu lists the recent times first, then the stopwatch and all other times', () => {
  const [recent, stopwatch, others] = populateTimerMenuData([{ key: '75' }]);
  expect([recent, stopwatch]).toEqual([
    [{ text: '1 min 15 sec', value: 75 }],
    [{ text: 'Start stopwatch', value: -1 }],
  ]);
  expect([others.length, others[0].value, others.at(-1)]).toEqual([60, 5, { text: '5 min', value: 300 }]);
});
