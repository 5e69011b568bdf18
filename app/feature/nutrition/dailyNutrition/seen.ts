import type { DailyNutrition, LoggedMeal, MealFoodEntry, SavedMealListItem } from '@/common/nutrition/types';
import { toChangeable } from '@/feature/nutrition/dailyNutrition/edits';

/* What a removal takes with it. Where that is more by now than its user has seen, it isn't carried out. */

export const toSeenMeal = (meal: LoggedMeal) => {
  const { description, foods } = toChangeable(meal);
  return { description, foods };
};

/** The comments go with their day. Fewer than before are nothing new. */
export const toSeenDay = ({ meals = [], numberOfComments = 0 }: DailyNutrition) => ({
  meals: Object.fromEntries(meals.map((meal) => [meal.mealGuid, toSeenMeal(meal)])),
  comments: Array.from({ length: numberOfComments }, (_, place) => place),
});

/** As it stands in a list. */
export const toSeenTemplate = ({ mealName, caloriesSummary = 0 }: SavedMealListItem) => ({
  mealName,
  calories: Math.round(caloriesSummary),
});

type WithFoods = { foods?: MealFoodEntry[] };
/** Foods that are missing aren't gone. Laid over none, an edit would take those with it that its user has seen. */
export const checkFoods = <Latest extends WithFoods>(latest: Latest, seen?: WithFoods) => {
  if (seen?.foods?.length && !latest.foods) throw new Error('The answer lacks the foods');
  return latest;
};
