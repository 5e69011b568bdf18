import { catchError, concatMap, EMPTY, groupBy, map, merge, mergeMap, switchMap, takeUntil } from 'rxjs';
import { whileInView } from '@/common/user/whileInView';
import { catchFailure, handleServerError, startWithEndWith } from '@/core/requests/helpers';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { Action } from '@/core/store/action';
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
} from '@/feature/mealTracker/actions/food';
import { getFoodDetailsEntry, getIsFavoriteFood } from '@/feature/mealTracker/selectors/food';

const loadEpic: Epic = (actions, { getState }, { dailyNutritionService, User }) =>
  actions.pipe(
    ofType(getFoodDetails),
    mergeMap(({ payload: { foodId } }) => {
      const state = getState();
      // Several rows and screens may want to know at once.
      if (getFoodDetailsEntry(state, foodId)?.isLoading) return EMPTY;
      return dailyNutritionService.getFood$(User.id(state), foodId).pipe(
        map(({ data }) => setFoodDetails(foodId, { isLoading: false, data })),
        catchFailure(setFoodDetails(foodId, { isLoading: false })),
        startWithEndWith(setFoodDetails(foodId, { isLoading: true })),
        whileInView(actions),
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

/** A food is marked at once. What is sent of it goes out in turn, so that the last tap holds on the server, too. */
const favoriteEpic: Epic = (actions, { getState }, { dailyNutritionService, User }) =>
  actions.pipe(
    ofType(addFavoriteFood, deleteFavoriteFood),
    groupBy(({ payload }) => payload.id),
    mergeMap((wishes) => {
      const foodId = wishes.key;
      const shown = wishes.pipe(map((wish) => setFavoriteFood(foodId, addFavoriteFood.match(wish))));
      const sent = wishes.pipe(
        concatMap((wish) => {
          const isWanted = addFavoriteFood.match(wish);
          const userID = User.id(getState());
          const answer = isWanted
            ? dailyNutritionService.addFavoriteFood$(userID, foodId)
            : dailyNutritionService.deleteFavoriteFood$(userID, foodId);
          return answer.pipe(
            onlyAccepted,
            mergeMap((): Action[] => []),
            catchError((failure) => {
              const isStillShown = getIsFavoriteFood(getState(), foodId) === isWanted;
              const undone = isStillShown ? [setFavoriteFood(foodId, !isWanted)] : [];
              return handleServerError(strings.dialogs.errorSave, undone)(failure);
            }),
          );
        }),
      );
      return merge(shown, sent);
    }),
  );

const favoriteStateEpic: Epic = (actions, { getState }, { dailyNutritionService, User }) =>
  actions.pipe(
    ofType(fetchFavoriteFoodState),
    mergeMap(({ payload: { foodId } }) =>
      dailyNutritionService.getFavoriteFood$(User.id(getState()), foodId).pipe(
        map(({ data }) => setFavoriteFoodState(foodId, !!data.isFavorite)),
        catchFailure(),
        // The user knows better.
        takeUntil(actions.pipe(ofType(addFavoriteFood, deleteFavoriteFood))),
        whileInView(actions),
      ),
    ),
  );

/** One food: its values, its barcode, and whether it is a favourite. */
export const foodDetailsEpics = combineEpics(loadEpic, barcodeEpic, favoriteEpic, favoriteStateEpic);
