import { catchError, concat, defer, EMPTY, from, map, merge, mergeMap, type Observable, switchMap } from 'rxjs';
import { backTo, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { refreshNutritionDataActions } from '@/common/nutrition/refreshActions';
import { CopyMealMode, type RecipeOrigin, type SelectedMeal } from '@/common/nutrition/types';
import { whileInView } from '@/common/user/whileInView';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { catchFailure, handleServerError, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  fetchMfpUpsellCode,
  handleAddMealSourceConflict,
  handleCopyMealSourceConflict,
  handleTrackedMealsSourceConflict,
  setMfpUpsellData,
  setPartnerConflictData,
  showPartnerConflictAlert,
} from '@/feature/mealTracker/actions/conflicts';
import { setMealLoading } from '@/feature/mealTracker/actions/meal';
import { leaveMealTabs, refreshOpenDay } from '@/feature/mealTracker/epics/afterLogging';
import { setTabProgress } from '@/feature/mealTracker/epics/logMeals';
import { setImageActions } from '@/feature/mealTracker/mealPhotos';
import { putBackMeals } from '@/feature/mealTracker/selectedMeals';
import { showActivityIndicator } from '@/feature/nutrition/actions';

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

const tellLogged = ({ InfoBlock }: Services) =>
  mergeMap(() => {
    InfoBlock.showLoggedMeal();
    return EMPTY;
  });

/** Sends all meals at once, each taking over its day. The first that is refused ends it. */
const replaceAll = <Meal extends object>(
  meals: readonly Meal[],
  send$: (meal: Meal & { mode: 'replace' }) => Observable<Action>,
  atLast: () => Action[],
): Observable<Action> =>
  concat(
    merge(...meals.map((meal) => send$({ ...meal, mode: CopyMealMode.replace }))),
    defer(() => from([...refreshNutritionDataActions, ...atLast()])),
  ).pipe(catchError(handleServerError(strings.dialogs.errorSave)));

const replaceWithAddedEpic: Epic = (actions, _store, { dailyNutritionService }) =>
  actions.pipe(
    ofType(handleAddMealSourceConflict),
    exhaustRepeats(({ payload: { meals, photo } }) =>
      replaceAll(
        meals,
        (meal) =>
          dailyNutritionService
            .addMeal$(meal)
            .pipe(mergeMap(({ data: { id, mealGuid } }) => (photo ? setImageActions(id, mealGuid, photo) : []))),
        () => [backTo(RouteNames.Main)],
      ).pipe(startWithEndWith(setMealLoading(true), setMealLoading(false))),
    ),
  );

/** What follows when meals were logged that had been picked in a tab. */
const finishLogging = (
  { getState }: StoreHandle,
  services: Services,
  origin: RecipeOrigin,
  ids: readonly (SelectedMeal['id'] | undefined)[],
): Action[] => [
  ...refreshOpenDay(services),
  ...putBackMeals(getState(), origin, ids),
  ...leaveMealTabs(getState(), origin, ids, services),
];

const replaceWithCopiedEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(handleCopyMealSourceConflict),
    exhaustRepeats(({ payload: { meals } }) =>
      replaceAll(
        meals,
        (meal) => services.dailyNutritionService.copyMeal$(meal).pipe(tellLogged(services)),
        () =>
          finishLogging(
            store,
            services,
            'tabRecent',
            meals.map(({ mealGuid }) => mealGuid),
          ),
      ).pipe(startWithEndWith(showActivityIndicator(true), showActivityIndicator(false))),
    ),
  );

const replaceWithTrackedEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(handleTrackedMealsSourceConflict),
    exhaustRepeats(({ payload: { meals, origin } }) =>
      replaceAll(
        meals,
        (meal) => services.dailyNutritionService.trackMeal$(meal).pipe(tellLogged(services)),
        () =>
          finishLogging(
            store,
            services,
            origin,
            meals.map(({ mealTemplateId }) => mealTemplateId),
          ),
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
