import {
  catchError,
  concat,
  defer,
  EMPTY,
  map,
  mergeMap,
  type Observable,
  of,
  switchMap,
  takeUntil,
  timer,
} from 'rxjs';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { getTagsByDietaryPreference } from '@/common/nutrition/dietaryPreferences';
import { formatNumber } from '@/common/nutrition/formatNumber';
import type { SavedMealEntry, SavedMealListItem } from '@/common/nutrition/types';
import * as User from '@/common/user/selectors';
import { exhaustPer } from '@/core/requests/exhaustRepeats';
import { Status } from '@/core/requests/fetchStatus';
import { handleServerError, ifConnected, startWithEndWith } from '@/core/requests/helpers';
import { pagesEpic } from '@/core/requests/pages';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { fetchMealPlan, setMealPlanMeal } from '@/feature/nutrition/mealPlanner/actions/plan';
import {
  clearSwapMeal,
  clearSwapMealSearch,
  fetchMealsLibrary,
  fetchMealsLibraryMore,
  openMealSwap,
  openSwapRecipe,
  setSwapMeal,
  setSwapMealFilters,
  setSwapMealShowOnlyMealsFitGoal,
  swapInProgress,
  swapMeal,
  swapMealClearFilter,
  swapMealData,
  swapMealFilter,
  swapMealFromList,
  swapMealMoreData,
  swapMealProgressStatus,
  swapMealSearch,
} from '@/feature/nutrition/mealPlanner/actions/swap';
import { mealPlanByUserId } from '@/feature/nutrition/mealPlanner/selectors/plan';
import {
  getData,
  getDataTotal,
  getMealById,
  getMealToSwap,
  getNewCaloriesSummary,
  getProgressStatus,
  getSendSwapNotifications,
} from '@/feature/nutrition/mealPlanner/selectors/swap';
import { getFetchMealLibraryData } from '@/feature/nutrition/mealPlanner/swapLibraryRequest';
import type { PlannedMeal } from '@/feature/nutrition/mealPlanner/types/plan';
import type { MealToSwap } from '@/feature/nutrition/mealPlanner/types/swap';
import { saveSessionUser } from '@/feature/people/clients/actions/session';

const PAGE = 30;
/** Milliseconds to wait for more typing before a search. */
const TYPING = 300;

/**
 * Sets the filters of the meal list to the diet of the client's plan. Each swap of a meal starts with them, not with the
 * filters of the last swap.
 */
const filterAsPlanned = (state: RootState) => {
  const { dietaryPreference, excludes = [] } = mealPlanByUserId(User.id(state))(state) ?? {};
  const preferences = dietaryPreference ? [dietaryPreference] : [];
  return [
    swapMealClearFilter(),
    swapMealFilter('dietaryPreference', preferences),
    swapMealFilter('excludes', excludes),
    swapMealFilter('tags', getTagsByDietaryPreference(preferences)),
  ];
};

const openEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(openMealSwap),
    mergeMap(({ payload: { mealToSwap } }) => [
      setSwapMeal(mealToSwap),
      ...filterAsPlanned(getState()),
      // Clears the meals that were listed for the last swap, because their servings were calculated for another planned meal.
      clearSwapMealSearch(),
      swapMealData([], 0),
      navigateTo(RouteNames.SwapMeal),
    ]),
  );

const openRecipeEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openSwapRecipe),
    map(({ payload }) => navigateTo(RouteNames.MealSwapRecipe, payload)),
  );

const toCandidate = (meal: SavedMealListItem): PlannedMeal => ({ ...meal, multiplier: meal.multiplier ?? 1 });

/** Reloads the open list after each change of its search or its filters. */
const narrowEpic: Epic = (actions) =>
  actions.pipe(
    ofType(fetchMealsLibrary),
    switchMap((fetch) =>
      actions.pipe(
        ofType(swapMealSearch, swapMealFilter, setSwapMealFilters, setSwapMealShowOnlyMealsFitGoal),
        switchMap((change) =>
          swapMealSearch.match(change)
            ? concat(of(swapMealProgressStatus(Status.Loading)), timer(TYPING).pipe(map(() => fetch)))
            : of(fetch),
        ),
        takeUntil(actions.pipe(ofType(clearSwapMeal, saveSessionUser))),
      ),
    ),
  );

