import { catchError, mergeMap } from 'rxjs';
import { setParams } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { calculateSampleServingPerAmount, servingToSampleServing } from '@/common/nutrition/servings';
import { MealFoodType } from '@/common/nutrition/types';
import { endForm } from '@/common/workflow/endForm';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { handleServerError, ifConnected, startWithEndWith } from '@/core/requests/helpers';
import { inPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  deleteCustomFood,
  deleteCustomMealFoodEntry,
  getFood,
  getFoodDetails,
  setCustomFoodEntryLoading,
  submitCustomFood,
} from '@/feature/nutrition/mealTracker/actions/food';
import { replaceSelectedFood } from '@/feature/nutrition/mealTracker/actions/foodPicker';
import { getFoodList, getIsFoodSearchMode } from '@/feature/nutrition/mealTracker/selectors/food';
import { getFoodSelectedServings, getSelectedFoods } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import type { CustomFood } from '@/feature/nutrition/mealTracker/types';

/** The lists of the food picker that are reloaded only if they contain the changed food. */
const otherLists = [MealFoodType.Favorites, MealFoodType.Search];
const { errorAdd, errorDelete } = strings.dialogs;

/** Passes the new id of a changed food to its details screen, if that screen is open. */
const showUnder = (id: number, before: number, { NavigationService: { selectors } }: Services) => {
  const shown = selectors.screenParams(RouteNames.MealFoodDetails)();
  return shown?.foodId === before ? [setParams(RouteNames.MealFoodDetails, { ...shown, foodId: id })] : [];
};

/** Keeps a changed food selected in the picker, with the same serving if possible. */
const keepPicked = (
  state: RootState,
  before: number,
  foodId: number,
  { name, serving: [own] }: CustomFood,
): Action[] => {
  const picked = getSelectedFoods(state)[before];
  if (!picked) return [];
  const chosen = getFoodSelectedServings(state)[before] ?? picked.sampleServing;
  const unit = servingToSampleServing(own);
  const sampleServing = unit.name === chosen.name ? calculateSampleServingPerAmount(unit, chosen.amount) : unit;
  return [replaceSelectedFood(before, foodId, { ...picked, foodId, name, sampleServing })];
};

const submitEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(submitCustomFood),
    exhaustRepeats(
      ({ payload: { foodId, ...food } }) => {
        const { dailyNutritionService, User } = services;
        const state = getState();
        const body = { ...food, userID: User.id(state) };
        const saved =
          foodId === undefined
            ? dailyNutritionService.addCustomFood$(body).pipe(
                endForm(services, () => [
                  getFood(MealFoodType.Custom),
                  // Repeats the search, because the user may have added the food after the search didn't find it.
                  ...(getIsFoodSearchMode(state) ? [getFood(MealFoodType.Search)] : []),
                ]),
              )
            : dailyNutritionService.setCustomFood$({ ...body, foodId }).pipe(
                endForm(services, (changed) => [
                  // If the server has kept the id, loads the details again, because the stored ones are outdated.
                  ...(changed.foodId === foodId ? [getFoodDetails(foodId)] : []),
                  // Shows the changed food on its details screen, which is open behind this form.
                  ...showUnder(changed.foodId, foodId, services),
                  getFood(MealFoodType.Custom),
                  getFood(MealFoodType.Recent),
                  ...otherLists
                    .filter((type) => getFoodList(type)(state).allIds.includes(foodId))
                    .map((type) => getFood(type)),
                  ...keepPicked(getState(), foodId, changed.foodId, food),
                ]),
              );
        return saved.pipe(catchError(handleServerError(errorAdd)), ifConnected);
      },
      () => services.User.id(getState()),
    ),
  );

const deleteEpic: Epic = (actions, { getState }, { dailyNutritionService, User }) =>
  actions.pipe(
    ofType(deleteCustomFood),
    mergeMap(({ payload: { id } }) =>
      dailyNutritionService.deleteCustomFood$(User.id(getState(), true), id).pipe(
        // The new load cancels an older one, whose response may still contain the food.
        mergeMap((): Action[] => [deleteCustomMealFoodEntry(id), inPlace(getFood(MealFoodType.Custom))]),
        catchError(handleServerError(errorDelete)),
        ifConnected,
        startWithEndWith<Action>(setCustomFoodEntryLoading(true), setCustomFoodEntryLoading(false)),
      ),
    ),
  );

/** Epics for custom foods. */
export const customFoodEpics = combineEpics(submitEpic, deleteEpic);
