import { forkJoin, mergeMap, switchMap } from 'rxjs';
import type { NutritionTargets } from '@/common/nutrition/types';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import { type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import {
  dashboardGoal,
  dashboardNutrition,
  dashboardNutritionProgress,
  getDailyNutritionData,
  refreshDailyNutritionDown,
  refreshDailyNutritionUp,
} from '@/feature/progress/progressTiles/actions';
import { getDateRange } from '@/feature/schedule/calendar/range';

/**
 * Returns the range of days that the home can show: the days of the calendar, or the initial days until the calendar
 * has loaded.
 */
const getShownDays = ({ calendar }: RootState) => {
  const { startDate, endDate } = getDateRange();
  const dates = [startDate, endDate, calendar.startDate, calendar.endDate].filter(Boolean).sort();
  return { first: dates[0], last: dates[dates.length - 1] };
};

export const dashboardNutritionEpic: Epic = (actions, { getState }, { dailyNutritionService, goalService, User }) =>
  actions.pipe(
    ofType(getDailyNutritionData, refreshDailyNutritionUp, refreshDailyNutritionDown),
    switchMap(() => {
      const state = getState();
      const userID = User.id(state);
      const { first, last } = getShownDays(state);
      return forkJoin([dailyNutritionService.getList$(userID, first, last), goalService.getNutrition$(userID)]).pipe(
        mergeMap(([{ data: days }, { data: goal }]) => [
          dashboardNutrition(days.nutrition),
          dashboardGoal(goal?.id ? (goal as NutritionTargets) : null),
        ]),
        catchFailure(),
        startWithEndWith(dashboardNutritionProgress(true), dashboardNutritionProgress(false)),
        untilUserSwitched(actions),
      );
    }),
  );