const listEpic = pagesEpic({
  first: fetchMealsLibrary,
  next: fetchMealsLibraryMore,
  isBusy: (state) => getProgressStatus(state) === Status.Loading,
  getHeld: (state) => ({ rows: getData(state), total: getDataTotal(state) }),
  idKey: 'mealTemplateId',
  load: ({ asked, start }, state, { dailyNutritionService }) =>
    dailyNutritionService
      .getTabMealsLibrary$(getFetchMealLibraryData(state, start, PAGE, asked.payload.swapTab))
      .pipe(map(({ data: { mealTemplates, total } }) => ({ rows: mealTemplates.map(toCandidate), total }))),
  store: ({ isFirst, isGivenUp, status, page }) => {
    if (isGivenUp) return [];
    const hasNoList = isFirst && status.status === Status.Error;
    return [
      ...(page ? [(isFirst ? swapMealData : swapMealMoreData)(page.rows, page.total ?? 0)] : []),
      ...(hasNoList ? [swapMealData([], 0)] : []),
      swapMealProgressStatus(status.status),
    ];
  },
  // Ignores the loaded page if the user has changed the search term since the request.
  until: (actions) => actions.pipe(ofType(swapMealSearch, clearSwapMeal)),
});

const ofServings = (
  { foods, manualFoods, description, tags, includes, cookInstruction, ...meal }: SavedMealEntry,
  multiplier = 1,
): PlannedMeal => ({
  ...meal,
  multiplier,
  caloriesSummary: formatNumber((meal.caloriesSummary ?? 0) * multiplier, 2),
});

/** Closes the screens of a finished swap, and the recipe of the meal that was replaced. */
const leave = (swapped: MealToSwap, state: RootState, { NavigationService: { selectors } }: Services) => {
  const { MealPlannerRecipe, MealSwapRecipe, SwapMeal } = RouteNames;
  const front = selectors.currentScreenName();
  const { day, slot } = selectors.currentScreenParams() ?? {};
  const isOldRecipe = front === MealPlannerRecipe && Number(day) === swapped.dayId && slot === swapped.mealType;
  const isOpen = (front === SwapMeal || front === MealSwapRecipe) && getMealToSwap(state) === swapped;
  if (!isOpen && !isOldRecipe) return [];
  const screens = [MealPlannerRecipe, SwapMeal, MealSwapRecipe].filter((name) => selectors.isScreenInRoutes(name)());
  return [...screens.map(() => navigateBack()), clearSwapMeal()];
};

const replace = (meal: PlannedMeal, getState: () => RootState, services: Services): Observable<Action> => {
  const state = getState();
  // Reads the meal to replace before the request, because closing the list clears it.
  const mealToSwap = getMealToSwap(state);
  if (!mealToSwap) return EMPTY;
  const { mealPlanId, dayId: day, mealType, calories = 0 } = mealToSwap;
  const { mealTemplateId, multiplier, caloriesSummary = 0 } = meal;
  const userId = User.id(state);
  const sendNotification = getSendSwapNotifications(state);
  return services.mealPlanService
    .swapMeal$({ userId, mealPlanId, day, mealType, mealTemplateId, multiplier, sendNotification })
    .pipe(
      mergeMap((isPlanned): Action[] => {
        const left = leave(mealToSwap, getState(), services);
        if (!isPlanned) return [fetchMealPlan(), ...left];
        const newCaloriesSummary = getNewCaloriesSummary(getState(), userId, day, calories, caloriesSummary);
        return [
          setMealPlanMeal({ userId, day, mealType, swappingMeal: meal, multiplier, newCaloriesSummary }),
          ...left,
        ];
      }),
      catchError(handleServerError(strings.dialogs.errorSwap)),
      ifConnected,
      startWithEndWith(swapInProgress(true)),
      // Hides the loading indicator, unless the user is already replacing another meal. Then the indicator belongs to that
      // swap.
      (answers) =>
        concat(
          answers,
          defer(() => (getMealToSwap(getState()) === mealToSwap ? of(swapInProgress(false)) : EMPTY)),
        ),
    );
};

const swapEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(swapMeal, swapMealFromList),
    exhaustPer(
      () => getMealToSwap(getState()),
      (action) => {
        if (swapMeal.match(action)) {
          const { swappingMeal } = action.payload;
          const listed = getMealById(swappingMeal.mealTemplateId)(getState());
          return replace(listed ?? ofServings(swappingMeal, swappingMeal.multiplier), getState, services);
        }
        const { mealTemplateId, multiplier } = action.payload;
        const listed = getMealById(mealTemplateId)(getState());
        return listed ? replace({ ...listed, multiplier }, getState, services) : EMPTY;
      },
    ),
  );

export const swapEpics = combineEpics(openEpic, openRecipeEpic, narrowEpic, listEpic, swapEpic);
