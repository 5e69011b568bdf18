import { map, mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { openMealDescription, openMealDetails, openMealFullDetails } from '@/feature/mealTracker/actions/meal';
import { clearMealFoodTrackedState } from '@/feature/mealTracker/actions/mealFoodTracking';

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

/** One meal and its changes. */
export const editMealEpics = combineEpics(openMealDetailsEpic, openMealFullDetailsEpic, openDescriptionEpic);
