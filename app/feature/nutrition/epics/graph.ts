import { map, mergeMap, switchMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { whileInView } from '@/common/user/whileInView';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  getNutritionGraphData,
  nutritionShowActivityIndicator,
  openNutritionGraphScreen,
  updateNutritionDate,
  updateNutritionError,
  updateNutritionList,
} from '@/feature/nutrition/actions';

const openGraphEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openNutritionGraphScreen),
    map(({ payload }) => navigateTo(RouteNames.NutritionGraph, payload)),
  );

/** The window changes when its days are there, so that no days stand under the dates of others. */
const loadGraphEpic: Epic = (actions, { getState }, { dailyNutritionService, User }) =>
  actions.pipe(
    ofType(getNutritionGraphData),
    switchMap(({ payload: { startDate, endDate } }) =>
      dailyNutritionService.getList$(User.getClientContext(getState()), startDate, endDate).pipe(
        mergeMap(({ data }): Action[] => [
          updateNutritionDate(startDate, endDate),
          updateNutritionList(data.nutrition),
        ]),
        catchFailure<Action>(updateNutritionError(true)),
        startWithEndWith(nutritionShowActivityIndicator(true), nutritionShowActivityIndicator(false)),
        whileInView(actions),
      ),
    ),
  );

/** What was eaten over some weeks. */
export const nutritionGraphEpic = combineEpics(openGraphEpic, loadGraphEpic);
