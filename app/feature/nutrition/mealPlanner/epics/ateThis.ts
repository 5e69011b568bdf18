import { mergeMap, tap } from 'rxjs';
import { getAPIFormattedDate, getFormattedDate } from '@/common/dates/dateHelpers';
import { refreshNutritionDataActions } from '@/common/nutrition/refreshActions';
import { MealTrackingSource } from '@/common/nutrition/types';
import { showInfo } from '@/core/requests/actions';
import { catchFailure, ifConnected } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { readSeenDays } from '@/feature/nutrition/dailyNutrition/readSeenDays';
import { getShownMeals } from '@/feature/nutrition/dailyNutrition/selectors';
import { setAteMeal } from '@/feature/nutrition/mealPlanner/actions/plan';

const { error, errorCopy } = strings.dialogs;

/** Logs a planned meal. If the user presses the button again before the server has responded, the meal isn't logged twice. */
export const saveAteMealEpic: Epic = (actions, { getState }, { dailyNutritionService, InfoBlock, User }) =>
  actions.pipe(
    ofType(setAteMeal),
    mergeMap(({ payload }) => {
      const { toDate } = payload;
      const userId = User.id(getState());
      const getShown = () => getShownMeals(userId, getAPIFormattedDate(toDate), getState());
      const meal = { userId, ...payload, mealTrackingSource: MealTrackingSource.mealPlan };
      return dailyNutritionService.trackMeal$(meal, getShown).pipe(
        tap(() => InfoBlock.showLoggedMeal(getFormattedDate(toDate).toUpperCase())),
        mergeMap(() => [
          ...refreshNutritionDataActions,
          ...readSeenDays(getState(), userId, [getAPIFormattedDate(toDate)]),
        ]),
        catchFailure<Action>(showInfo(error, errorCopy)),
        ifConnected,
      );
    }),
  );
