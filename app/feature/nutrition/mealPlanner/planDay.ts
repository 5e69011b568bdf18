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

/** The meals of a planned day in order. Returns the same array for the same day, so that components don't render again. */
export const combineMealPlanDayMeals = weakMapMemoize((day?: MealPlanDay) =>
  day
    ? mealPlanSlots.flatMap((mealType): MealPlanMeal[] => {
        const meal = day[mealType];
        return meal ? [{ ...meal, mealType }] : [];
      })
    : noMeals,
);

/** The meal type under which a planned meal is logged. */
export const getMealTypeName = (meal: MealPlanSlot | MealName): MealName =>
  meal === 'breakfast' || meal === 'lunch' || meal === 'dinner' ? meal : MealNames.snacks;

/** The displayed name of a planned or logged meal type. */
export const getMealTypeString = (meal: MealPlanSlot | MealName) =>
  strings.mealPlannerStrings.mealTypes[getMealTypeName(meal)];
