import { catchError, forkJoin, map, merge, mergeMap, type Observable, switchMap } from 'rxjs';
import { APIDateTimeFormat, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { backTo, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { getMealTimeframeByDateTime } from '@/common/nutrition/mealTimeframes';
import { refreshNutritionDataActions } from '@/common/nutrition/refreshActions';
import type { AddMealRequest } from '@/common/nutrition/types';
import { whileInView } from '@/common/user/whileInView';
import { PERFORMANCE_METRIC_DESTINATIONS, PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { Status } from '@/core/requests/fetchStatus';
import { catchFailure, getErrorResponseData, handleServerError, startWithEndWith } from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { fetchNutrition } from '@/feature/nutrition/dailyNutrition/actions';
import {
  fetchRecentsByNutritionId,
  getPastMeals,
  openAddMealTabs,
  openRecentRecipe,
} from '@/feature/nutrition/mealTracker/actions/addMealTabs';
import { showPartnerConflictAlert } from '@/feature/nutrition/mealTracker/actions/conflicts';
import { addMeal, setMealLoading } from '@/feature/nutrition/mealTracker/actions/meal';
import {
  setMealTrackingDates,
  setMealTrackingMealType,
  setMealTrackingRepeatOptions,
} from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import {
  pastMealsFetchStatus,
  setRecentRecipes,
  setRecentRecipesFetchStatus,
  storePastMeals,
} from '@/feature/nutrition/mealTracker/actions/pastMeals';
import { isNewMealOpen } from '@/feature/nutrition/mealTracker/epics/afterLogging';
import { getMealsToTrackActions, toResult } from '@/feature/nutrition/mealTracker/epics/mealBatch';
import { createWaitingPhotos } from '@/feature/nutrition/mealTracker/epics/waitingPhotos';
import { type AddedMeal, sendPhotoTo, setImageActions } from '@/feature/nutrition/mealTracker/mealPhotos';
import { buildAddRequests } from '@/feature/nutrition/mealTracker/mealRequests';
import type { AddMeal } from '@/feature/nutrition/mealTracker/types';

const transition = { type: TRANSITION_TYPES.SLIDE_VERTICAL };
const { errorRetrieve, errorSave } = strings.dialogs;

/** How far back the meals go that can be logged again. */
const PAST_DAYS = 14;

const openAddMealTabsEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openAddMealTabs),
    mergeMap(({ payload: { date, repeatOptions } }) => [
      setMealTrackingDates(date),
      setMealTrackingMealType(getMealTimeframeByDateTime(dayjs().format(APIDateTimeFormat))),
      navigateTo(RouteNames.MealTabs, { viewedDate: date[0], transition }),
      ...(repeatOptions ? [setMealTrackingRepeatOptions(repeatOptions)] : []),
    ]),
  );

const loadPastMealsEpic: Epic = (actions, { getState }, { dailyNutritionService, User }) =>
  actions.pipe(
    ofType(getPastMeals),
    switchMap(() => {
      const from = getAPIFormattedDate(dayjs().subtract(PAST_DAYS, 'day'));
      return dailyNutritionService.getList$(User.id(getState(), true), from, getAPIFormattedDate()).pipe(
        mergeMap(({ data }): Action[] => [storePastMeals(data), pastMealsFetchStatus(Status.Success)]),
        catchFailure<Action>(pastMealsFetchStatus(Status.Error)),
        startWithEndWith<Action>(pastMealsFetchStatus(Status.Loading)),
        whileInView(actions),
      );
    }),
  );

const openRecentRecipeEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openRecentRecipe),
    map(({ payload }) => navigateTo(RouteNames.RecentRecipe, { ...payload, transition })),
  );

const loadRecentDayEpic: Epic = (actions, _store, { dailyNutritionService }) =>
  actions.pipe(
    ofType(fetchRecentsByNutritionId),
    switchMap(({ payload: { id } }) =>
      dailyNutritionService.getById$(id).pipe(
        mergeMap((day): Action[] => [setRecentRecipes(day), setRecentRecipesFetchStatus(Status.Success)]),
        catchError(handleServerError(errorRetrieve, [setRecentRecipesFetchStatus(Status.Error)])),
        startWithEndWith<Action>(setRecentRecipesFetchStatus(Status.Loading)),
        whileInView(actions),
      ),
    ),
  );

