import { catchError, mergeMap } from 'rxjs';
import { MealFoodType } from '@/common/nutrition/types';
import { leaveScreen } from '@/common/user/requests/leaveScreen';
import { handleServerError, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  deleteCustomFood,
  deleteCustomMealFoodEntry,
  getFood,
  getFoodDetails,
  openFoodDetails,
  setCustomFoodEntryLoading,
  submitCustomFood,
} from '@/feature/nutrition/mealTracker/actions/food';
import { removeSelectedFood } from '@/feature/nutrition/mealTracker/actions/foodPicker';
import { getFoodList, getIsFoodSearchMode } from '@/feature/nutrition/mealTracker/selectors/food';
import { getSelectedFoodAllIds } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { FoodScreenType } from '@/feature/nutrition/mealTracker/types';

/** They show a changed food as it was, if they do. */
const otherLists = [MealFoodType.Favorites, MealFoodType.Search];
const { errorAdd, errorDelete } = strings.dialogs;
const withProgress = startWithEndWith<Action>(setCustomFoodEntryLoading(true), setCustomFoodEntryLoading(false));

const submitEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(submitCustomFood),
    mergeMap(({ payload: { foodId, ...food } }) => {
      const { dailyNutritionService, User } = services;
      const state = getState();
      const body = { ...food, userID: User.id(state) };
      const leave = leaveScreen(services);
      const saved =
        foodId === undefined
          ? dailyNutritionService.addCustomFood$(body).pipe(
              mergeMap((): Action[] => [
                ...leave(),
                getFood(MealFoodType.Custom),
                // It was added since a search hadn't found it.
                ...(getIsFoodSearchMode(state) ? [getFood(MealFoodType.Search)] : []),
              ]),
            )
          : dailyNutritionService.setCustomFood$({ ...body, foodId }).pipe(
              mergeMap((changed): Action[] => [
                // Under an id that has stayed the same the food is known as it was.
                ...(changed.foodId === foodId ? [getFoodDetails(foodId)] : []),
                // It returns to the food's screen, which then shows the changed food. Unless the form was left meanwhile.
                ...(leave().length ? [openFoodDetails(changed.foodId, FoodScreenType.foodPicker)] : []),
                getFood(MealFoodType.Custom),
                getFood(MealFoodType.Recent),
                ...otherLists
                  .filter((type) => getFoodList(type)(state).allIds.includes(foodId))
                  .map((type) => getFood(type)),
                ...(getSelectedFoodAllIds(state).includes(foodId) ? [removeSelectedFood(foodId)] : []),
              ]),
            );
      return saved.pipe(catchError(handleServerError(errorAdd)), withProgress);
    }),
  );

const deleteEpic: Epic = (actions, { getState }, { dailyNutritionService, User }) =>
  actions.pipe(
    ofType(deleteCustomFood),
    mergeMap(({ payload: { id } }) =>
      dailyNutritionService.deleteCustomFood$(User.id(getState(), true), id).pipe(
        mergeMap((): Action[] => [deleteCustomMealFoodEntry(id)]),
        catchError(handleServerError(errorDelete)),
        withProgress,
      ),
    ),
  );

/** Foods of the client's own. */
export const customFoodEpics = combineEpics(submitEpic, deleteEpic);
