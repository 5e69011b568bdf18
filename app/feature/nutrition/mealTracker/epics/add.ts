import isEqual from 'fast-deep-equal';
import { catchError, map, merge, mergeMap, type Observable, switchMap } from 'rxjs';
import { APIDateTimeFormat, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { backTo, navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { leaveForms$ } from '@/common/navigation/unsaved';
import { getMealTimeframeByDateTime } from '@/common/nutrition/mealTimeframes';
import { refreshNutritionDataActions } from '@/common/nutrition/refreshActions';
import type { AddMealRequest } from '@/common/nutrition/types';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { endForm } from '@/common/workflow/endForm';
import { PERFORMANCE_METRIC_DESTINATIONS, PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { Status } from '@/core/requests/fetchStatus';
import { getErrorResponseData, handleServerError, ifConnected, startWithEndWith } from '@/core/requests/helpers';
import { inPlaceOf, isInPlace } from '@/core/requests/inPlace';
import { getPressedForm } from '@/core/requests/pressedForm';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { fetchNutrition } from '@/feature/nutrition/dailyNutrition/actions';
import {
  fetchRecentsByNutritionId,
  getPastMeals,
  openAddMealTabs,
  openRecentRecipe,
} from '@/feature/nutrition/mealTracker/actions/addMealTabs';
import { showPartnerConflictAlert } from '@/feature/nutrition/mealTracker/actions/conflicts';
import { addMeal } from '@/feature/nutrition/mealTracker/actions/meal';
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
import { addToDays } from '@/feature/nutrition/mealTracker/epics/addToDays';
import { findMealTabs, leadToPicked } from '@/feature/nutrition/mealTracker/epics/afterLogging';
import { createWaitingPhotos } from '@/feature/nutrition/mealTracker/epics/waitingPhotos';
import { setImageActions } from '@/feature/nutrition/mealTracker/mealPhotos';
import { buildAddRequests } from '@/feature/nutrition/mealTracker/mealRequests';
import { forgetPicks } from '@/feature/nutrition/mealTracker/selectedMeals';
import {
  getMealTrackingDates,
  getMealTrackingMealType,
} from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { getPastMealsNutrition } from '@/feature/nutrition/mealTracker/selectors/meals';
import { type AddMeal, NEW_MEAL } from '@/feature/nutrition/mealTracker/types';

const transition = { type: TRANSITION_TYPES.SLIDE_VERTICAL };
const { error, errorRetrieve, errorSave } = strings.dialogs;

/** The number of past days whose meals can be logged again. */
const PAST_DAYS = 14;

/**
 * Opens the screen to add a meal. Meals from a failed attempt are still selected there, but only if the screen opens for the
 * same day and type of meal.
 */
const openTabs = (
  { date, repeatOptions }: ReturnType<typeof openAddMealTabs>['payload'],
  state: RootState,
  services: Services,
): Action[] => {
  const mealType = getMealTimeframeByDateTime(dayjs().format(APIDateTimeFormat));
  const isSame = isEqual([getMealTrackingDates(state), getMealTrackingMealType(state)], [date, mealType]);
  return [
    ...(isSame || findMealTabs(services) ? [] : forgetPicks(services.User.id(state))),
    setMealTrackingDates(date),
    setMealTrackingMealType(mealType),
    navigateTo(RouteNames.MealTabs, { viewedDate: date[0], transition }),
    ...(repeatOptions ? [setMealTrackingRepeatOptions(repeatOptions)] : []),
  ];
};

/**
 * If there is an unfinished meal for another day, asks whether to discard it. Otherwise it would be logged on the new day. An
 * unfinished meal for the same day is continued.
 */
const openAddMealTabsEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(openAddMealTabs),
    mergeMap(({ payload }) => {
      const isForOthers = !isEqual(getMealTrackingDates(getState()), payload.date);
      return leaveForms$(({ entries = '' }) => isForOthers && entries.startsWith(`${NEW_MEAL}_`)).pipe(
        mergeMap(() => openTabs(payload, getState(), services)),
      );
    }),
  );

const loadPastMealsEpic: Epic = (actions, { getState }, { dailyNutritionService, User }) =>
  actions.pipe(
    ofType(getPastMeals),
    switchMap((asked) => {
      const from = getAPIFormattedDate(dayjs().subtract(PAST_DAYS, 'day'));
      const isHeld = getPastMealsNutrition(getState()).length > 0;
      return dailyNutritionService.getList$(User.id(getState(), true), from, getAPIFormattedDate()).pipe(
        mergeMap(({ data }): Action[] => [storePastMeals(data), pastMealsFetchStatus(Status.Success)]),
        untilUserSwitched(actions),
        inPlaceOf(asked, isHeld, { fail: () => [pastMealsFetchStatus(Status.Error)] }),
        startWithEndWith<Action>(pastMealsFetchStatus(isHeld && isInPlace(asked) ? Status.Success : Status.Loading)),
      );
    }),
  );

const openRecentRecipeEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openRecentRecipe),
    map(({ payload }) => navigateTo(RouteNames.RecentRecipe, { ...payload, transition })),
  );

