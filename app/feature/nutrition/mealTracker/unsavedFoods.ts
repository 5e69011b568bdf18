import isEqual from 'fast-deep-equal';
import { asPicked } from '@/common/nutrition/foods';
import type { MealFoodEntry } from '@/common/nutrition/types';
import { finishSpecificWorkflow, updateWorkflowState } from '@/common/workflow/actions';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import type { Edit } from '@/core/server/types';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import { setInitialSelectedFoods } from '@/feature/nutrition/mealTracker/actions/foodPicker';
import type { DescribedMeal } from '@/feature/nutrition/mealTracker/writtenDescriptions';

type FoodEdit = Edit<MealFoodEntry[]>;

const keyOf = (meal: DescribedMeal) => `unsavedFoods_${meal}`;
const read = (state: RootState, meal: DescribedMeal): FoodEdit[] =>
  workflowStateSelectors.state(state, keyOf(meal)) ?? [];

/**
 * Keeps foods from the picker that couldn't be saved, until the picker is opened again for this meal. Stores a list, because
 * several requests can fail one after the other.
 */
export const keepUnsavedFoods = (state: RootState, meal: DescribedMeal, edit: FoodEdit) =>
  updateWorkflowState([...read(state, meal), edit], keyOf(meal));

/**
 * Repeats an edit that couldn't be saved. If the foods have been changed since, only adds the new ones: the edit would undo the
 * later changes.
 */
const repeat = (foods: MealFoodEntry[], { seen, edited }: FoodEdit) => {
  if (isEqual(asPicked(foods), asPicked(seen))) return edited;
  const known = [...foods, ...seen].map(({ foodId }) => foodId);
  return [...foods, ...edited.filter(({ foodId }) => !known.includes(foodId))];
};

/** Selects the meal's foods when the picker opens, and those that couldn't be saved, so that the user can try again. */
export const selectFoodsOf = (state: RootState, meal: DescribedMeal, foods: MealFoodEntry[]): Action[] => [
  setInitialSelectedFoods(read(state, meal).reduce(repeat, foods)),
  finishSpecificWorkflow(keyOf(meal)),
];
