import { concat, EMPTY, map, merge, mergeMap, type Observable, of } from 'rxjs';
import { backTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { calculateFoodsSummaryAndMacroSplit, prepareFoodForServer } from '@/common/nutrition/foods';
import type { MealFoodEntry, SavedMealEntry } from '@/common/nutrition/types';
import { createUnsaved, finishLeftOvers } from '@/core/queues/unsaved';
import { getErrorResponseData } from '@/core/requests/helpers';
import { changesOf } from '@/core/requests/layOver';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  addSavedMealFood,
  changeSavedMealDescription,
  changeSavedMealName,
  deleteSavedMealFood,
  editSavedMealFood,
  saveSavedMeal,
  setSavedMealDescription,
  setSavedMealEntryData,
  setSavedMealFoodAndSummary,
  setSavedMealName,
  showFavoriteMealNameModal,
} from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { createEditQueue } from '@/feature/nutrition/mealTracker/epics/editQueue';
import { layLeftOver } from '@/feature/nutrition/mealTracker/epics/unsavedMeals';
import { findFood } from '@/feature/nutrition/mealTracker/findFood';
import { getFoodSelectedServing } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { savedMeal, savedMealsListItem } from '@/feature/nutrition/mealTracker/selectors/savedMeals';

/** A meal can get another name before its foods are loaded. */
type Edited = Pick<SavedMealEntry, 'mealName'> & Partial<SavedMealEntry>;
type ChangeFoods = (foods: MealFoodEntry[]) => MealFoodEntry[];

const { errorDelete, errorSave, errorUnableToLoad } = strings.dialogs;

/** All of it that can be changed, as it is sent. */
const toWhole = (mealTemplateId: number, { mealName, description, foods }: Edited) => ({
  ...{ mealTemplateId, mealName, description },
  foods: foods && prepareFoodForServer(foods),
});
const withSummary = (foods: MealFoodEntry[]) => ({ foods, ...calculateFoodsSummaryAndMacroSplit(foods) });

/** Changes of the client's favourite meals. All are shown before the server has them. */
export const savedMealEditEpic: Epic = (actions, store, services) => {
  const { getState } = store;
  const { dailyNutritionService } = services;
  const keep = createUnsaved(store, services);
  const enqueue = createEditQueue<Edited>(
    (key, fields) =>
      fields.mealName === undefined
        ? setSavedMealEntryData(Number(key), fields)
        : changeSavedMealName(Number(key), fields.mealName),
    (key, meal, saved) =>
      keep(key, meal && saveSavedMeal({ ...toWhole(Number(key), meal), seen: saved && toWhole(Number(key), saved) })),
  );

  const editFoods = (id: number, change: ChangeFoods, failure: string): Observable<Action> => {
    const entry = savedMeal(getState(), id);
    if (!entry) return EMPTY;
    return concat(
      of(setSavedMealFoodAndSummary(id, withSummary(change(entry.foods)))),
      enqueue(id, entry, {
        change: ({ foods = entry.foods }) => withSummary(change(foods)),
        save$: ({ mealName, foods = [] }) =>
          dailyNutritionService.setSavedMeal$({ mealTemplateId: id, mealName, foods: prepareFoodForServer(foods) }),
        failure,
      }),
    );
  };
  /** Changes one food. Another edit may have changed it meanwhile, or moved it. */
  const editFood = (
    id: number,
    food: MealFoodEntry | undefined,
    change: (food: MealFoodEntry) => MealFoodEntry[],
    failure: string,
  ) =>
    food
      ? editFoods(
          id,
          (foods) => {
            const place = findFood(foods, food);
            return foods.flatMap((one, index) => (index === place ? change(one) : one));
          },
          failure,
        )
      : EMPTY;
  const getFood = ({ mealTemplateId, foodId, index }: { mealTemplateId: number; foodId?: number; index?: number }) => {
    const foods = savedMeal(getState(), mealTemplateId)?.foods ?? [];
    return index === undefined ? foods.find((food) => foodId && food.foodId === foodId) : foods[index];
  };

  const deletedFoods = actions.pipe(
    ofType(deleteSavedMealFood),
    mergeMap(({ payload }) => editFood(payload.mealTemplateId, getFood(payload), () => [], errorDelete)),
  );

  const addedFoods = actions.pipe(
    ofType(addSavedMealFood),
    mergeMap(({ payload: { mealTemplateId, newFood } }) => editFoods(mealTemplateId, () => newFood, errorUnableToLoad)),
  );

  const servings = actions.pipe(
    ofType(editSavedMealFood),
    mergeMap(({ payload }) => {
      const serving = getFoodSelectedServing(payload.foodId)(getState());
      if (!serving) return EMPTY;
      const { name: unit, amount, calories, proteins, carbs, fat } = serving;
      return editFood(
        payload.mealTemplateId,
        getFood(payload),
        ({ convertedAmount, convertedUnit, ...food }) => [{ ...food, unit, amount, calories, proteins, carbs, fat }],
        errorUnableToLoad,
      );
    }),
  );

  const names = actions.pipe(
    ofType(setSavedMealName),
    mergeMap(({ payload: { mealTemplateId, mealName } }) => {
      const item = savedMealsListItem(getState(), mealTemplateId);
      if (!item) return EMPTY;
      return concat(
        of(changeSavedMealName(mealTemplateId, mealName)),
        enqueue(mealTemplateId, savedMeal(getState(), mealTemplateId) ?? item, {
          change: () => ({ mealName }),
          save$: () => dailyNutritionService.setSavedMeal$({ mealTemplateId, mealName }),
          failure: errorSave,
          answer: (failure) =>
            getErrorResponseData(failure)?.code === RefusalCode.mealNameTaken
              ? showFavoriteMealNameModal({ mealTemplateId, name: mealName, isError: true })
              : undefined,
        }),
      );
    }),
  );

  const descriptions = actions.pipe(
    ofType(setSavedMealDescription),
    mergeMap(({ payload: { mealTemplateId, description } }) => {
      const entry = savedMeal(getState(), mealTemplateId);
      if (!entry) return EMPTY;
      return concat(
        of(changeSavedMealDescription(mealTemplateId, description), backTo(RouteNames.SavedMeals)),
        enqueue(mealTemplateId, entry, {
          change: () => ({ description }),
          save$: ({ mealName }) => dailyNutritionService.setSavedMeal$({ mealTemplateId, mealName, description }),
          failure: errorUnableToLoad,
        }),
      );
    }),
  );

  const leftOvers = actions.pipe(
    ofType(saveSavedMeal),
    finishLeftOvers(({ payload: { seen, ...edited } }) => {
      const id = edited.mealTemplateId;
      return dailyNutritionService.getSavedMeal$(id).pipe(
        mergeMap(({ data }) => {
          const latest = toWhole(id, data);
          const meal = seen ? layLeftOver(seen, edited, latest) : edited;
          // What isn't sent stays.
          const { description, foods } = changesOf(latest, meal);
          const request = { mealTemplateId: id, mealName: meal.mealName, description, foods };
          return dailyNutritionService.setSavedMeal$(request).pipe(
            // The list may have been loaded before.
            map(() => changeSavedMealName(id, meal.mealName)),
          );
        }),
      );
    }),
  );

  return merge(deletedFoods, addedFoods, servings, names, descriptions, leftOvers);
};
