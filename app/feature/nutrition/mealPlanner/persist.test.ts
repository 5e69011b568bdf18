import { afterRestart } from '@/core/persistence/testing/afterRestart';
import { persist } from '@/feature/nutrition/mealPlanner/persist';

test("a restart ends a swap, but keeps the user's settings for the next one", async () => {
  const choices = { filter: { tags: ['vegan'] }, showOnlyMealsFitGoal: false, sendSwapNotifications: true };
  const swap = { mealToSwap: { dayId: 1 }, data: [{ mealTemplateId: 4 }], progressStatus: 'loading' };
  expect(await afterRestart(persist, { swapMeal: { ...choices, ...swap, swapInProgress: true } })).toEqual({
    swapMeal: choices,
  });
});
