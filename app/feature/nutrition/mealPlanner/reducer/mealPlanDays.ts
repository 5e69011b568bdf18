import { createReducer } from '@/core/store/reducer';
import { fetchMealPlanDays, forgetMealPlan, setMealPlanMeal } from '@/feature/nutrition/mealPlanner/actions/plan';
import type { MealPlanDaysState } from '@/feature/nutrition/mealPlanner/types/plan';

/**
 * The number of clients whose planned days are kept. The days of one plan take some 30 KB, and a trainer looks at hundreds of
 * clients.
 */
const KEPT_USERS = 20;

export const mealPlanDaysReducer = createReducer<MealPlanDaysState>({ mealsByUser: {} }, (on) => {
  on.addCase(fetchMealPlanDays, (state, { payload: { data = [], userId } }) => {
    const { mealsByUser, lastUsers = Object.keys(mealsByUser).map(Number) } = state;
    mealsByUser[userId] = {
      byDays: Object.fromEntries(data.map((day) => [day.day, day])),
      allDays: data.map(({ day }) => day),
    };
    const users = [userId, ...lastUsers.filter((id) => id !== userId)];
    for (const id of users.slice(KEPT_USERS)) delete mealsByUser[id];
    state.lastUsers = users.slice(0, KEPT_USERS);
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
