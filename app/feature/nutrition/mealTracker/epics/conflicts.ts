import { forkJoin, map, mergeMap, type Observable, switchMap } from 'rxjs';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { backTo, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { type AddMealRequest, CopyMealMode, type RecipeOrigin, type SelectedMeal } from '@/common/nutrition/types';
import { whileInView } from '@/common/user/whileInView';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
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
import { getMealsToTrackActions, type Outcome, toResult } from '@/feature/nutrition/mealTracker/epics/mealBatch';
import { type AddedMeal, sendPhotoTo } from '@/feature/nutrition/mealTracker/mealPhotos';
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

/** Has each meal take over its day. */
const replaceAll = <Meal extends object, Answer>(
  meals: readonly Meal[],
  send$: (meal: Meal & { mode: 'replace' }) => Observable<Answer>,
  outcome: Outcome<Meal>,
  read?: (answer: Answer) => Partial<Meal>,
): Observable<Action> =>
  forkJoin(meals.map((meal) => toResult(send$({ ...meal, mode: CopyMealMode.replace }), meal, read))).pipe(
    mergeMap((results) => getMealsToTrackActions(results, outcome)),
  );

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
      replaceAll<AddedMeal, Partial<AddedMeal>>(
        meals,
        (meal) => services.dailyNutritionService.addMeal$(meal),
        {
          next: (added) => [...sendPhotoTo(added, photo), ...leaveOut(added)],
          whenAllLogged: () => [],
          toConflict: (refused) => ({ type: 'addMealMultiple', meals: refused, photo }),
        },
        (added) => added,
      ).pipe(startWithEndWith(setMealLoading(true), setMealLoading(false))),
    ),
  );
};

/** What follows when meals are logged that had been picked in a tab. */
const finishLogging = <Meal>(
  { getState }: StoreHandle,
  services: Services,
  origin: RecipeOrigin,
  idOf: (meal: Meal) => SelectedMeal['id'] | undefined,
): Omit<Outcome<Meal>, 'toConflict'> => ({
  next: (logged) => [...refreshOpenDay(services), ...putBackMeals(getState(), origin, logged.map(idOf))],
  whenAllLogged(logged) {
    services.InfoBlock.showLoggedMeal();
    return leaveMealTabs(getState(), origin, logged.map(idOf), services);
  },
});

const replaceWithCopiedEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(handleCopyMealSourceConflict),
    exhaustRepeats(({ payload: { meals } }) =>
      replaceAll(meals, (meal) => services.dailyNutritionService.copyMeal$(meal), {
        ...finishLogging(store, services, 'tabRecent', ({ mealGuid }) => mealGuid),
        toConflict: (refused) => ({ type: 'copyMultipleMeal', meals: refused, showLoggedMealInfo: false }),
      }).pipe(startWithEndWith(showActivityIndicator(true), showActivityIndicator(false))),
    ),
  );

const replaceWithTrackedEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(handleTrackedMealsSourceConflict),
    exhaustRepeats(({ payload: { meals, origin } }) =>
      replaceAll(meals, (meal) => services.dailyNutritionService.trackMeal$(meal), {
        ...finishLogging(store, services, origin, ({ mealTemplateId }) => mealTemplateId),
        toConflict: (refused) => ({ type: 'trackMeals', meals: refused, origin, showLoggedMealInfo: false }),
      }).pipe(startWithEndWith(setTabProgress[origin](true), setTabProgress[origin](false))),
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
