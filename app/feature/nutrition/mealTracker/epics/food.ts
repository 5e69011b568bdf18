import { map } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { openCustomFood, openFoodDetails, openScanFoodBarcode } from '@/feature/nutrition/mealTracker/actions/food';
import { customFoodEpics } from '@/feature/nutrition/mealTracker/epics/customFood';
import { foodDetailsEpics } from '@/feature/nutrition/mealTracker/epics/foodDetails';
import { foodListEpics } from '@/feature/nutrition/mealTracker/epics/foodLists';

const openFoodDetailsEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openFoodDetails),
    map(({ payload }) => navigateTo(RouteNames.MealFoodDetails, payload)),
  );

const openScannerEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openScanFoodBarcode),
    map(({ payload }) => navigateTo(RouteNames.ScanBarcode, payload)),
  );

const openCustomFoodEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openCustomFood),
    map(({ payload }) => {
      const { NONE, SLIDE_VERTICAL } = TRANSITION_TYPES;
      const transition = { type: payload.workflowType === 'edit' ? NONE : SLIDE_VERTICAL };
      return navigateTo(RouteNames.CustomFood, { ...payload, transition });
    }),
  );

/** Epics for foods and custom foods. */
export const foodEpics = combineEpics(
  openFoodDetailsEpic,
  openScannerEpic,
  openCustomFoodEpic,
  foodListEpics,
  foodDetailsEpics,
  customFoodEpics,
);
