import { CardioTypes } from '@/common/workouts/cardioActivities';
import { getCardioType, getExternalActivityTypeName } from '@/feature/progress/healthSync/epics/healthKit/activities';
import { composeWorkoutQueueItem, toItems } from '@/feature/progress/healthSync/epics/healthKit/items';
import type { HealthKitWorkout } from '@/platform/health/types';

const workout: HealthKitWorkout = {
  uuid: 'a',
  activityType: 35,
  startDate: '2026-05-20T10:00:00Z',
  endDate: '2026-05-20T10:30:00Z',
  duration: 1800,
  distance: 5000,
  calories: 500,
  sourceIdentifier: 'com.example.watch',
};

test.each([
  [300, 100, 400],
  [300, 0, undefined],
  [undefined, undefined, 500],
])('%s active and %s resting calories are %s in total', (activeCalories, basalCalories, calories) => {
  const { data } = composeWorkoutQueueItem({ ...workout, activeCalories, basalCalories }, 7);
  expect(data.params).toMatchObject({ exerciseID: CardioTypes.rowing, distance: 5, unitDistance: 'km' });
  expect(data.params).toHaveProperty('calories', calories);
});

test('distances are in the user’s unit, body fat is in percent, and every activity has a name', () => {
  const { data } = composeWorkoutQueueItem(workout, 7, 'miles');
  expect((data.params as { distance: number }).distance).toBeCloseTo(3.107, 3);
  const [fat] = toItems.bodyFat([{ date: '2026-05-20 07:00:00', quantity: 0.18336 }], 7);
  expect(fat.data.params).toMatchObject({ date: '2026-05-20', data: { bodyFat: 18.34 } });
  expect([50, 8, 4711].map((type) => [getExternalActivityTypeName(type), getCardioType(type)])).toEqual([
    ['traditionalStrengthTraining', CardioTypes.strengthTraining],
    ['boxing', CardioTypes.martialArts],
    ['other', CardioTypes.general],
  ]);
});
