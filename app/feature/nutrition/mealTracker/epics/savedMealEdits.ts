import { catchError, concat, EMPTY, filter, ignoreElements, map, merge, mergeMap, type Observable, of } from 'rxjs';
import { backTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { calculateFoodsSummaryAndMacroSplit } from '@/common/nutrition/foods';
import type { EditedMeal, MealFoodEntry } from '@/common/nutrition/types';
import { finishSpecificWorkflow } from '@/common/workflow/actions';
import { createUnsaved, finishLeftOvers } from '@/core/queues/unsaved';
import { checkConnectionBefore, getErrorResponseData, handleServerError, isNotThere } from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { takeBack } from '@/feature/nutrition/dailyNutrition/edits';
import {
  addSavedMealFood,
  changeSavedMealDescription,
  changeSavedMealName,
  deleteSavedMealEntry,
  deleteSavedMealFood,
  editSavedMealFood,
  saveSavedMeal,
  setSavedMealDescription,
  setSavedMealFoodAndSummary,
  setSavedMealName,
  showFavoriteMealNameModal,
} from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { changeFood, mergePickedFoods } from '@/feature/nutrition/mealTracker/changeFoods';
import { getFoodSelectedServing } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { savedMeal, savedMealsListItem } from '@/feature/nutrition/mealTracker/selectors/savedMeals';
import { keepUnsavedFoods } from '@/feature/nutrition/mealTracker/unsavedFoods';
import { followDescription } from '@/feature/nutrition/mealTracker/writtenDescriptions';

const { errorDelete, errorSave, errorUnableToLoad } = strings.dialogs;

const show = (id: number, { mealName, description, foods }: Partial<EditedMeal>): Action[] => [
  ...(mealName === undefined ? [] : [changeSavedMealName(id, mealName)]),
  ...(description === undefined ? [] : [changeSavedMealDescription(id, description)]),
  ...(foods ? [setSavedMealFoodAndSummary(id, { foods, ...calculateFoodsSummaryAndMacroSplit(foods) })] : []),
];

/** Saves changes of favourite meals. All are shown before the server has confirmed them. */
export const savedMealEditEpic: Epic = (actions, store, services) => {
  const { getState } = store;
  const { dailyNutritionService } = services;
  const keepWhile = createUnsaved(store, services);

  const getMeal = (id: number): EditedMeal | undefined => {
    const { mealName, description, foods }: Partial<EditedMeal> =
      savedMeal(getState(), id) ?? savedMealsListItem(getState(), id) ?? {};
    return mealName === undefined ? undefined : { mealName, description, foods };
  };
  const edit = (
    mealTemplateId: number,
    fields: Partial<EditedMeal> | undefined,
    failure: string,
    /** Can return an action that handles the error. If it returns `undefined`, the error message is shown. */
    answer: (error: unknown) => Action | undefined = () => undefined,
    /** Returns the actions that follow a failure. */
    failed: () => Action[] = () => [],
  ): Observable<Action> => {
    const seen = getMeal(mealTemplateId);
    if (!seen || !fields) return EMPTY;
    const change = { seen, edited: { ...seen, ...fields } };
    const saved$ = dailyNutritionService.setSavedMeal$(mealTemplateId, change).pipe(
      ignoreElements(),
      catchError((error) => {
        // Removes the meal if another phone has deleted it.
        if (isNotThere(error)) return of(deleteSavedMealEntry(mealTemplateId));
        followDescription(mealTemplateId, error);
        const undone = [...show(mealTemplateId, takeBack(change, getMeal(mealTemplateId) ?? seen)), ...failed()];
        const answered = answer(error);
        return answered ? [...undone, answered] : handleServerError(failure, undone)(error);
      }),
      keepWhile(saveSavedMeal({ mealTemplateId, ...change })),
    );
    return concat(show(mealTemplateId, fields), saved$);
  };
  const editFoods = (id: number, change: (foods: MealFoodEntry[]) => MealFoodEntry[] | undefined, failure: string) => {
    const foods = change(savedMeal(getState(), id)?.foods ?? []);
    return edit(id, foods && { foods }, failure);
  };

  const deletedFoods = actions.pipe(
    ofType(deleteSavedMealFood),
    mergeMap(({ payload }) => editFoods(payload.mealTemplateId, (foods) => changeFood(foods, payload), errorDelete)),
  );

  const addedFoods = actions.pipe(
    ofType(addSavedMealFood),
    mergeMap(({ payload: { mealTemplateId: id, newFood: edited, seen } }) => {
      const foods = mergePickedFoods({ seen, edited }, savedMeal(getState(), id)?.foods ?? []);
      const keep = () => [keepUnsavedFoods(getState(), id, { seen, edited })];
      return edit(id, { foods }, errorUnableToLoad, undefined, keep);
    }),
  );

  const servings = actions.pipe(
    ofType(editSavedMealFood),
    mergeMap(({ payload }) => {
      const serving = getFoodSelectedServing(payload.foodId)(getState());
      if (!serving) return EMPTY;
      return editFoods(payload.mealTemplateId, (foods) => changeFood(foods, payload, serving), errorUnableToLoad);
    }),
  );

  const names = actions.pipe(
    ofType(setSavedMealName),
    mergeMap(({ payload: { mealTemplateId, mealName } }) =>
      edit(mealTemplateId, { mealName }, errorSave, (error) =>
        getErrorResponseData(error)?.code === RefusalCode.mealNameTaken
          ? showFavoriteMealNameModal({ mealTemplateId, name: mealName, isError: true })
          : undefined,
      ),
    ),
  );

  const descriptions = actions.pipe(
    ofType(setSavedMealDescription),
    // Without a connection, sends nothing and keeps the text in the editor.
    checkConnectionBefore(({ payload: { mealTemplateId, description } }) =>
      concat(
        of(finishSpecificWorkflow(`mealDescription_${mealTemplateId}`), backTo(RouteNames.SavedMeals)),
        edit(mealTemplateId, { description }, errorUnableToLoad),
      ),
    ),
  );

  const leftOvers = actions.pipe(
    ofType(saveSavedMeal),
    finishLeftOvers(({ payload: { mealTemplateId, ...change } }) =>
      dailyNutritionService.setSavedMeal$(mealTemplateId, change, { maybeApplied: true }).pipe(
        // Also changes the name in the list, because the list may have been loaded before the server had the new name.
        filter(() => change.seen.mealName !== change.edited.mealName),
        map(() => changeSavedMealName(mealTemplateId, change.edited.mealName)),
      ),
    ),
  );

  return merge(deletedFoods, addedFoods, servings, names, descriptions, leftOvers);
};
