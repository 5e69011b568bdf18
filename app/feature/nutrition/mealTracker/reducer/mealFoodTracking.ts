/*
 * Keeps the meal that is being put together until it is logged or saved. Each food is stored by id
 * in `selectedFood`, its place in `selectedFoodAllIds` and the typed amount in
 * `foodServingAmountInput`, so cases that add or remove foods have to keep these three in step.
 * The cases for dates, meal type and repeat options merge their payload into the state and leave
 * the foods alone.
 */
import { formatMealFoodToTracking } from '@/common/nutrition/foods';
import { MealNames } from '@/common/nutrition/types';
import { createReducer } from '@/core/store/reducer';
import * as actions from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import type { MealFoodTrackingState } from '@/feature/nutrition/mealTracker/types';
import { defaultDatePicker } from '@/ui/pickers/repeat/DatePickerContext';

/**
 * The fields that are emptied together. `clearMealFoodTrackedState` spreads its payload after
 * them, so a caller can set other fields in the same step.
 */
const noFoods = { foodServingAmountInput: {}, selectedFood: {}, selectedFoodAllIds: [] };

const initialState: MealFoodTrackingState = {
  ...noFoods,
  opening: '',
  dates: [],
  repeatOptions: defaultDatePicker.options,
  mealType: MealNames.snacks,
  showCalendar: false,
};

/** The foods, dates and type of the new meal or recipe. */
export const mealFoodTrackingReducer = createReducer(initialState, (on) => {
  on.addCase(actions.addMealTrackedFood, (state, { payload: { id, food } }) => {
    state.selectedFood[id] = food;
    // Adding a food again replaces its data but keeps its place in the order.
    if (!state.selectedFoodAllIds.includes(id)) state.selectedFoodAllIds.push(id);
  })
    .addCase(actions.addMultipleMealTrackedFoods, (state, { payload: { foods, allIds } }) => ({
      ...state,
      selectedFood: foods,
      selectedFoodAllIds: [...new Set(allIds)],
      foodServingAmountInput: {},
    }))
    .addCase(actions.setInitialMealTrackingSelected, (state, { payload }) => {
      // Takes `foodSelectedServing` out of the result, so that it doesn't end up in this state.
      const { foodSelectedServing, ...foods } = formatMealFoodToTracking(payload.foods);
      return { ...state, ...foods, opening: payload.opening };
    })
    .addCase(actions.removeMealTrackedFood, (state, { payload: { id } }) => {
      delete state.selectedFood[id];
      // Otherwise the old input would come back when the same food is added again.
      delete state.foodServingAmountInput[id];
      state.selectedFoodAllIds = state.selectedFoodAllIds.filter((one) => one !== id);
    })
    .addCase(actions.clearMealFoodTrackedState, (state, { payload }) => ({ ...state, ...noFoods, ...payload }))
    .addCase(actions.setMealFoodServingAmountInput, (state, { payload: { foodId, input } }) => {
      state.foodServingAmountInput[foodId] = input;
    })
    .addCase(actions.setMealFoodSelectedServing, (state, { payload: { foodId, serving } }) => {
      const food = state.selectedFood[foodId];
      // A serving for a food that isn't selected is ignored, because there is no entry to change.
      if (food) food.sampleServing = serving;
    })
    .addCase(actions.setMealTrackingDates, (state, { payload }) => ({ ...state, ...payload }))
    .addCase(actions.setMealTrackingMealType, (state, { payload }) => ({ ...state, ...payload }))
    .addCase(actions.setMealTrackingRepeatOptions, (state, { payload }) => ({ ...state, ...payload }))
    .addCase(actions.clearMealTrackingRepeatOptions, (state) => {
      state.repeatOptions = defaultDatePicker.options;
    })
    .addCase(actions.setShowCalendar, (state, { payload }) => {
      state.showCalendar = payload.isVisible;
    });
});
