import { type DailyNutrition, NutritionSourceType } from '@/common/nutrition/types';
import type { PastMeal } from '@/feature/nutrition/mealTracker/screens/addMeal/components/mealTile';

/** The meals that were logged in this app, the latest first. */
export const listPastMeals = (days: readonly DailyNutrition[]): PastMeal[] =>
  days
    .flatMap(({ id = 0, date, source, mealPhoto, meals = [] }) =>
      source === NutritionSourceType.quillmoor
        ? meals.map((meal) => ({ ...meal, id, fromDate: date, mealPhotoId: mealPhoto?.id ?? null }))
        : [],
    )
    .reverse();
