import { weakMapMemoize } from 'reselect';
import { type MealName, MealNames } from '@/common/nutrition/types';
import { strings } from '@/core/strings/strings';
import {
  type MealPlanDay,
  type MealPlanMeal,
  type MealPlanSlot,
  mealPlanSlots,
} from '@/feature/nutrition/mealPlanner/types/plan';

const noMeals: MealPlanMeal[] = [];

/** The meals of a planned day in their order: the same list as long as the day is the same. */
export const combineMealPlanDayMeals = weakMapMemoize((day?: MealPlanDay) =>
  day
    ? mealPlanSlots.flatMap((mealType): MealPlanMeal[] => {
        const meal = day[mealType];
        return meal ? [{ ...meal, mealType }] : [];
      })
    : noMeals,
);

/** Under what a planned meal is logged. */
export const getMealTypeName = (meal: MealPlanSlot | MealName): MealName =>
  meal === 'breakfast' || meal === 'lunch' || meal === 'dinner' ? meal : MealNames.snacks;

/** What a planned or a logged meal is called. */
export const getMealTypeString = (meal: MealPlanSlot | MealName) =>
  strings.mealPlannerStrings.mealTypes[getMealTypeName(meal)];
