import { catchError, map, type Observable, of } from 'rxjs';
import { formatTrackMealResponseError, getTrackedMealsByStatus, type MealResult } from '@/common/nutrition/mealResults';
import { refreshNutritionDataActions } from '@/common/nutrition/refreshActions';
import { showInfo } from '@/core/requests/actions';
import { traceFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { showPartnerConflictAlert } from '@/feature/nutrition/mealTracker/actions/conflicts';
import type { PartnerConflictData } from '@/feature/nutrition/mealTracker/types';

/** Sends one of several meals. How it fares holds up none of the others. */
export const toResult = <Meal extends object, Answer>(
  sent$: Observable<Answer>,
  meal: Meal,
  read: (answer: Answer) => Partial<Meal> = () => ({}),
): Observable<MealResult<Meal>> =>
  sent$.pipe(
    map((answer): MealResult<Meal> => ({ status: 'success', meal: { ...meal, ...read(answer) } })),
    catchError((failure) => {
      traceFailure(failure);
      return of(formatTrackMealResponseError(failure, meal));
    }),
  );

type Outcome<Meal> = {
  /** Follows the refreshing, whatever became of the meals. */
  next?: (logged: Meal[]) => Action[];
  /** Follows when no meal was refused. */
  whenAllLogged: (logged: Meal[]) => Action[];
  /** What the user is asked about days that a partner's diary fills. */
  toConflict: (refused: Meal[], hasSuccessMeals: boolean) => PartnerConflictData;
};

/** What follows once each of several meals was logged or refused. */
export const getMealsToTrackActions = <Meal>(
  results: readonly MealResult<Meal>[],
  { next = () => [], whenAllLogged, toConflict }: Outcome<Meal>,
): Action[] => {
  const outcome = getTrackedMealsByStatus(results);
  const actions = [...refreshNutritionDataActions, ...next(outcome.successMeals)];
  if (outcome.hasOnlySuccessMeals) return [...actions, ...whenAllLogged(outcome.successMeals)];
  if (outcome.hasError) actions.push(showInfo(strings.dialogs.error, strings.dialogs.failedAddMeal));
  if (outcome.hasSourceConflicts) {
    actions.push(showPartnerConflictAlert(toConflict(outcome.sourceConflicts, outcome.hasSuccessMeals)));
  }
  return actions;
};
