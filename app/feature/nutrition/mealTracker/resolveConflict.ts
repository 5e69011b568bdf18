import * as User from '@/common/user/selectors';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import {
  handleAddMealSourceConflict,
  handleCopyMealSourceConflict,
  handleTrackedMealsSourceConflict,
} from '@/feature/nutrition/mealTracker/actions/conflicts';
import { buildAddRequests, buildCopyRequest, getDaysOf } from '@/feature/nutrition/mealTracker/mealRequests';
import type { PartnerConflictData } from '@/feature/nutrition/mealTracker/types';

/** The days with meals from a connected food diary app. */
export const getConflictDates = (conflict: PartnerConflictData): string[] => {
  switch (conflict.type) {
    case 'addMeal':
      return getDaysOf(conflict.meals);
    case 'addMealMultiple':
      return conflict.meals.map(({ date }) => date);
    case 'copyMeal':
      return [conflict.meals.toDate];
    default:
      return [...new Set(conflict.meals.map(({ toDate }) => toDate))];
  }
};

/** Builds the action that sends the refused meals again and replaces the meals from the food diary app. */
export const resolveConflict = (conflict: PartnerConflictData, state: RootState): Action => {
  switch (conflict.type) {
    case 'addMeal': {
      const { meals } = conflict;
      return handleAddMealSourceConflict({
        meals: buildAddRequests(meals, User.id(state, true)),
        photo: meals.photo,
      });
    }
    case 'addMealMultiple':
      return handleAddMealSourceConflict({ meals: conflict.meals, photo: conflict.photo });
    case 'copyMeal':
      return handleCopyMealSourceConflict({ meals: [buildCopyRequest(conflict.meals, User.id(state))] });
    case 'copyMultipleMeal':
      return handleCopyMealSourceConflict({ meals: conflict.meals });
    case 'trackMeals':
      return handleTrackedMealsSourceConflict({ meals: conflict.meals, origin: conflict.origin });
  }
};
