import { map } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { type Epic, ofType } from '@/core/store/epics';
import { openNutritionGraphScreen } from '@/feature/nutrition/actions';

export const openNutritionGraphEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openNutritionGraphScreen),
    map(({ payload }) => navigateTo(RouteNames.NutritionGraph, payload)),
  );
