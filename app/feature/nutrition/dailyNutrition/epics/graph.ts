import { mergeMap, switchMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { loadOpenAnew } from '@/common/navigation/loadOpenAnew';
import { RouteNames } from '@/common/navigation/routeNames';
import { whileInView } from '@/common/user/whileInView';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, startWithEndWith } from '@/core/requests/helpers';
import { isInPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  getNutritionGraphData,
  nutritionShowActivityIndicator,
  openNutritionGraphScreen,
  updateNutritionDate,
  updateNutritionError,
  updateNutritionList,
} from '@/feature/nutrition/dailyNutrition/actions';

const openGraphEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openNutritionGraphScreen),
    // The days of before may be another client's.
    mergeMap(({ payload }) => [
      updateNutritionDate('', ''),
      updateNutritionList(),
      navigateTo(RouteNames.NutritionGraph, payload),
    ]),
  );

/** The window changes when its days are there, so that no days stand under the dates of others. */
const loadGraphEpic: Epic = (actions, { getState }, { dailyNutritionService, User }) =>
  actions.pipe(
    ofType(getNutritionGraphData),
    switchMap((asked) => {
      const { startDate, endDate } = asked.payload;
      return dailyNutritionService.getList$(User.getClientContext(getState()), startDate, endDate).pipe(
        mergeMap(({ data }): Action[] => [
          updateNutritionDate(startDate, endDate),
          updateNutritionList(data.nutrition),
        ]),
        answerFailure((): Action[] => {
          // Without any days the screen itself tells of it.
          const isKept = getState().nutritionReducer.startDate !== '';
          return [
            updateNutritionError(true),
            ...(isKept && !isInPlace(asked) ? [showInfo(strings.dialogs.error, strings.dialogs.errorRetrieve)] : []),
          ];
        }),
        startWithEndWith(nutritionShowActivityIndicator(true), nutritionShowActivityIndicator(false)),
        whileInView(actions),
      );
    }),
  );

/** What was eaten over some weeks. */
export const nutritionGraphEpic = combineEpics(
  openGraphEpic,
  loadGraphEpic,
  loadOpenAnew([RouteNames.NutritionGraph], (opened, { nutritionReducer: shown }) => {
    const { startDate, endDate } = shown.startDate ? shown : opened;
    return shown.inProgress ? [] : getNutritionGraphData(startDate, endDate);
  }),
);
