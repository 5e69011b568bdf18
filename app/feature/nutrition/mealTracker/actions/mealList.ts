import type { MealToCopy, MealToTrack } from '@/common/nutrition/types';
import { createAction } from '@/core/store/action';
import type { CopyMeal, NutritionTrackingSettings, TabOrigin } from '@/feature/nutrition/mealTracker/types';

/* Actions for lists of meals. */

/** Copies one meal or a whole day. */
export const copyMeal = createAction<CopyMeal>('COPY_MEAL');
/** Logs meals of past days again on all `dates`. `viewedDate` is the day that is open on the screen behind. */
export const copyMultipleMeals = createAction(
  'COPY_MULTIPLE_MEALS',
  (mealsToTrack: MealToCopy[], dates: string[], viewedDate?: string) => ({
    payload: { mealsToTrack, dates, viewedDate },
  }),
);
/** Logs saved meals and recipes on all `dates`. */
export const trackMeals = createAction<{
  mealsToTrack: MealToTrack[];
  dates: string[];
  origin: TabOrigin;
  viewedDate?: string;
}>('TRACK_MEALS');

/** `id` is the id of the day. */
export const deleteMeal = createAction<{ id: number; mealGuid: string; date: string }>('DELETE_MEAL');
export const deleteDailyNutrition = createAction('DELETE_DAILY_NUTRITION', (id: number, date: string) => ({
  payload: { id, date },
}));

/** Opens the photos of a day, starting with the photo of this meal. */
export const openMealsListItemPhoto = createAction('OPEN_MEALS_LIST_ITEM_PHOTO', (mealGuid: string, date: string) => ({
  payload: { mealGuid, date },
}));
/** Loads the day again after a change to one of its meals. */
export const refreshMealDetailsScreenData = createAction(
  'REFRESH_MEAL_DETAILS_SCREEN_DATA',
  (dailyNutritionId: number) => ({ payload: { dailyNutritionId } }),
);

/** Saves how and in which app a client's meals are tracked. */
export const setMealTrackingSettings = createAction(
  'SET_MEAL_TRACKING_SETTINGS',
  (userId: number, nutritionTracking: NutritionTrackingSettings) => ({ payload: { userId, nutritionTracking } }),
);
