import { createTimerPush, killTimerPush, populateTimerMenuData } from '@/common/workouts/restTimer';
import { notifications } from '@/platform/notifications/notifications';

jest.mock('@/platform/notifications/notifications', () =>
  jest.requireActual('@/platform/notifications/notifications.web'),
);

test('the phone is to ring when the rest is over, unless it is called off', async () => {
  const id = createTimerPush(90);
  const schedule = () => notifications.getScheduled();
  expect(await schedule()).toMatchObject([
    { id, date: expect.closeTo(Date.now() + 90_000, -3), data: { action: 'workoutTimer.open', sound: 'timer.wav' } },
  ]);
  await killTimerPush(id);
  expect(await schedule()).toEqual([]);
});

test('the last times come first in the menu, then the stopwatch and all others', () => {
  const [recent, stopwatch, others] = populateTimerMenuData([{ key: '75' }]);
  expect([recent, stopwatch]).toEqual([
    [{ text: '1 min 15 sec', value: 75 }],
    [{ text: 'Start stopwatch', value: -1 }],
  ]);
  expect([others.length, others[0].value, others.at(-1)]).toEqual([60, 5, { text: '5 min', value: 300 }]);
});
