/*
 * Checks the path of cardio values in both directions: recorded numbers to the titles and texts of
 * the rows, and typed texts to the numbers that are sent.
 */
import { CardioTypes } from '@/common/workouts/cardioActivities';
import { convertTimeForRequest, prepareDataForRequest } from '@/common/workouts/cardioInputs';
import { buildStatRows } from '@/common/workouts/cardioStatRows';
import type { CardioStats } from '@/feature/training/cardio/types';

const { rowing, running, stair, swimming, yoga } = CardioTypes;

// The first average speed is 3600 / 1098 = 3.278…, cut to 3.27 and not rounded to 3.28. Rowing 2
// km in 480 s takes 240 s per km, so 2:00 per 500 m. Calories of 350.6 are rounded to 351 alone,
// but cut to 350 beside active calories.
test.each<[number, 'km' | 'miles', CardioStats, string]>([
  [running, 'km', { time: 1098, distance: 1 }, 'Time 18:18, Distance 1 km, Avg pace 18:18 /km, Avg speed 3.27 km/h'],
  [running, 'miles', { time: 3600, distance: 1 }, 'Time 1:00:00, Distance 1 mi, Avg pace - /mi, Avg speed 1 mi/h'],
  [rowing, 'km', { time: 480, distance: 2 }, 'Time 8:00, Distance 2000 m, Avg pace 2:00 /500 m'],
  [swimming, 'miles', { distance: 1 }, 'Distance 1609 m'],
  [running, 'km', { speed: 12.5, level: 3 }, 'Max speed 12.5 km/h, Incline 3'],
  [stair, 'km', { calories: 350.6 }, 'Calories 351'],
  [yoga, 'km', { calories: 350.6, activeCalories: 200.9 }, 'Total calories 350, Active calories 200'],
  [yoga, 'km', { avgHeartRate: 121.4, distance: 0 }, 'Avg heart rate 121 bpm'],
])('for activity %i in %s, %j is shown as "%s"', (exerciseID, unitDistance, stats, expected) => {
  const rows = buildStatRows({ ...stats, exerciseID }, { unitDistance, unitWeight: 'kg' });
  expect(rows.map(({ title, value }) => `${title} ${value}`).join(', ')).toBe(expected);
});

test("converts entered texts to numbers: an empty field deletes its value, and a missing one doesn't", () => {
  // "." has no digits and counts as empty, while 0 is a value and stays.
  expect(prepareDataForRequest({ distance: '5.5', level: '', speed: '.', calories: 0, time: 60 })).toEqual({
    distance: 5.5,
    level: null,
    speed: null,
    calories: 0,
    time: 60,
  });
  // 3600 + 90 × 60 + 0 = 9000, so minutes above 59 count in full and an empty field adds nothing.
  expect(convertTimeForRequest('1', '90', '')).toBe(9000);
});
