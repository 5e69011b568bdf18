import { concat, mergeMap, switchMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import type { DailyNutrition } from '@/common/nutrition/types';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { showInfo } from '@/core/requests/actions';
import { inPlaceOf } from '@/core/requests/inPlace';
import { findRecent } from '@/core/requests/recent';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  getNutritionGraphData,
  keepGraphDays,
  nutritionShowActivityIndicator,
  openNutritionGraphScreen,
  updateNutritionDate,
  updateNutritionError,
  updateNutritionList,
} from '@/feature/nutrition/dailyNutrition/actions';
import { graphKey } from '@/feature/nutrition/dailyNutrition/types';

const openGraphEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openNutritionGraphScreen),
    // Clears the stored days, because they may belong to another client.
    mergeMap(({ payload }) => [
      updateNutritionDate('', ''),
      updateNutritionList(),
      navigateTo(RouteNames.NutritionGraph, payload),
    ]),
  );

/** Changes the date range only when its days are loaded, so that the graph never shows days under wrong dates. */
const loadGraphEpic: Epic = (actions, { getState }, { dailyNutritionService, User }) =>
  actions.pipe(
    ofType(getNutritionGraphData),
    switchMap((asked) => {
      const { startDate, endDate } = asked.payload;
      const userID = User.getClientContext(getState());
      const key = graphKey(userID, startDate);
      const known = findRecent(getState().nutritionReducer.recent, key);
      const show = (days: DailyNutrition[]) => [updateNutritionDate(startDate, endDate), updateNutritionList(days)];
      const loaded$ = dailyNutritionService.getList$(userID, startDate, endDate).pipe(
        mergeMap(({ data }): Action[] => [...show(data.nutrition), keepGraphDays(key, data.nutrition)]),
        untilUserSwitched(actions),
        inPlaceOf(asked, known, {
          progress: nutritionShowActivityIndicator,
          fail: () => {
            // Shows a message only if old data stays on screen. Without data, the screen itself shows the error.
            const isKept = getState().nutritionReducer.startDate !== '';
            return [
              updateNutritionError(true),
              ...(isKept ? [showInfo(strings.dialogs.error, strings.dialogs.errorRetrieve)] : []),
            ];
          },
        }),
      );
      return concat(known ? show(known) : [], loaded$);
    }),
  );

/** Opens and loads the graphs of several weeks. */
export const nutritionGraphEpic = combineEpics(
  openGraphEpic,
  loadGraphEpic,
  reloadEpic([RouteNames.NutritionGraph], (opened, { nutritionReducer: shown }) => {
    const { startDate, endDate } = shown.startDate ? shown : opened;
    return shown.inProgress ? [] : getNutritionGraphData(startDate, endDate);
  }),
);
