import { forkJoin, map, type Observable } from 'rxjs';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { backTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { findFormScreens } from '@/common/navigation/unsaved';
import type { MealResult } from '@/common/nutrition/mealResults';
import type { AddMealRequest } from '@/common/nutrition/types';
import { endForm } from '@/common/workflow/endForm';
import { getPressedForm } from '@/core/requests/pressedForm';
import type { Action } from '@/core/store/action';
import type { StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { readSeenDays } from '@/feature/nutrition/dailyNutrition/readSeenDays';
import { setMealTrackingDates } from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { leadToPicked } from '@/feature/nutrition/mealTracker/epics/afterLogging';
import { getMealsToTrackActions, toResult } from '@/feature/nutrition/mealTracker/epics/mealBatch';
import { type AddedMeal, sendPhotoTo } from '@/feature/nutrition/mealTracker/mealPhotos';
import { getMealTrackingDates } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';

type Result = MealResult<AddedMeal>;

/**
 * Adds a meal to several days. If some days fail, the form stays open with only these days, so that a new attempt doesn't add
 * the meal twice to the others.
 */
export const addToDays = (
  requests: AddMealRequest[],
  photo: string | undefined,
  { getState }: StoreHandle,
  services: Services,
): Observable<Action> => {
  const { dailyNutritionService } = services;
  const form = getPressedForm();
  /**
   * Whether the form of this meal is still open. If it isn't, the selected days in the store may belong to another meal's form.
   */
  const isOpen = () => {
    const screens = findFormScreens(form ?? '');
    return services.NavigationService.selectors.getSnapshot()?.routes.some(({ key }) => screens.includes(key)) ?? false;
  };
  const findDaysLeft = (results: Result[]) => {
    const isLogged = (day: string) =>
      results.some(({ status, meal }) => status === 'success' && meal.date === getAPIFormattedDate(day));
    // As long as the form is open, uses its selected days instead of those in `requests`, because they may also include days
    // that failed at an earlier attempt.
    const days = isOpen() ? getMealTrackingDates(getState()) : requests.map(({ date }) => date);
    return days.filter((day) => !isLogged(day));
  };
  return forkJoin(
    requests.map((request) =>
      toResult<AddedMeal, Partial<AddedMeal>>(dailyNutritionService.addMeal$(request), request, (added) => added),
    ),
  ).pipe(
    map((results) => ({ results, daysLeft: findDaysLeft(results) })),
    endForm(
      services,
      ({ results, daysLeft }) =>
        getMealsToTrackActions(results, {
          next: (added) => [
            ...sendPhotoTo(added, photo),
            ...added.flatMap(({ userID, date }) => readSeenDays(getState(), userID, [date])),
            ...(daysLeft.length && isOpen() ? [setMealTrackingDates(daysLeft)] : []),
          ],
          whenAllLogged: () => [],
          toConflict: (meals) => ({ type: 'addMealMultiple', meals, photo, form }),
          dayOf: isOpen() ? undefined : ({ date }) => date,
        }),
      {
        isSaved: ({ daysLeft }) => !daysLeft.length,
        lead: () => leadToPicked(getState(), services) ?? [backTo(RouteNames.Main)],
      },
    ),
  );
};
