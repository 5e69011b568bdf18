import { createReducer } from '@/core/store/reducer';
import { fetchMealPlanDays, forgetMealPlan, setMealPlanMeal } from '@/feature/nutrition/mealPlanner/actions/plan';
import type { MealPlanDaysState } from '@/feature/nutrition/mealPlanner/types/plan';

export const mealPlanDaysReducer = createReducer<MealPlanDaysState>({ mealsByUser: {} }, (on) => {
  on.addCase(fetchMealPlanDays, ({ mealsByUser }, { payload: { data = [], userId } }) => {
    mealsByUser[userId] = {
      byDays: Object.fromEntries(data.map((day) => [day.day, day])),
      allDays: data.map(({ day }) => day),
    };
  })
    .addCase(forgetMealPlan, ({ mealsByUser }, { payload }) => {
      delete mealsByUser[payload.userId];
    })
    .addCase(setMealPlanMeal, ({ mealsByUser }, { payload }) => {
      const { userId, day, mealType, swappingMeal, multiplier, newCaloriesSummary } = payload;
      const planned = mealsByUser[userId]?.byDays[day];
      if (!planned) return;
      planned[mealType] = { ...swappingMeal, multiplier };
      if (newCaloriesSummary) planned.caloriesSummary = newCaloriesSummary;
    });
});