/** Has the form been left in which the meal was put together? */
type HasLeft = () => boolean;

/** Back to the day that the meal was added from, which then shows the meal's day, or to the main screen. */
const showAddedMeal = (
  { id, userID, date }: { id: number; userID: number; date: string },
  hasLeft: HasLeft,
  { NavigationService: { selectors }, PerformanceMetrics }: Services,
): Action[] => {
  if (hasLeft()) return [fetchNutrition({ id, userID, date })];
  if (!selectors.isScreenInRoutes(RouteNames.MealsScreen)()) return [backTo(RouteNames.Main)];
  PerformanceMetrics.resetFlowForDestination({
    destination: PERFORMANCE_METRIC_DESTINATIONS.mealsScreen,
    source: PERFORMANCE_METRIC_SOURCES.mealDetails.addMealFromMealsScreenPress,
  });
  return [
    // The id of the day that was open may be another one's.
    navigateTo(RouteNames.MealsScreen, { date, id: undefined, userID }),
    fetchNutrition({ id, userID, date }),
  ];
};

const addToDay = (request: AddMealRequest, meal: AddMeal, hasLeft: HasLeft, services: Services): Observable<Action> =>
  services.dailyNutritionService.addMeal$(request).pipe(
    mergeMap(({ id, mealGuid }): Action[] => [
      ...refreshNutritionDataActions,
      ...(meal.photo ? setImageActions(id, mealGuid, meal.photo) : []),
      ...showAddedMeal({ ...request, id }, hasLeft, services),
    ]),
    catchError((failure) =>
      getErrorResponseData(failure)?.code === RefusalCode.nutritionSourceConflict
        ? [showPartnerConflictAlert({ type: 'addMeal', meals: meal })]
        : handleServerError(errorSave)(failure),
    ),
  );

const addToDays = (
  requests: AddMealRequest[],
  { photo }: AddMeal,
  hasLeft: HasLeft,
  { dailyNutritionService }: Services,
): Observable<Action> =>
  forkJoin(
    requests.map((request) =>
      toResult<AddedMeal, Partial<AddedMeal>>(dailyNutritionService.addMeal$(request), request, (added) => added),
    ),
  ).pipe(
    mergeMap((results) => {
      const left = results.flatMap(({ status, meal }) => (status === 'success' ? [] : meal.date));
      return getMealsToTrackActions(results, {
        next: (added) => [
          ...sendPhotoTo(added, photo),
          // Whoever tries again doesn't add the meal twice to the other days.
          ...(left.length && !hasLeft() ? [setMealTrackingDates(left)] : []),
        ],
        whenAllLogged: () => (hasLeft() ? [] : [backTo(RouteNames.Main)]),
        toConflict: (meals) => ({ type: 'addMealMultiple', meals, photo }),
      });
    }),
  );

const addMealEpic: Epic = (actions, store, services) => {
  const photos = createWaitingPhotos(store, services);
  const added = actions.pipe(
    ofType(addMeal),
    exhaustRepeats(({ payload }) => {
      const requests = buildAddRequests(payload, services.User.id(store.getState(), true));
      const wasOpen = isNewMealOpen(services);
      const hasLeft = () => wasOpen && !isNewMealOpen(services);
      const added$ =
        requests.length > 1
          ? addToDays(requests, payload, hasLeft, services)
          : addToDay(requests[0], payload, hasLeft, services);
      return added$.pipe(
        photos.keepWhileAdding(requests, payload.photo),
        startWithEndWith(setMealLoading(true), setMealLoading(false)),
      );
    }),
  );
  return merge(added, photos.resume(actions));
};

/** New meals, and what has been logged lately. */
export const addMealEpics = combineEpics(
  openAddMealTabsEpic,
  loadPastMealsEpic,
  openRecentRecipeEpic,
  loadRecentDayEpic,
  addMealEpic,
);
