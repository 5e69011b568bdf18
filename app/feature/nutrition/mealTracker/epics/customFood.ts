import { catchError, map, mergeMap } from 'rxjs';
import { type Food, MealFoodType } from '@/common/nutrition/types';
import { leaveScreen } from '@/common/user/requests/leaveScreen';
import { createAddOnce } from '@/core/requests/addOnce';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { handleServerError, startWithEndWith } from '@/core/requests/helpers';
import { onlyAccepted } from '@/core/server/onlyAccepted';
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
/** Own foods are listed from the newest on. */
const NEWEST = 20;
const { errorAdd, errorDelete } = strings.dialogs;
const withProgress = startWithEndWith<Action>(setCustomFoodEntryLoading(true), setCustomFoodEntryLoading(false));

const isSame = (food: Food, { name, serving: [serving] }: Pick<Food, 'name' | 'serving'>) =>
  food.name === name &&
  food.serving.some(
    (known) =>
      known.name === serving?.name &&
      known.amount === serving.amount &&
      serving.nutrients.every(({ nutrNo, nutrVal }) =>
        known.nutrients.some((nutrient) => nutrient.nutrNo === nutrNo && nutrient.nutrVal === nutrVal),
      ),
  );

const submitEpic: Epic = (actions, { getState }, services) => {
  const addOnce = createAddOnce(services);
  return actions.pipe(
    ofType(submitCustomFood),
    exhaustRepeats(
      ({ payload: { foodId, wasSent, ...food } }) => {
        const { dailyNutritionService, User } = services;
        const state = getState();
        const body = { ...food, userID: User.id(state) };
        const leave = leaveScreen(services);
        const saved =
          foodId === undefined
            ? addOnce<unknown>({
                wish: body,
                wasSent,
                add$: () => dailyNutritionService.addCustomFood$(body).pipe(onlyAccepted),
                find$: () =>
                  dailyNutritionService
                    .getFoodList$({ userID: body.userID, type: MealFoodType.Custom, start: 0, count: NEWEST })
                    .pipe(map(({ data }) => data.foods.find((one) => isSame(one, body)))),
              }).pipe(
                mergeMap((): Action[] => [
                  ...leave(),
                  getFood(MealFoodType.Custom),
                  // It was added since a search hadn't found it.
                  ...(getIsFoodSearchMode(state) ? [getFood(MealFoodType.Search)] : []),
                ]),
              )
            : dailyNutritionService.setCustomFood$({ ...body, foodId }).pipe(
                onlyAccepted,
                mergeMap(({ data }): Action[] => [
                  // Under an id that has stayed the same the food is known as it was.
                  ...(data.foodId === foodId ? [getFoodDetails(foodId)] : []),
                  // It returns to the food's screen, which then shows the changed food. Unless the form was left meanwhile.
                  ...(leave().length ? [openFoodDetails(data.foodId, FoodScreenType.foodPicker)] : []),
                  getFood(MealFoodType.Custom),
                  getFood(MealFoodType.Recent),
                  ...otherLists
                    .filter((type) => getFoodList(type)(state).allIds.includes(foodId))
                    .map((type) => getFood(type)),
                  ...(getSelectedFoodAllIds(state).includes(foodId) ? [removeSelectedFood(foodId)] : []),
                ]),
              );
        return saved.pipe(catchError(handleServerError(errorAdd)), withProgress);
      },
      () => services.User.id(getState()),
    ),
  );
};

const deleteEpic: Epic = (actions, { getState }, { dailyNutritionService, User }) =>
  actions.pipe(
    ofType(deleteCustomFood),
    exhaustRepeats(({ payload: { id } }) =>
      dailyNutritionService.deleteCustomFood$(User.id(getState(), true), id).pipe(
        onlyAccepted,
        mergeMap((): Action[] => [deleteCustomMealFoodEntry(id)]),
        catchError(handleServerError(errorDelete)),
        withProgress,
      ),
    ),
  );

/** Foods of the client's own. */
export const customFoodEpics = combineEpics(submitEpic, deleteEpic);
