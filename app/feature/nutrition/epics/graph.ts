import { map } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { openNutritionGraphScreen } from '@/feature/nutrition/actions';

const openGraphEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openNutritionGraphScreen),
    map(({ payload }) => navigateTo(RouteNames.NutritionGraph, payload)),
  );

/** What was eaten over some weeks. */
export const nutritionGraphEpic = combineEpics(openGraphEpic);
