import type { DailyNutrition, LoggedMeal, MealFoodEntry, SavedMealListItem } from '@/common/nutrition/types';
import { toChangeable } from '@/feature/nutrition/dailyNutrition/edits';

/* The content that a deletion removes. If the server's record has more than the user has seen, the deletion is stopped. */

export const toSeenMeal = (meal: LoggedMeal) => {
  const { description, foods } = toChangeable(meal);
  return { description, foods };
};

/**
 * The meals and comments that the user has seen before deleting a day. Comments are only counted: a new comment stops the
 * deletion, but a deleted one doesn't.
 */
export const toSeenDay = ({ meals = [], numberOfComments = 0 }: DailyNutrition) => ({
  meals: Object.fromEntries(meals.map((meal) => [meal.mealGuid, toSeenMeal(meal)])),
  comments: Array.from({ length: numberOfComments }, (_, place) => place),
});

/** The fields of a recipe or favourite that a list shows. The user has seen only these before a deletion. */
export const toSeenTemplate = ({ mealName, caloriesSummary = 0 }: SavedMealListItem) => ({
  mealName,
  calories: Math.round(caloriesSummary),
});

type WithFoods = { foods?: MealFoodEntry[] };
/** Throws if the response lacks the foods. Merging an edit into a record without foods would delete all of them. */
export const checkFoods = <Latest extends WithFoods>(latest: Latest, seen?: WithFoods) => {
  if (seen?.foods?.length && !latest.foods) throw new Error('The answer lacks the foods');
  return latest;
};
