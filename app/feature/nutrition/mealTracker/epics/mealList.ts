import { catchError, concat, map, mergeMap, type Observable, of } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { refreshNutritionDataActions } from '@/common/nutrition/refreshActions';
import type { DailyNutrition } from '@/common/nutrition/types';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import {
  answerFailure,
  catchFailure,
  getErrorCode,
  getErrorResponseData,
  handleServerError,
  ifConnected,
  startWithEndWith,
} from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { getNumberOfComments } from '@/feature/community/comments/selectors';
import {
  clearDailyNutrition,
  dailyNutritionError,
  deleteMealState,
  fetchDailyNutritionDataSuccess,
  setDailyNutritionData,
  showDayLoading,
} from '@/feature/nutrition/dailyNutrition/actions';
import { dayKey } from '@/feature/nutrition/dailyNutrition/dayKey';
import { readSeenDays } from '@/feature/nutrition/dailyNutrition/readSeenDays';
import { getDayKey, getMealByGuid, getShownMeals } from '@/feature/nutrition/dailyNutrition/selectors';
import { showPartnerConflictAlert } from '@/feature/nutrition/mealTracker/actions/conflicts';
import {
  copyMeal,
  deleteDailyNutrition,
  deleteMeal,
  openMealsListItemPhoto,
  refreshMealDetailsScreenData,
} from '@/feature/nutrition/mealTracker/actions/mealList';
import { logMealsEpics } from '@/feature/nutrition/mealTracker/epics/logMeals';
import { trackingSettingsEpic } from '@/feature/nutrition/mealTracker/epics/trackingSettings';
import { dropMealPhotos } from '@/feature/nutrition/mealTracker/mealPhotos';
import { buildCopyRequest } from '@/feature/nutrition/mealTracker/mealRequests';
import { type CopyMeal, CopyType } from '@/feature/nutrition/mealTracker/types';

const { errorCopy, errorDelete } = strings.dialogs;
const { copyDayHasNoMeals, copyNotQMMeal } = strings.mealTrackerStrings;

/**
 * Reloads a day after its meals have changed. `isOutdated` means that the day doesn't show the change yet. If the load fails, such
 * a day is removed, so that its screen shows the error and a retry.
 */
const reread = (
  key: string,
  day$: Observable<{ nutrition: DailyNutrition; isChanging?: boolean }>,
  { askedId, isOutdated = false }: { askedId?: number; isOutdated?: boolean },
): Observable<Action> =>
  day$.pipe(
    mergeMap((day): Action[] => [
      fetchDailyNutritionDataSuccess({ ...day, askedId }),
      showDayLoading(key, false),
      ...refreshNutritionDataActions,
    ]),
    // Refreshes the home screen and the calendar even if this load fails, because the meals have changed on the server.
    answerFailure((failure): Action[] => [
      ...(isOutdated ? [dailyNutritionError(key, getErrorCode(failure), true)] : []),
      ...refreshNutritionDataActions,
    ]),
    startWithEndWith(showDayLoading(key, true), showDayLoading(key, false)),
  );

/** Shows why meals weren't copied. If the day has meals from a connected food diary app, asks whether to replace them. */
const handleMealCollisionError = (meals: CopyMeal) => (failure: unknown) => {
  switch (getErrorResponseData(failure)?.code) {
    case RefusalCode.nutritionSourceConflict:
      return of(showPartnerConflictAlert({ type: 'copyMeal', meals }));
    case RefusalCode.dayHasNoMeals:
      return of(showInfo(copyDayHasNoMeals.title, copyDayHasNoMeals.subtitle));
    case RefusalCode.notQMMeal:
      return of(showInfo(copyNotQMMeal.title, copyNotQMMeal.subtitle));
    default:
      return handleServerError(errorCopy)(failure);
  }
};

const copyMealEpic: Epic = (actions, store, services) => {
  const { dailyNutritionService, InfoBlock, User } = services;
  return actions.pipe(
    ofType(copyMeal),
    exhaustRepeats(
      ({ payload }) => {
        const request = buildCopyRequest(payload, User.id(store.getState()));
        const { userID, toDate: date } = request;
        const key = dayKey(userID, date);
        const getShown = () => getShownMeals(userID, date, store.getState());
        return dailyNutritionService.copyMeal$(request, getShown).pipe(
          mergeMap(() => {
            if ((payload.type ?? CopyType.to) !== CopyType.to) {
              return reread(key, dailyNutritionService.get$(userID, date), { isOutdated: true });
            }
            InfoBlock.showLoggedMeal();
            return [...refreshNutritionDataActions, ...readSeenDays(store.getState(), userID, [date])];
          }),
          catchError(handleMealCollisionError(payload)),
          ifConnected,
        );
      },
      () => User.id(store.getState()),
    ),
  );
};

const deleteMealEpic: Epic = (actions, { getState }, { dailyNutritionService }) =>
  actions.pipe(
    ofType(deleteMeal),
    mergeMap(({ payload: { id, mealGuid, date } }) => {
      const key = getDayKey(getState(), date, id);
      return dailyNutritionService.deleteMeal$(id, mealGuid, getMealByGuid(mealGuid)(getState())).pipe(
        // Removes the meal from the screen before the day is loaded again, because that load may fail.
        mergeMap(() =>
          concat(
            [deleteMealState(mealGuid), ...dropMealPhotos(getState(), mealGuid)],
            reread(key, dailyNutritionService.getById$(id), { askedId: id }),
          ),
        ),
        catchError(handleServerError(errorDelete)),
        ifConnected,
        startWithEndWith(showDayLoading(key, true), showDayLoading(key, false)),
      );
    }),
  );

const deleteDayEpic: Epic = (actions, { getState }, { dailyNutritionService, User }) =>
  actions.pipe(
    ofType(deleteDailyNutrition),
    mergeMap(({ payload: { id, date } }) => {
      const state = getState();
      const userID = state.dailyNutrition.owners[id] ?? User.id(state);
      const key = dayKey(userID, date);
      const day = state.dailyNutrition.days[key];
      const seen = day && { ...day, numberOfComments: getNumberOfComments(id)(state) ?? day.numberOfComments };
      return dailyNutritionService.delete$(id, { userID, date, seen }).pipe(
        mergeMap((): Action[] => [
          ...(day?.meals ?? []).flatMap(({ mealGuid }) => dropMealPhotos(getState(), mealGuid)),
          ...refreshNutritionDataActions,
          clearDailyNutrition(date, id),
        ]),
        catchError(handleServerError(errorDelete)),
        ifConnected,
        startWithEndWith(showDayLoading(key, true), showDayLoading(key, false)),
      );
    }),
  );

const rereadDayEpic: Epic = (actions, _store, { dailyNutritionService }) =>
  actions.pipe(
    ofType(refreshMealDetailsScreenData),
    mergeMap(({ payload: { dailyNutritionId: askedId } }) =>
      dailyNutritionService.getById$(askedId).pipe(
        map((day): Action => setDailyNutritionData({ ...day, askedId })),
        // Ignores a failure, because the user already sees the changes.
        catchFailure(),
      ),
    ),
  );

const openPhotosEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openMealsListItemPhoto),
    map(({ payload }) =>
      navigateTo(RouteNames.MealsPhotos, { ...payload, transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } }),
    ),
  );

/** Epics for the meals of whole days, and for the tracking settings. */
export const mealListEpics = combineEpics(
  copyMealEpic,
  logMealsEpics,
  deleteMealEpic,
  deleteDayEpic,
  rereadDayEpic,
  openPhotosEpic,
  trackingSettingsEpic,
);
