import { concat, forkJoin, map, mergeMap, type Observable, startWith, switchMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { CopyMealMode, type RecipeOrigin, type SelectedMeal } from '@/common/nutrition/types';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { catchFailure, ifConnected, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { showDayLoading } from '@/feature/nutrition/dailyNutrition/actions';
import { dayKey } from '@/feature/nutrition/dailyNutrition/dayKey';
import {
  fetchMfpUpsellCode,
  handleAddMealSourceConflict,
  handleCopyMealSourceConflict,
  handleTrackedMealsSourceConflict,
  setMfpUpsellData,
  setPartnerConflictData,
  showPartnerConflictAlert,
} from '@/feature/nutrition/mealTracker/actions/conflicts';
import { addToDays } from '@/feature/nutrition/mealTracker/epics/addToDays';
import { leaveMealTabs, refreshOpenDay } from '@/feature/nutrition/mealTracker/epics/afterLogging';
import { setTabProgress } from '@/feature/nutrition/mealTracker/epics/logMeals';
import { getMealsToTrackActions, type Outcome, toResult } from '@/feature/nutrition/mealTracker/epics/mealBatch';
import { putBackMeals } from '@/feature/nutrition/mealTracker/selectedMeals';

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

/** Sends each meal again, and replaces the meals from the food diary app on the same day. */
const replaceAll = <Meal extends { toDate: string }>(
  userID: number,
  meals: readonly Meal[],
  send$: (meal: Meal & { mode: 'replace' }) => Observable<unknown>,
  outcome: Outcome<Meal>,
): Observable<Action> => {
  const showLoading = (isLoading: boolean) =>
    meals.map(({ toDate }) => showDayLoading(dayKey(userID, toDate), isLoading));
  return forkJoin(meals.map((meal) => toResult(send$({ ...meal, mode: CopyMealMode.replace }), meal))).pipe(
    // Hide the loading indicator before the day is reloaded, because that load shows it again.
    mergeMap((results) => concat(showLoading(false), getMealsToTrackActions(results, outcome))),
    startWith(...showLoading(true)),
    ifConnected,
  );
};

const replaceWithAddedEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(handleAddMealSourceConflict),
    exhaustRepeats(({ payload: { meals, photo } }) =>
      addToDays(
        meals.map((meal) => ({ ...meal, mode: CopyMealMode.replace })),
        photo,
        store,
        services,
      ).pipe(ifConnected),
    ),
  );

/** Returns the actions that follow when meals that were selected in the tab `origin` have been logged. */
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
      replaceAll(services.User.id(store.getState()), meals, (meal) => services.dailyNutritionService.copyMeal$(meal), {
        ...finishLogging(store, services, 'tabRecent', ({ mealGuid }) => mealGuid),
        toConflict: (refused) => ({ type: 'copyMultipleMeal', meals: refused, showLoggedMealInfo: false }),
      }).pipe(startWithEndWith(setTabProgress.tabRecent(true), setTabProgress.tabRecent(false))),
    ),
  );

const replaceWithTrackedEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(handleTrackedMealsSourceConflict),
    exhaustRepeats(({ payload: { meals, origin } }) =>
      replaceAll(services.User.id(store.getState()), meals, (meal) => services.dailyNutritionService.trackMeal$(meal), {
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
        .pipe(map(setMfpUpsellData), catchFailure(), untilUserSwitched(actions)),
    ),
  );

/** Epics for days with meals from a connected food diary app. */
export const conflictEpics = combineEpics(
  showConflictEpic,
  replaceWithAddedEpic,
  replaceWithCopiedEpic,
  replaceWithTrackedEpic,
  upsellEpic,
);
