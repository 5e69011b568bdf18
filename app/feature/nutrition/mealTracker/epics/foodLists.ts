import {
  concat,
  EMPTY,
  exhaustMap,
  filter,
  groupBy,
  map,
  merge,
  mergeMap,
  of,
  switchMap,
  takeUntil,
  timer,
} from 'rxjs';
import { formatMealSearchTerm } from '@/common/nutrition/mealTexts';
import { MealFoodType } from '@/common/nutrition/types';
import { whileInView } from '@/common/user/whileInView';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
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

/** Milliseconds in which nobody types on. */
const PAUSE = 300;
const nothing: FoodPage = { foods: [], total: 0, isLast: true };

const ask$ = (type: MealFoodType, start: number, state: RootState, { dailyNutritionService, User }: Services) => {
  const { count, search } = state.mealTracker.mealFood;
  const request = { userID: User.id(state), type, start, count };
  if (type !== MealFoodType.Search) return dailyNutritionService.getFoodList$(request).pipe(map(({ data }) => data));
  const searchTerm = formatMealSearchTerm(search);
  return searchTerm
    ? dailyNutritionService.getFoodList$({ ...request, searchTerm }).pipe(map(({ data }) => data))
    : of(nothing);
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

const loadEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(getFood),
    groupBy(({ payload }) => payload.type),
    mergeMap((wishes) => {
      const type = wishes.key;
      const isSearch = type === MealFoodType.Search;
      const typedOn = isSearch ? actions.pipe(ofType(setFoodSearch)) : EMPTY;
      // What an earlier search has found isn't an answer to this one.
      const failed: Action[] = [...(isSearch ? [setFoodList(type, nothing)] : []), setFoodListError(type, true)];
      return wishes.pipe(
        switchMap(() =>
          ask$(type, 0, getState(), services).pipe(
            map((page): Action => setFoodList(type, page)),
            catchFailure(...failed),
            startWithEndWith(setFoodListLoading(type, true), setFoodListLoading(type, false)),
            takeUntil(typedOn),
            whileInView(actions),
          ),
        ),
      );
    }),
  );

const loadMoreEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(getMoreFood),
    groupBy(({ payload }) => payload.type),
    mergeMap((wishes) => {
      const type = wishes.key;
      const begunAnew = merge(
        actions.pipe(
          ofType(getFood),
          filter(({ payload }) => payload.type === type),
        ),
        actions.pipe(
          ofType(setFoodSearch),
          filter(() => type === MealFoodType.Search),
        ),
      );
      return wishes.pipe(
        exhaustMap(() => {
          const state = getState();
          const { allIds, isComplete, isLoading } = state.mealTracker.mealFood[type];
          if (isComplete || isLoading) return EMPTY;
          return ask$(type, allIds.length, state, services).pipe(
            map((page) => setFoodListMore(type, page)),
            catchFailure(),
            takeUntil(begunAnew),
            startWithEndWith(setFoodListLoadingMore(type, true), setFoodListLoadingMore(type, false)),
            whileInView(actions),
          );
        }),
      );
    }),
  );

/** What the food picker lists. */
export const foodListEpics = combineEpics(searchEpic, loadEpic, loadMoreEpic);
