import { map, mergeMap, switchMap, takeUntil } from 'rxjs';
import { APIDateTimeFormat, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { navigateTo } from '@/common/navigation/actions';
import { closeScreenOf } from '@/common/navigation/closeScreenOf';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { getMealTimeframeByDateTime } from '@/common/nutrition/mealTimeframes';
import { catchFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  addDiscoverToFavoriteMeal,
  deleteDiscoverFromFavoriteMeal,
  fetchDiscoverFavoriteMeal,
  fetchDiscoverMeals,
  fetchDiscoverMealsMore,
  openDiscoverRecipe,
  setDiscoverFilters,
  setDiscoverMeals,
  setDiscoverMealsFetchStatus,
  setDiscoverMealsMore,
  setToFavoriteMealState,
} from '@/feature/nutrition/mealTracker/actions/discover';
import {
  setMealTrackingDates,
  setMealTrackingMealType,
} from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import {
  deleteSavedMealEntry,
  savedMealAdded,
  savedMealsDataExists,
  setSavedMealEntry,
} from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { clearSearchDiscoverMeals, searchDiscoverMeals } from '@/feature/nutrition/mealTracker/actions/search';
import { reloadRecipe } from '@/feature/nutrition/mealTracker/epics/loadEntry';
import { markAtOnce } from '@/feature/nutrition/mealTracker/epics/markAtOnce';
import { createTemplateListEpic } from '@/feature/nutrition/mealTracker/epics/templateListEpics';
import { getDiscoverFetchRequestData } from '@/feature/nutrition/mealTracker/libraryRequests';
import {
  getDiscoverMealsAllIds,
  getDiscoverMealsSearchTerm,
  getDiscoverMealsTotal,
  getFavoriteMealState,
} from '@/feature/nutrition/mealTracker/selectors/discover';
import { savedMeal, savedMealSearchTerm, savedMealsIdList } from '@/feature/nutrition/mealTracker/selectors/savedMeals';

const listEpic = createTemplateListEpic({
  fetch: fetchDiscoverMeals,
  fetchMore: fetchDiscoverMealsMore,
  search: searchDiscoverMeals,
  clearSearch: clearSearchDiscoverMeals,
  filter: setDiscoverFilters,
  ask$: (state, { dailyNutritionService }, start, count) =>
    dailyNutritionService.getTabMealsLibrary$(getDiscoverFetchRequestData(state, start, count)),
  getKey: (state) => JSON.stringify(getDiscoverFetchRequestData(state, 0, 0)),
  getTerm: getDiscoverMealsSearchTerm,
  getIds: getDiscoverMealsAllIds,
  getTotal: getDiscoverMealsTotal,
  setPage: setDiscoverMeals,
  addPage: setDiscoverMealsMore,
  setStatus: setDiscoverMealsFetchStatus,
});

const openRecipeEpic: Epic = (actions, _store, { NavigationService: { selectors } }) =>
  actions.pipe(
    ofType(openDiscoverRecipe),
    mergeMap(({ payload }): Action[] => {
      const transition = { type: TRANSITION_TYPES.SLIDE_VERTICAL };
      if (selectors.isScreenInRoutes(RouteNames.MealTabs)()) {
        return [navigateTo(RouteNames.DiscoverRecipe, { ...payload, transition })];
      }
      // Suggests to log the recipe today. The user can select other dates only on the screen to add a meal, and that screen
      // isn't open.
      const today = getAPIFormattedDate();
      const mealType = getMealTimeframeByDateTime(dayjs().format(APIDateTimeFormat));
      return [
        setMealTrackingDates([today]),
        setMealTrackingMealType(mealType),
        navigateTo(RouteNames.DiscoverRecipe, { ...payload, mealType, dates: [today], viewedDate: today, transition }),
      ];
    }),
  );

const readFavoriteEpic: Epic = (actions, { getState }, { favoriteMealsService, User }) =>
  actions.pipe(
    ofType(fetchDiscoverFavoriteMeal),
    switchMap(({ payload: { id } }) =>
      favoriteMealsService.getFavoriteMeal$(User.id(getState()), id).pipe(
        map(({ data }): Action => setToFavoriteMealState(id, data.isFavorite ?? false)),
        catchFailure(),
        // Ignores the response if the user has changed the favourite since the request.
        takeUntil(actions.pipe(ofType(addDiscoverToFavoriteMeal, deleteDiscoverFromFavoriteMeal))),
      ),
    ),
  );

const favoriteEpic: Epic = (actions, { getState }, services) => {
  const { favoriteMealsService, User } = services;
  const add = (id: number) =>
    favoriteMealsService.addDiscoverToFavoriteMeal$(User.id(getState()), id).pipe(
      // Reloads the list of favourites immediately, because it may be opened next without a connection.
      map((): Action => savedMealAdded()),
    );
  const remove = (id: number) =>
    favoriteMealsService.deleteFromFavoriteMeal$(User.id(getState()), id, savedMeal(getState(), id)).pipe(
      mergeMap((): Action[] => {
        const state = getState();
        const entry = savedMeal(state, id);
        const listed = savedMealsIdList(state);
        const isLast = listed.length === 1 && listed[0] === id && !savedMealSearchTerm(state);
        return [
          deleteSavedMealEntry(id),
          ...(isLast ? [savedMealsDataExists(false)] : []),
          // A meal that the client has saved exists only as a favourite, so its screen closes. A recipe still exists, so its
          // screen stays open.
          ...(entry?.templateType === 'user' ? closeScreenOf(id, [RouteNames.DiscoverRecipe], services) : []),
          ...(entry && entry.templateType !== 'user' ? [setSavedMealEntry(id, entry)] : []),
        ];
      }),
    );
  return actions.pipe(
    ofType(addDiscoverToFavoriteMeal, deleteDiscoverFromFavoriteMeal),
    markAtOnce({
      isWanted: addDiscoverToFavoriteMeal.match,
      isShown: (id) => getFavoriteMealState(id)(getState()),
      show: setToFavoriteMealState,
      send: (asked) => (addDiscoverToFavoriteMeal.match(asked) ? add : remove)(asked.payload.id),
      errorText: (asked) => strings.dialogs[addDiscoverToFavoriteMeal.match(asked) ? 'errorSave' : 'errorDelete'],
    }),
  );
};

/** Epics for the recipes of the business and of the library. Not part of `mealTrackerEpic`. */
export const discoverMealsEpic = combineEpics(
  listEpic,
  openRecipeEpic,
  readFavoriteEpic,
  favoriteEpic,
  reloadEpic([RouteNames.DiscoverRecipe], ({ id }, state) => [fetchDiscoverFavoriteMeal(id), reloadRecipe(id, state)]),
);
