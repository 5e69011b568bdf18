import { catchError, concat, map, type Observable, of, throwError } from 'rxjs';
import { formatDate } from '@/common/dates/dayTitles';
import { formatTrackMealResponseError, getTrackedMealsByStatus, type MealResult } from '@/common/nutrition/mealResults';
import { refreshNutritionDataActions } from '@/common/nutrition/refreshActions';
import { showInfo } from '@/core/requests/actions';
import { catchFailure, getErrorResponseData, isNotThere } from '@/core/requests/helpers';
import { mayBeDone, NotThere, nameLeftForm, ToldElsewhere } from '@/core/server/failures';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { showPartnerConflictAlert } from '@/feature/nutrition/mealTracker/actions/conflicts';
import type { PartnerConflictData } from '@/feature/nutrition/mealTracker/types';

/** The meal that was to be logged again has been deleted elsewhere, perhaps as the last one of its day. */
const isGone = (failure: unknown) =>
  isNotThere(failure) || getErrorResponseData(failure)?.code === RefusalCode.dayHasNoMeals;

/** Sends one of several meals. How it fares holds up none of the others. */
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
  /** Follows the refreshing, whatever became of the meals. */
  next?: (logged: Meal[]) => Action[];
  /** Follows when no meal was refused. */
  whenAllLogged: (logged: Meal[]) => Action[];
  /** What the user is asked about days that a partner's diary fills. */
  toConflict: (refused: Meal[], hasSuccessMeals: boolean) => PartnerConflictData;
  /** Given where nothing shows any more on which days a meal is missing. */
  dayOf?: (meal: Meal) => string;
};

/** What follows once it is known of each of several meals how it fared. */
export const getMealsToTrackActions = <Meal>(
  results: readonly MealResult<Meal>[],
  { next = () => [], whenAllLogged, toConflict, dayOf }: Outcome<Meal>,
): Observable<Action> => {
  const { successMeals, hasOnlySuccessMeals, hasSuccessMeals, hasSourceConflicts, sourceConflicts, errorMeals } =
    getTrackedMealsByStatus(results);
  const failures = results.flatMap(({ status, failure }) =>
    status === 'error' && !(failure instanceof ToldElsewhere) ? [failure] : [],
  );
  // One sentence tells of them all: where one may be there, none has failed for certain, and not all may have been deleted.
  const failure = failures.find(mayBeDone) ?? failures.find((one) => !(one instanceof NotThere)) ?? failures[0];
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
