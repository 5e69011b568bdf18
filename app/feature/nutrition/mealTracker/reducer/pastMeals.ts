/*
 * Holds the past days from which meals can be selected, and separately the meals of a single day.
 * The selection stores only ids and multipliers, so it has to be compared with the days whenever
 * these are replaced. Storing past days leaves their fetch status to a separate action, whereas
 * storing the single day also marks it as loaded.
 */
import { Status } from '@/core/requests/fetchStatus';
import { createReducer } from '@/core/store/reducer';
import * as actions from '@/feature/nutrition/mealTracker/actions/pastMeals';
import { changeMultiplier, toggleMeal } from '@/feature/nutrition/mealTracker/reducer/selectedMeals';
import type { PastMealsState, RecentMealsState } from '@/feature/nutrition/mealTracker/types';

const nothingPast: PastMealsState = { nutrition: [], fetchStatus: Status.Success, selectedMeals: [] };

export const pastMealsTabReducer = createReducer(nothingPast, (on) => {
  on.addCase(actions.storePastMeals, (state, { payload }) => {
    state.nutrition = payload.nutrition;
    // Deselects meals that others have deleted. The list no longer shows them, so the user couldn't deselect them.
    const there = new Set(payload.nutrition.flatMap(({ meals = [] }) => meals.map(({ mealGuid }) => mealGuid)));
    // The guids are strings and a set doesn't convert types, so the id is turned into a string
    // before the lookup.
    state.selectedMeals = state.selectedMeals.filter(({ id }) => there.has(String(id)));
  })
    .addCase(actions.pastMealsFetchStatus, (state, { payload }) => {
      state.fetchStatus = payload.fetchStatus;
    })
    .addCase(actions.setPastSelectedMeals, (state, { payload }) => {
      // Works in both directions: a meal that is already selected gets deselected.
      state.selectedMeals = toggleMeal(state.selectedMeals, payload.id);
    })
    .addCase(actions.setPastSelectedMealMultiplier, (state, { payload: { id, multiplier } }) => {
      state.selectedMeals = changeMultiplier(state.selectedMeals, id, multiplier);
    })
    .addCase(actions.clearPastSelectedMeals, (state) => {
      state.selectedMeals = [];
    });
});

const noDay: RecentMealsState = { allMeals: [], mealsByGuid: {}, mealPhotoId: null, fetchStatus: Status.Success };

export const recentMealsRecipeReducer = createReducer(noDay, (on) => {
  on.addCase(actions.setRecentRecipes, (_, { payload: { nutrition } }) => {
    // Without nutrition data the lists become empty, so the meals of the previously shown day
    // don't remain.
    const meals = nutrition?.meals ?? [];
    return {
      allMeals: meals.map(({ mealGuid }) => mealGuid),
      mealsByGuid: Object.fromEntries(meals.map((meal) => [meal.mealGuid, meal])),
      mealPhotoId: nutrition?.mealPhoto?.id ?? null,
      fetchStatus: Status.Success,
    };
  }).addCase(actions.setRecentRecipesFetchStatus, (state, { payload }) => {
    state.fetchStatus = payload.progressStatus;
  });
});
