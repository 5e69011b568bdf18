import type { MealToCopy, MealToTrack } from '@/common/nutrition/types';
import { createAction } from '@/core/store/action';
import type { CopyMeal, NutritionTrackingSettings, TabOrigin } from '@/feature/nutrition/mealTracker/types';

/* What is done with the meals of whole days. */

/** Copies one meal or a whole day. */
export const copyMeal = createAction<CopyMeal>('COPY_MEAL');
/** Logs meals of past days again, each on each of these days. `viewedDate` is the day that lies below. */
export const copyMultipleMeals = createAction(
  'COPY_MULTIPLE_MEALS',
  (mealsToTrack: MealToCopy[], dates: string[], viewedDate?: string) => ({
    payload: { mealsToTrack, dates, viewedDate },
  }),
);
/** Logs saved meals and recipes, each on each of these days. */
export const trackMeals = createAction<{
  mealsToTrack: MealToTrack[];
  dates: string[];
  origin: TabOrigin;
  viewedDate?: string;
}>('TRACK_MEALS');

/** `id` is that of the day. */
export const deleteMeal = createAction<{ id: number; mealGuid: string; date: string }>('DELETE_MEAL');
export const deleteDailyNutrition = createAction('DELETE_DAILY_NUTRITION', (id: number, date: string) => ({
  payload: { id, date },
}));

/** Shows the photos of a day, beginning with that of this meal. */
export const openMealsListItemPhoto = createAction('OPEN_MEALS_LIST_ITEM_PHOTO', (mealGuid: string, date: string) => ({
  payload: { mealGuid, date },
}));
/** Reads a day again after one of its meals was changed. */
export const refreshMealDetailsScreenData = createAction(
  'REFRESH_MEAL_DETAILS_SCREEN_DATA',
  (dailyNutritionId: number) => ({ payload: { dailyNutritionId } }),
);

/** Says where a client's meals are logged, and how. */
export const setMealTrackingSettings = createAction(
  'SET_MEAL_TRACKING_SETTINGS',
  (userId: number, nutritionTracking: NutritionTrackingSettings) => ({ payload: { userId, nutritionTracking } }),
);
