import type { LoggedMeal, MealFoodEntry } from '@/common/nutrition/types';
import { buildMealSections } from '@/feature/nutrition/mealTracker/screens/day/mealSections';

const eaten = (mealGuid: string, mealTime: string, calories: number): LoggedMeal => ({
  ...{ mealGuid, mealTime, name: 'lunch', hasImage: false },
  foods: [{ name: 'Soup', unit: 'g', amount: 100, calories, proteins: 1, carbs: 2, fat: 3 } as MealFoodEntry],
});

test('sorts meals by the time of day, also if they were logged on a later date', () => {
  const lunch = buildMealSections([
    eaten('second', '2026-12-20 13:00:00', 100),
    eaten('first', '2026-12-24 12:15:00', 50),
    eaten('some time', '', 25),
  ]).find(({ mealName }) => mealName === 'lunch');
  expect(lunch).toMatchObject({ mealIds: ['some time', 'first', 'second'], caloriesSummary: 175, fatSummary: 9 });
});
