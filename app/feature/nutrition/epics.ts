import { map } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { openComments } from '@/feature/comments/actions';
import { openNutritionGraphScreen, pushOpenNutritionComments } from '@/feature/nutrition/actions';

const openGraphEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openNutritionGraphScreen),
    map(({ payload }) => navigateTo(RouteNames.NutritionGraph, payload)),
  );

const openCommentsEpic: Epic = (actions) =>
  actions.pipe(
    ofType(pushOpenNutritionComments),
    map(({ payload: { nutritionId, userId } }) =>
      openComments({ type: 'dailyNutrition', attachTo: nutritionId, attachToUser: userId }),
    ),
  );

export const openNutritionGraphEpic = combineEpics(openGraphEpic, openCommentsEpic);
