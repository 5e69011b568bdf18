import { formatMealFoodToTracking } from '@/common/nutrition/foods';
import type { MealFoodEntry } from '@/common/nutrition/types';
import { createReducer } from '@/core/store/reducer';
import { deleteCustomMealFoodEntry } from '@/feature/nutrition/mealTracker/actions/food';
import * as actions from '@/feature/nutrition/mealTracker/actions/foodPicker';
import type { FoodTrackingState } from '@/feature/nutrition/mealTracker/types';

const begin = (foods: MealFoodEntry[], opening: string): FoodTrackingState => {
  const selection = formatMealFoodToTracking(foods);
  return { ...selection, opening, begunWith: selection.selectedFoodAllIds };
};
const nothingPicked = begin([], '');

const removeFood = (state: FoodTrackingState, id: number) => {
  delete state.selectedFood[id];
  state.selectedFoodAllIds = state.selectedFoodAllIds.filter((one) => one !== id);
};

/** The selected foods of the food picker. */
export const foodTrackingReducer = createReducer(nothingPicked, (on) => {
  on.addCase(actions.addSelectedFood, (state, { payload: { id, food } }) => {
    state.selectedFood[id] = food;
    if (!state.selectedFoodAllIds.includes(id)) state.selectedFoodAllIds.push(id);
  })
    .addCase(actions.removeSelectedFood, (state, { payload }) => removeFood(state, payload.id))
    .addCase(actions.replaceSelectedFood, (state, { payload: { before, id, food } }) => {
      const replace = (ids: number[]) => ids.map((one) => (one === before ? id : one));
      delete state.selectedFood[before];
      state.selectedFood[id] = food;
      state.selectedFoodAllIds = replace(state.selectedFoodAllIds);
      state.begunWith = replace(state.begunWith);
      state.foodSelectedServing[id] = food.sampleServing;
      state.foodServingAmountInput[id] = String(food.sampleServing.amount);
    })
    // Deselects a deleted food, because it is no longer in any list where the user could do that. Keeps it if it was already in
    // the meal, because it was eaten.
    .addCase(deleteCustomMealFoodEntry, (state, { payload: { foodId } }) => {
      if (!state.begunWith.includes(foodId)) removeFood(state, foodId);
    })
    .addCase(actions.clearSelectedFood, (state) => {
      state.selectedFood = {};
      state.selectedFoodAllIds = [];
    })
    .addCase(actions.clearSelectedFoodState, () => nothingPicked)
    .addCase(actions.setInitialSelectedFoods, (_, { payload }) => begin(payload.foods, payload.opening))
    .addCase(actions.bringBackSelectedFoods, (_, { payload }) => payload)
    .addCase(actions.setFoodSelectedServing, (state, { payload: { foodId, serving } }) => {
      state.foodSelectedServing[foodId] = serving;
    })
    .addCase(actions.setFoodServingAmountInput, (state, { payload: { foodId, input } }) => {
      state.foodServingAmountInput[foodId] = input;
    })
    .addCase(actions.setInitialFoodServing, (state, { payload: { foodId, serving } }) => {
      state.foodSelectedServing[foodId] = serving;
      state.foodServingAmountInput[foodId] = String(serving.amount);
    });
});
