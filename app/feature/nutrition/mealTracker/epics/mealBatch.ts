import { catchError, concat, map, type Observable, of, throwError } from 'rxjs';
import { formatDate } from '@/common/dates/dayTitles';
import { formatTrackMealResponseError, getTrackedMealsByStatus, type MealResult } from '@/common/nutrition/mealResults';
import { refreshNutritionDataActions } from '@/common/nutrition/refreshActions';
import { showInfo } from '@/core/requests/actions';
import { catchFailure, getErrorResponseData, isNotThere } from '@/core/requests/helpers';
import { isMaybeApplied, NotThere, nameLeftForm, Superseded } from '@/core/server/failures';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { showPartnerConflictAlert } from '@/feature/nutrition/mealTracker/actions/conflicts';
import type { PartnerConflictData } from '@/feature/nutrition/mealTracker/types';

/**
 * Whether the meal to copy no longer exists, because another phone has deleted it. If it was the day's only meal, the server
 * reports a day without meals instead.
 */
const isGone = (failure: unknown) =>
  isNotThere(failure) || getErrorResponseData(failure)?.code === RefusalCode.dayHasNoMeals;

/** Sends one of several meals. Turns a failure into a result, so that the requests for the other meals continue. */
export const toResult = <Meal extends object, Answer>(
  sent$: Observable<Answer>,
  meal: Meal,
  read: (answer: Answer) => Partial<Meal> = () => ({}),
): Observable<MealResult<Meal>> =>
  sent$.pipe(
    map((answer): MealResult<Meal> => ({ status: 'success', meal: { ...meal, ...read(answer) } })),
    catchError((failure) =>
      of(formatTrackMealResponseError(isGone(failure) ? new NotThere('The meal is gone') : failure, meal)),
    ),
  );

export type Outcome<Meal> = {
  /** Returns the actions that follow when all requests have ended, even if some meals couldn't be logged. */
  next?: (logged: Meal[]) => Action[];
  /** Returns the actions that follow if all meals were logged. */
  whenAllLogged: (logged: Meal[]) => Action[];
  /** Returns the data for the question whether to replace meals from a connected food diary app. */
  toConflict: (refused: Meal[], hasSuccessMeals: boolean) => PartnerConflictData;
  /** Returns the day of a failed meal, to name it in the message. Needed if the user has left the form that shows the days. */
  dayOf?: (meal: Meal) => string;
};

/** Returns the actions that follow when the requests for all meals have ended. */
export const getMealsToTrackActions = <Meal>(
  results: readonly MealResult<Meal>[],
  { next = () => [], whenAllLogged, toConflict, dayOf }: Outcome<Meal>,
): Observable<Action> => {
  const { successMeals, hasOnlySuccessMeals, hasSuccessMeals, hasSourceConflicts, sourceConflicts, errorMeals } =
    getTrackedMealsByStatus(results);
  const failures = results.flatMap(({ status, failure }) =>
    status === 'error' && !(failure instanceof Superseded) ? [failure] : [],
  );
  // Meals may fail for different reasons, but only one message is shown. A missing response comes first, because that meal may
  // have been logged. "The meal was deleted" comes last, because it isn't true for the other meals.
  const failure = failures.find(isMaybeApplied) ?? failures.find((one) => !(one instanceof NotThere)) ?? failures[0];
  const days = dayOf && [...new Set(errorMeals.map(dayOf))].map((day) => formatDate(day)).join(', ');
  return concat(
    [...refreshNutritionDataActions, ...next(successMeals)],
    hasOnlySuccessMeals ? whenAllLogged(successMeals) : [],
    failures.length
      ? throwError(() => nameLeftForm(failure, days)).pipe(
          catchFailure<Action>(showInfo(strings.dialogs.error, strings.dialogs.failedAddMeal)),
        )
      : [],
    hasSourceConflicts ? [showPartnerConflictAlert(toConflict(sourceConflicts, hasSuccessMeals))] : [],
  );
};