/** Loads the day of a past meal. Until the response, uses the day from the list in which the meal was opened. */
const loadRecentDayEpic: Epic = (actions, { getState }, { dailyNutritionService }) =>
  actions.pipe(
    ofType(fetchRecentsByNutritionId),
    switchMap((asked) => {
      const { id } = asked.payload;
      const nutrition = getPastMealsNutrition(getState()).find((day) => day.id === id);
      return dailyNutritionService.getById$(id).pipe(
        map((day): Action => setRecentRecipes(day)),
        untilUserSwitched(actions),
        inPlaceOf(asked, nutrition, {
          progress: (isLoading) => setRecentRecipesFetchStatus(isLoading ? Status.Loading : Status.Success),
          fail: (failure) => [
            setRecentRecipes({}),
            showInfo(error, getErrorResponseData(failure)?.message || errorRetrieve),
          ],
        }),
        startWithEndWith(setRecentRecipes({ nutrition })),
      );
    }),
  );

/**
 * Returns the actions that close the form after a meal was added. If the screen of a day is open behind the form, goes back to
 * it and shows the day of the new meal there. Otherwise goes to the main screen.
 */
const findWay = (
  { userID, date }: AddMealRequest,
  { NavigationService: { selectors }, PerformanceMetrics }: Services,
): Action[] => {
  const open = selectors.getSnapshot()?.routes.findLast(({ name }) => name === RouteNames.MealsScreen);
  if (!open) return [backTo(RouteNames.Main)];
  PerformanceMetrics.resetFlowForDestination({
    destination: PERFORMANCE_METRIC_DESTINATIONS.mealsScreen,
    source: PERFORMANCE_METRIC_SOURCES.mealDetails.addMealFromMealsScreenPress,
  });
  return [navigateTo(RouteNames.MealsScreen, { date, userID }, open.key)];
};

const addToDay = (
  request: AddMealRequest,
  meal: AddMeal,
  { getState }: StoreHandle,
  services: Services,
): Observable<Action> => {
  const { userID, date } = request;
  const form = getPressedForm();
  return services.dailyNutritionService.addMeal$(request).pipe(
    endForm(
      services,
      ({ id, mealGuid }) => [
        ...refreshNutritionDataActions,
        ...(meal.photo ? setImageActions(id, mealGuid, meal.photo) : []),
        // By date, because an empty day is stored without an id.
        fetchNutrition({ userID, date }),
      ],
      { lead: () => leadToPicked(getState(), services) ?? findWay(request, services) },
    ),
    catchError((failure) =>
      getErrorResponseData(failure)?.code === RefusalCode.nutritionSourceConflict
        ? [showPartnerConflictAlert({ type: 'addMeal', meals: meal, form })]
        : handleServerError(errorSave)(failure),
    ),
  );
};

const addMealEpic: Epic = (actions, store, services) => {
  const photos = createWaitingPhotos(store, services);
  const added = actions.pipe(
    ofType(addMeal),
    exhaustRepeats(({ payload }) => {
      const requests = buildAddRequests(payload, services.User.id(store.getState(), true));
      const added$ =
        requests.length > 1
          ? addToDays(requests, payload.photo, store, services)
          : addToDay(requests[0], payload, store, services);
      return added$.pipe(photos.keepWhileAdding(requests, payload.photo), ifConnected);
    }),
  );
  return merge(added, photos.resume(actions));
};

/** Adds meals, and loads recently logged ones. */
export const addMealEpics = combineEpics(
  openAddMealTabsEpic,
  loadPastMealsEpic,
  reloadEpic([RouteNames.MealTabs], () => getPastMeals()),
  openRecentRecipeEpic,
  loadRecentDayEpic,
  addMealEpic,
);
