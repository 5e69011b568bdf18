import { map, mergeMap, tap } from 'rxjs';
import { getAPIFormattedDate, getFormattedDate } from '@/common/dates/dateHelpers';
import { refreshNutritionDataActions } from '@/common/nutrition/refreshActions';
import { type LoggedMeal, MealTrackingSource } from '@/common/nutrition/types';
import { showInfo } from '@/core/requests/actions';
import { createAddOnce } from '@/core/requests/addOnce';
import { exhaustPer } from '@/core/requests/exhaustRepeats';
import { catchFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { dayKey } from '@/feature/nutrition/dailyNutrition/dayKey';
import { setAteMeal } from '@/feature/nutrition/mealPlanner/actions/plan';

const { error, errorCopy } = strings.dialogs;

/** Logs a planned meal once, however often it is pressed until the server has answered. */
export const saveAteMealEpic: Epic = (actions, { getState }, services) => {
  const { dailyNutritionService, InfoBlock, User } = services;
  const addOnce = createAddOnce(services);
  return actions.pipe(
    ofType(setAteMeal),
    exhaustPer(
      ({ payload: { mealTemplateId, toDate } }) => `${User.id(getState())} ${mealTemplateId} ${toDate}`,
      ({ payload }) => {
        const { toMealTime, toMealType, toDate } = payload;
        const userId = User.id(getState());
        // The time is that of the press, to the second.
        const isSame = ({ mealTime, name }: LoggedMeal) => name === toMealType && !!mealTime?.includes(toMealTime);
        return addOnce<unknown>({
          wish: { ...payload, toMealTime: undefined, userId },
          add$: () =>
            dailyNutritionService.trackMeal$({ userId, ...payload, mealTrackingSource: MealTrackingSource.mealPlan }),
          find$: () =>
            dailyNutritionService
              .get$(userId, getAPIFormattedDate(toDate))
              .pipe(map(({ nutrition }) => nutrition.meals?.find(isSame))),
          isShown: () =>
            getState().dailyNutrition.days[dayKey(userId, getAPIFormattedDate(toDate))]?.meals?.some(isSame) ?? false,
        }).pipe(
          tap(() => InfoBlock.showLoggedMeal(getFormattedDate(toDate).toUpperCase())),
          mergeMap(() => refreshNutritionDataActions),
          catchFailure<Action>(showInfo(error, errorCopy)),
        );
      },
    ),
  );
};
