import { map } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { openComments } from '@/feature/comments/actions';
import { openNutrition, openNutritionScreen, pushOpenNutritionComments } from '@/feature/nutrition/actions';

const openDayEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openNutrition, openNutritionScreen),
    map(({ payload: { openVertical, id, ...day } }) =>
      navigateTo(RouteNames.MealsScreen, {
        ...day,
        // Rows of the calendar carry it as a text.
        id: id === undefined ? undefined : Number(id),
        transition: openVertical ? { type: TRANSITION_TYPES.SLIDE_VERTICAL } : undefined,
      }),
    ),
  );

const openCommentsEpic: Epic = (actions) =>
  actions.pipe(
    ofType(pushOpenNutritionComments),
    map(({ payload: { nutritionId, userId } }) =>
      openComments({ type: 'dailyNutrition', attachTo: nutritionId, attachToUser: userId }),
    ),
  );

/** What was eaten on a day. */
export const dailyNutritionEpic = combineEpics(openDayEpic, openCommentsEpic);
