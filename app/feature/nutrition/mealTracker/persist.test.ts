import { afterRestart } from '@/core/persistence/testing/afterRestart';
import { persist } from '@/feature/nutrition/mealTracker/persist';

test('migrates the oldest stored format to the current one, also if parts are missing', () => {
  const migrate = (stored: object) =>
    [3, 8, 10, 13].reduce<any>((last, version) => persist.migrations?.[version](last), stored);
  const added = {
    discoverMeals: { filters: { sides: [] }, selectedMeals: [] },
    pastMealsTabReducer: { selectedMeals: [] },
    savedMeals: { selectedMeals: [] },
  };
  expect(migrate({})).toEqual(added);
  expect(
    migrate({
      meals: { 1: {} },
      mfpUpsellBanner: {},
      discoverMeals: { filters: { tags: ['vegan'], sides: 'none' }, total: 4 },
      savedMeals: { selectedMeals: { 3: true }, search: 'soup' },
    }),
  ).toEqual({
    ...added,
    discoverMeals: { filters: { tags: ['vegan'], sides: [] }, total: 4, selectedMeals: [] },
    savedMeals: { selectedMeals: [], search: 'soup' },
  });
});

test('a restart keeps only failed photos, the new meal, past days and filters', async () => {
  const slice = {
    mealDetails: { isLoading: true },
    meals: { tempImages: { a: { uri: 'file:///a.jpg' } }, failedMealImages: { a: { mealId: 'a', imageId: 3 } } },
    pastMealsTabReducer: { nutrition: [{ id: 1 }], fetchStatus: 'loading', selectedMeals: [{ id: 'a' }] },
    mealFoodTracking: { selectedFoodAllIds: [7], showCalendar: true, dates: ['2024-05-01'] },
  };
  expect(await afterRestart(persist, slice)).toEqual({
    meals: { failedMealImages: slice.meals.failedMealImages },
    mealFoodTracking: { selectedFoodAllIds: [7], dates: ['2024-05-01'] },
    pastMealsTabReducer: { nutrition: [{ id: 1 }] },
  });
});
