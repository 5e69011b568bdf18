import { EMPTY, map, mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { getMealByGuid } from '@/feature/nutrition/dailyNutrition/selectors';
import { setInitialSelectedFoods } from '@/feature/nutrition/mealTracker/actions/foodPicker';
import {
  openMealDescription,
  openMealDetails,
  openMealFoodDetails,
  openMealFullDetails,
} from '@/feature/nutrition/mealTracker/actions/meal';
import { clearMealFoodTrackedState } from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { mealEditEpic } from '@/feature/nutrition/mealTracker/epics/mealEdits';

const openMealDetailsEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openMealDetails),
    map(({ payload }) => navigateTo(RouteNames.MealDetails, { mealData: payload })),
  );

const openMealFullDetailsEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openMealFullDetails),
    mergeMap(({ payload }) => [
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
      return [setInitialSelectedFoods([food]), navigateTo(RouteNames.MealsListFoodDetails, payload)];
    }),
  );

/** Epics for a single meal and its changes. */
export const editMealEpics = combineEpics(
  openMealDetailsEpic,
  openMealFullDetailsEpic,
  openDescriptionEpic,
  openFoodEpic,
  mealEditEpic,
);
