import { EMPTY, ignoreElements, map, mergeMap, switchMap, takeUntil } from 'rxjs';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  addFavoriteFood,
  clearBarcodeInfo,
  deleteFavoriteFood,
  fetchFavoriteFoodState,
  getFoodDetails,
  getFoodDetailsByBarcode,
  setBarcodeInfo,
  setFavoriteFood,
  setFavoriteFoodState,
  setFoodDetails,
} from '@/feature/nutrition/mealTracker/actions/food';
import { markAtOnce } from '@/feature/nutrition/mealTracker/epics/markAtOnce';
import { getFoodDetailsEntry, getIsFavoriteFood } from '@/feature/nutrition/mealTracker/selectors/food';

const loadEpic: Epic = (actions, { getState }, { dailyNutritionService, User }) =>
  actions.pipe(
    ofType(getFoodDetails),
    mergeMap(({ payload: { foodId } }) => {
      const state = getState();
      // Ignores a second request while the food is loading, because several components may request it at once.
      if (getFoodDetailsEntry(state, foodId)?.isLoading) return EMPTY;
      return dailyNutritionService.getFood$(User.id(state), foodId).pipe(
        map(({ data }) => setFoodDetails(foodId, { isLoading: false, data })),
        catchFailure(setFoodDetails(foodId, { isLoading: false })),
        startWithEndWith(setFoodDetails(foodId, { isLoading: true })),
        untilUserSwitched(actions),
      );
    }),
  );

const barcodeEpic: Epic = (actions, { getState }, { dailyNutritionService, User }) =>
  actions.pipe(
    ofType(getFoodDetailsByBarcode),
    switchMap(({ payload }) => {
      const scannedBarcode = payload.barcode.trim();
      return dailyNutritionService.getFoodByBarcode$(User.id(getState()), scannedBarcode).pipe(
        map(({ data }) => setBarcodeInfo({ scannedBarcode, data, status: data ? 'success' : 'notFound' })),
        catchFailure(setBarcodeInfo({ scannedBarcode, status: 'error' })),
        startWithEndWith(setBarcodeInfo({ scannedBarcode, status: 'loading' })),
        takeUntil(actions.pipe(ofType(clearBarcodeInfo))),
      );
    }),
  );

const favoriteEpic: Epic = (actions, { getState }, { dailyNutritionService, User }) =>
  actions.pipe(
    ofType(addFavoriteFood, deleteFavoriteFood),
    markAtOnce({
      isWanted: addFavoriteFood.match,
      isShown: (foodId) => getIsFavoriteFood(getState(), foodId),
      show: setFavoriteFood,
      send: (asked) => {
        const userID = User.id(getState());
        const answer = addFavoriteFood.match(asked)
          ? dailyNutritionService.addFavoriteFood$(userID, asked.payload.id)
          : dailyNutritionService.deleteFavoriteFood$(userID, asked.payload.id);
        return answer.pipe(ignoreElements());
      },
      errorText: () => strings.dialogs.errorSave,
    }),
  );

const favoriteStateEpic: Epic = (actions, { getState }, { dailyNutritionService, User }) =>
  actions.pipe(
    ofType(fetchFavoriteFoodState),
    mergeMap(({ payload: { foodId } }) =>
      dailyNutritionService.getFavoriteFood$(User.id(getState()), foodId).pipe(
        map(({ data }) => setFavoriteFoodState(foodId, !!data.isFavorite)),
        catchFailure(),
        // Ignores the response if the user has changed the favourite since the request.
        takeUntil(actions.pipe(ofType(addFavoriteFood, deleteFavoriteFood))),
        untilUserSwitched(actions),
      ),
    ),
  );

/** Epics for the details of a food, its barcode and its favourite state. */
export const foodDetailsEpics = combineEpics(
  loadEpic,
  barcodeEpic,
  favoriteEpic,
  favoriteStateEpic,
  reloadEpic([RouteNames.MealFoodDetails], ({ foodId }) => fetchFavoriteFoodState(foodId)),
);
