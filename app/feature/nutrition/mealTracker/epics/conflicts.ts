import { catchError, concat, defer, EMPTY, map, merge, mergeMap, type Observable, switchMap } from 'rxjs';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { backTo, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { refreshNutritionDataActions } from '@/common/nutrition/refreshActions';
import { type AddMealRequest, CopyMealMode, type RecipeOrigin, type SelectedMeal } from '@/common/nutrition/types';
import { whileInView } from '@/common/user/whileInView';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { catchFailure, handleServerError, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { showActivityIndicator } from '@/feature/nutrition/dailyNutrition/actions';
import {
  fetchMfpUpsellCode,
  handleAddMealSourceConflict,
  handleCopyMealSourceConflict,
  handleTrackedMealsSourceConflict,
  setMfpUpsellData,
  setPartnerConflictData,
  showPartnerConflictAlert,
} from '@/feature/nutrition/mealTracker/actions/conflicts';
import { setMealLoading } from '@/feature/nutrition/mealTracker/actions/meal';
import { setMealTrackingDates } from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { isNewMealOpen, leaveMealTabs, refreshOpenDay } from '@/feature/nutrition/mealTracker/epics/afterLogging';
import { setTabProgress } from '@/feature/nutrition/mealTracker/epics/logMeals';
import { setImageActions } from '@/feature/nutrition/mealTracker/mealPhotos';
import { putBackMeals } from '@/feature/nutrition/mealTracker/selectedMeals';
import { getMealTrackingDates } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';

const showConflictEpic: Epic = (actions) =>
  actions.pipe(
    ofType(showPartnerConflictAlert),
    mergeMap(({ payload }) => [
      setPartnerConflictData(payload),
      navigateTo(RouteNames.PartnerAppConflictModal, {
        type: payload.type,
        transition: { type: TRANSITION_TYPES.FADE, modal: true },
      }),
    ]),
  );

type Ending<Meal, Answer> = {
  /** Follows each meal that is logged. */
  next: (answer: Answer) => Action[];
  whenAllLogged: () => Action[];
  /** Follows when one was refused: the others that got through by then must not be logged again with the next try. */
  whenSomeLogged: (logged: Meal[]) => Action[];
};

/** Sends all meals at once, each taking over its day. The first that is refused ends it. */
const replaceAll = <Meal extends object, Answer>(
  meals: readonly Meal[],
  send$: (meal: Meal & { mode: 'replace' }) => Observable<Answer>,
  { next, whenAllLogged, whenSomeLogged }: Ending<Meal, Answer>,
): Observable<Action> => {
  const logged: Meal[] = [];
  const replace$ = (meal: Meal) =>
    send$({ ...meal, mode: CopyMealMode.replace }).pipe(
      mergeMap((answer) => {
        logged.push(meal);
        return next(answer);
      }),
    );
  return concat(
    merge(...meals.map(replace$)),
    // Not all of them are logged when the user signs out.
    defer(() => (logged.length < meals.length ? EMPTY : [...refreshNutritionDataActions, ...whenAllLogged()])),
  ).pipe(
    catchError((failure) => {
      const rest = logged.length ? [...refreshNutritionDataActions, ...whenSomeLogged(logged)] : [];
      return handleServerError(strings.dialogs.errorSave, rest)(failure);
    }),
  );
};

const replaceWithAddedEpic: Epic = (actions, { getState }, services) => {
  /** The meal stays open for the days that it hasn't got to, those among them that failed before anybody was asked. */
  const leaveOut = (logged: readonly AddMealRequest[]): Action[] => {
    if (!isNewMealOpen(services)) return [];
    const isLogged = (day: string) => logged.some(({ date }) => date === getAPIFormattedDate(day));
    const left = getMealTrackingDates(getState()).filter((day) => !isLogged(day));
    return left.length ? [setMealTrackingDates(left)] : [backTo(RouteNames.Main)];
  };
  return actions.pipe(
    ofType(handleAddMealSourceConflict),
    exhaustRepeats(({ payload: { meals, photo } }) =>
      replaceAll(meals, (meal) => services.dailyNutritionService.addMeal$(meal), {
        next: ({ id, mealGuid }) => (photo ? setImageActions(id, mealGuid, photo) : []),
        whenAllLogged: () => leaveOut(meals),
        whenSomeLogged: leaveOut,
      }).pipe(startWithEndWith(setMealLoading(true), setMealLoading(false))),
    ),
  );
};

/** What follows when meals are logged that had been picked in a tab. */
const finishLogging = <Meal>(
  { getState }: StoreHandle,
  services: Services,
  origin: RecipeOrigin,
  meals: readonly Meal[],
  idOf: (meal: Meal) => SelectedMeal['id'] | undefined,
): Ending<Meal, unknown> => {
  const showLogged = (logged: readonly Meal[]) => [
    ...refreshOpenDay(services),
    ...putBackMeals(getState(), origin, logged.map(idOf)),
  ];
  return {
    next: () => {
      services.InfoBlock.showLoggedMeal();
      return [];
    },
    whenAllLogged: () => [...showLogged(meals), ...leaveMealTabs(getState(), origin, meals.map(idOf), services)],
    whenSomeLogged: showLogged,
  };
};

const replaceWithCopiedEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(handleCopyMealSourceConflict),
    exhaustRepeats(({ payload: { meals } }) =>
      replaceAll(
        meals,
        (meal) => services.dailyNutritionService.copyMeal$(meal),
        finishLogging(store, services, 'tabRecent', meals, ({ mealGuid }) => mealGuid),
      ).pipe(startWithEndWith(showActivityIndicator(true), showActivityIndicator(false))),
    ),
  );

const replaceWithTrackedEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(handleTrackedMealsSourceConflict),
    exhaustRepeats(({ payload: { meals, origin } }) =>
      replaceAll(
        meals,
        (meal) => services.dailyNutritionService.trackMeal$(meal),
        finishLogging(store, services, origin, meals, ({ mealTemplateId }) => mealTemplateId),
      ).pipe(startWithEndWith(setTabProgress[origin](true), setTabProgress[origin](false))),
    ),
  );

const upsellEpic: Epic = (actions, { getState }, { dailyNutritionService, User }) =>
  actions.pipe(
    ofType(fetchMfpUpsellCode),
    switchMap(() =>
      dailyNutritionService
        .GetMfpUpsellCode$(User.id(getState()))
        .pipe(map(setMfpUpsellData), catchFailure(), whileInView(actions)),
    ),
  );

/** Days that a partner's diary fills. */
export const conflictEpics = combineEpics(
  showConflictEpic,
  replaceWithAddedEpic,
  replaceWithCopiedEpic,
  replaceWithTrackedEpic,
  upsellEpic,
);
