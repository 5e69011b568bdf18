/*
 * Holds the food lists of the meal tracker and the foods they refer to. A list keeps only ids, a
 * total and flags, while its rows sit in the shared map `mealFoodListById`, so a food that appears
 * in several lists is stored once. Loaded pages go through `addPage`, which writes the rows first
 * and then the ids. Full details are kept apart in `mealFoodById`, but they refresh the row of the
 * food too. A second, small reducer holds the flag of the alert for custom foods.
 */
import { servingsToSampleServings } from '@/common/nutrition/servings';
import { type Food, MealFoodType } from '@/common/nutrition/types';
import { createReducer } from '@/core/store/reducer';
import * as actions from '@/feature/nutrition/mealTracker/actions/food';
import type { FoodList, FoodListItem, FoodPage, MealFoodState } from '@/feature/nutrition/mealTracker/types';

/**
 * The four lists start as this same object, and a cleared search returns to it. That works because
 * the cases change a draft of the state, not the object itself.
 */
const emptyList: FoodList = {
  allIds: [],
  total: 0,
  isLoading: false,
  isLoadingMore: false,
  isError: false,
  isComplete: false,
};

const initialState: MealFoodState = {
  search: '',
  isSearchMode: false,
  count: 50,
  recentFood: emptyList,
  favoriteFood: emptyList,
  customFood: emptyList,
  searchFood: emptyList,
  mealFoodListById: {},
  mealFoodById: {},
  favoriteFoodById: {},
  scannedBarcodeData: { scannedBarcode: '' },
  customFoodEntryLoading: false,
};

const toListItem = ({ foodId, name, isUsda, imageId, serving }: Food): FoodListItem => {
  const servings = servingsToSampleServings(serving);
  return { foodId, name, isUsda, imageId, sampleServing: servings[0], serving: servings };
};

/**
 * If a food occurs twice in `foods`, the last one wins in `byId`, while `allIds` contains both.
 * `addPage` removes the duplicate id.
 */
const normalizeDataForStore = (foods: readonly Food[]) => ({
  byId: Object.fromEntries(foods.map((food) => [food.foodId, toListItem(food)])),
  allIds: foods.map(({ foodId }) => foodId),
});

/** Adds a new favourite at the top, as the server does. */
const setFavoriteFoods = (list: FoodList, foodId: number, isFavorite: boolean): FoodList => {
  // Without this check, repeating a change would move `total` away from the real number. Deleting
  // a food relies on it too, because it calls this for lists that may not contain the food.
  if (list.allIds.includes(foodId) === isFavorite) return list;
  if (isFavorite) return { ...list, allIds: [foodId, ...list.allIds], total: list.total + 1 };
  return { ...list, allIds: list.allIds.filter((id) => id !== foodId), total: list.total - 1 };
};

/**
 * `before` holds the ids that stay in front of the page: none for a first page, the current ids of
 * the list for a following one.
 */
const addPage = (state: MealFoodState, type: MealFoodType, { foods, total, isLast }: FoodPage, before: number[]) => {
  const { byId, allIds } = normalizeDataForStore(foods);
  Object.assign(state.mealFoodListById, byId);
  // The set keeps the first position of an id: [90, 1, 2] followed by a page with [2, 3] gives
  // [90, 1, 2, 3]. The two loading flags aren't touched, as they have their own actions.
  Object.assign(state[type], {
    allIds: [...new Set([...before, ...allIds])],
    total,
    isError: false,
    isComplete: isLast,
  });
  // Only sets flags and clears none, because a food that is absent from this page can still be a
  // favourite on another one.
  if (type === MealFoodType.Favorites) for (const id of allIds) state.favoriteFoodById[id] = true;
};

export const mealFoodReducer = createReducer(initialState, (on) => {
  on.addCase(actions.setFoodSearch, (state, { payload: { search } }) => {
    state.search = search;
    state.isSearchMode = search !== '';
    // An empty search drops the results. Any other search keeps the old ones until `setFoodList`
    // replaces them.
    if (!search) state.searchFood = emptyList;
  })
    .addCase(actions.setFoodListLoading, (state, { payload: { type, isLoading } }) => {
      state[type].isLoading = isLoading;
    })
    .addCase(actions.setFoodListLoadingMore, (state, { payload: { type, isLoadingMore } }) => {
      state[type].isLoadingMore = isLoadingMore;
    })
    .addCase(actions.setFoodListError, (state, { payload: { type, isError } }) => {
      state[type].isError = isError;
    })
    .addCase(actions.setFoodList, (state, { payload: { type, page } }) => addPage(state, type, page, []))
    .addCase(actions.setFoodListMore, (state, { payload: { type, page } }) =>
      addPage(state, type, page, state[type].allIds),
    )
    .addCase(actions.setFoodDetails, (state, { payload: { foodId, details } }) => {
      // Stored even without `data`, so a failed load can be told from a food that was never
      // requested.
      state.mealFoodById[foodId] = details;
      // Also stores the food for the rows of selected foods, because it may be missing in the loaded lists.
      if (details.data) state.mealFoodListById[foodId] = toListItem(details.data);
    })
    .addCase(actions.setFavoriteFood, (state, { payload: { foodId, isFavorite } }) => {
      state.favoriteFoodById[foodId] = isFavorite;
      // Flag and list change together here, and the total with them: 50 loaded foods of 53 become
      // 51 of 54.
      state.favoriteFood = setFavoriteFoods(state.favoriteFood, foodId, isFavorite);
    })
    // Doesn't add the food to the list of favourites. The next page is requested by the number of foods in the list, so an
    // additional food would make the list skip another one.
    .addCase(actions.setFavoriteFoodState, ({ favoriteFoodById }, { payload: { foodId, isFavorite } }) => {
      favoriteFoodById[foodId] = isFavorite;
    })
    .addCase(actions.setBarcodeInfo, (state, { payload }) => {
      state.scannedBarcodeData = payload;
      if (payload.data) state.mealFoodListById[payload.data.foodId] = toListItem(payload.data);
    })
    .addCase(actions.clearBarcodeInfo, (state) => {
      state.scannedBarcodeData = initialState.scannedBarcodeData;
    })
    .addCase(actions.setCustomFoodEntryLoading, (state, { payload }) => {
      state.customFoodEntryLoading = payload.isLoading;
    })
    .addCase(actions.deleteCustomMealFoodEntry, (state, { payload: { foodId } }) => {
      // Despite its name, the helper works for every type of list: with `false` it removes the id
      // and lowers the total where the food was listed.
      for (const type of Object.values(MealFoodType)) state[type] = setFavoriteFoods(state[type], foodId, false);
      delete state.mealFoodListById[foodId];
      delete state.mealFoodById[foodId];
      delete state.favoriteFoodById[foodId];
    });
});

/**
 * The payload becomes the whole state, so it has to contain `showAlert`.
 */
export const customFoodAlertReducer = createReducer({ showAlert: true }, (on) => {
  on.addCase(actions.setShowEditCustomFoodAlert, (_, { payload }) => payload);
});
