import { concat, EMPTY, map, of, switchMap, timer } from 'rxjs';
import { formatMealSearchTerm } from '@/common/nutrition/mealTexts';
import { MealFoodType } from '@/common/nutrition/types';
import { searchEither$ } from '@/common/search/plainSigns';
import { Status } from '@/core/requests/fetchStatus';
import { pagesEpic } from '@/core/requests/pages';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import {
  getFood,
  getMoreFood,
  setFoodList,
  setFoodListError,
  setFoodListLoading,
  setFoodListLoadingMore,
  setFoodListMore,
  setFoodSearch,
} from '@/feature/nutrition/mealTracker/actions/food';
import type { FoodPage } from '@/feature/nutrition/mealTracker/types';

/** Milliseconds after the last typed character until the search starts. */
const PAUSE = 300;
const nothing: FoodPage = { foods: [], total: 0, isLast: true };

const ask$ = (type: MealFoodType, start: number, state: RootState, { dailyNutritionService, User }: Services) => {
  const { count, search } = state.mealTracker.mealFood;
  const request = { userID: User.id(state), type, start, count };
  const load$ = (searchTerm?: string) =>
    dailyNutritionService.getFoodList$({ ...request, searchTerm }).pipe(map(({ data }) => data));
  if (type !== MealFoodType.Search) return load$();
  const term = formatMealSearchTerm(search);
  return term ? searchEither$(term, load$, ({ total }) => total) : of(nothing);
};

const searchEpic: Epic = (actions) =>
  actions.pipe(
    ofType(setFoodSearch),
    switchMap(({ payload: { search } }) =>
      search
        ? concat(
            of(setFoodListLoading(MealFoodType.Search, true)),
            timer(PAUSE).pipe(map(() => getFood(MealFoodType.Search))),
          )
        : EMPTY,
    ),
  );

const foodPagesEpic = pagesEpic({
  first: getFood,
  next: getMoreFood,
  getKey: ({ payload }) => payload.type,
  isBusy: (state, { key }) => state.mealTracker.mealFood[key].isLoading,
  getHeld: (state, { key }) => {
    const { allIds, isComplete } = state.mealTracker.mealFood[key];
    return { rows: allIds, hasMore: !isComplete };
  },
  idKey: 'foodId',
  load: ({ key, start }, state, services) =>
    ask$(key, start, state, services).pipe(map(({ foods, ...page }) => ({ rows: foods, ...page }))),
  store: ({ isFirst, isLoading, isGivenUp, status, page }, { key }) => {
    const foods = page && { foods: page.rows, total: page.total ?? 0, isLast: !page.hasMore };
    if (!isFirst) return [...(foods ? [setFoodListMore(key, foods)] : []), setFoodListLoadingMore(key, isLoading)];
    // Keeps the loading indicator, because the user is typing a new search term.
    if (isGivenUp) return [];
    const hasFailed = status.status === Status.Error;
    return [
      ...(foods ? [setFoodList(key, foods)] : []),
      // After a failed search, clears the results of the previous search term.
      ...(hasFailed && key === MealFoodType.Search ? [setFoodList(key, nothing)] : []),
      ...(hasFailed ? [setFoodListError(key, true)] : []),
      setFoodListLoading(key, isLoading),
    ];
  },
  until: (actions, key) => (key === MealFoodType.Search ? actions.pipe(ofType(setFoodSearch)) : EMPTY),
});

/** Epics for the lists of the food picker. */
export const foodListEpics = combineEpics(searchEpic, foodPagesEpic);
