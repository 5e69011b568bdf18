import { formatMealFoodToTracking } from '@/common/nutrition/foods';
import type { FoodSelection } from '@/common/nutrition/types';
import { createReducer } from '@/core/store/reducer';
import { deleteCustomMealFoodEntry } from '@/feature/nutrition/mealTracker/actions/food';
import * as actions from '@/feature/nutrition/mealTracker/actions/foodPicker';

const nothingPicked: FoodSelection = formatMealFoodToTracking([]);

const removeFood = (state: FoodSelection, id: number) => {
  delete state.selectedFood[id];
  state.selectedFoodAllIds = state.selectedFoodAllIds.filter((one) => one !== id);
};

/** What is picked in the food picker. */
export const foodTrackingReducer = createReducer(nothingPicked, (on) => {
  on.addCase(actions.addSelectedFood, (state, { payload: { id, food } }) => {
    state.selectedFood[id] = food;
    if (!state.selectedFoodAllIds.includes(id)) state.selectedFoodAllIds.push(id);
  })
    .addCase(actions.removeSelectedFood, (state, { payload }) => removeFood(state, payload.id))
    // No list has it any more, so nobody could take it out of the selection.
    .addCase(deleteCustomMealFoodEntry, (state, { payload }) => removeFood(state, payload.foodId))
    .addCase(actions.clearSelectedFood, (state) => {
      state.selectedFood = {};
      state.selectedFoodAllIds = [];
    })
    .addCase(actions.clearSelectedFoodState, () => nothingPicked)
    .addCase(actions.setInitialSelectedFoods, (_, { payload }) => formatMealFoodToTracking(payload.foods))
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
