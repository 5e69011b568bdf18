/*
 * Checks that the one-line summary follows the activity: the same stat gives kilometres and a
 * speed for running, but metres and no speed for rowing.
 */
import { CardioTypes } from '@/common/workouts/cardioActivities';
import { cardioStatText } from '@/common/workouts/cardioStatTexts';

test('shows an activity in one line, and rowing without a speed', () => {
  const stat = { id: 1, setID: 1, distance: 2, time: 600, speed: 12.5 };
  const units = { unitDistance: 'km' } as const;
  expect(cardioStatText(CardioTypes.running)(stat, units)).toBe('2 km, 10:00, 12.5 km/h');
  expect(cardioStatText(CardioTypes.rowing)(stat, units)).toBe('2000 m, 10:00');
});
