import { EMPTY, map, mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { findUnsaved } from '@/common/navigation/unsaved';
import { formatSelectedFoodsById } from '@/common/nutrition/foods';
import { mealFoodToSampleServing } from '@/common/nutrition/servings';
import { updateWorkflowState } from '@/common/workflow/actions';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { getMealByGuid } from '@/feature/nutrition/dailyNutrition/selectors';
import { setInitialFoodServing } from '@/feature/nutrition/mealTracker/actions/foodPicker';
import {
  openMealDescription,
  openMealDetails,
  openMealFoodDetails,
  openMealFullDetails,
} from '@/feature/nutrition/mealTracker/actions/meal';
import { clearMealFoodTrackedState } from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { mealEditEpic } from '@/feature/nutrition/mealTracker/epics/mealEdits';
import { getMealTrackedFoodIds, getMealTrackedFoods } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { NEW_MEAL } from '@/feature/nutrition/mealTracker/types';

const openMealDetailsEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openMealDetails),
    map(({ payload }) => navigateTo(RouteNames.MealDetails, { mealData: payload })),
  );

/** The foods of a meal that is open already are about to give way. They are kept with it. */
const keepFoods = (state: RootState) => {
  const foods = formatSelectedFoodsById(getMealTrackedFoods(state), getMealTrackedFoodIds(state));
  return findUnsaved(NEW_MEAL).map((form) =>
    updateWorkflowState({ ...workflowStateSelectors.state(state, form), foods }, form),
  );
};

const openMealFullDetailsEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(openMealFullDetails),
    mergeMap(({ payload }) => [
      ...keepFoods(getState()),
      clearMealFoodTrackedState(),
      navigateTo(RouteNames.MealFullDetails, { mealData: payload }),
    ]),
  );

const openDescriptionEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openMealDescription),
    map(({ payload }) =>
      navigateTo(RouteNames.MealItemEditDescription, {
        ...payload,
        transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL },
      }),
    ),
  );

const openFoodEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(openMealFoodDetails),
    mergeMap(({ payload }) => {
      const { mealGuid, foodId, index } = payload;
      const { foods = [] } = getMealByGuid(mealGuid)(getState()) ?? {};
      const food = index === undefined ? foods.find((one) => one.foodId === foodId) : foods[index];
      if (!food) return EMPTY;
      return [
        setInitialFoodServing(foodId, mealFoodToSampleServing(food)),
        navigateTo(RouteNames.MealsListFoodDetails, payload),
      ];
    }),
  );

/** One meal and its changes. */
export const editMealEpics = combineEpics(
  openMealDetailsEpic,
  openMealFullDetailsEpic,
  openDescriptionEpic,
  openFoodEpic,
  mealEditEpic,
);
