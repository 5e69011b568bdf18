import { catchError, concat, defer, EMPTY, finalize, merge, mergeMap, type Observable } from 'rxjs';
import { backTo, navigateBack } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { isMealFoodCalsOverLimit } from '@/common/nutrition/foods';
import { refreshNutritionDataActions } from '@/common/nutrition/refreshActions';
import type { LoggedMeal, MealFoodEntry } from '@/common/nutrition/types';
import { finishSpecificWorkflow } from '@/common/workflow/actions';
import { createUnsaved, finishLeftOvers } from '@/core/queues/unsaved';
import { checkConnectionBefore, handleServerError, isNotThere } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  addFoodState,
  deleteFoodItemState,
  deleteMealState,
  editDescriptionState,
  fetchNutrition,
  revertMealItemState,
  setMealTime,
  showDayLoading,
} from '@/feature/nutrition/dailyNutrition/actions';
import { takeBack } from '@/feature/nutrition/dailyNutrition/edits';
import { getDayKey, getMealByGuid } from '@/feature/nutrition/dailyNutrition/selectors';
import {
  addFood,
  changeMealTime,
  changeMealType,
  deleteFoodItem,
  editDescription,
  editMealFood,
  saveMeal,
} from '@/feature/nutrition/mealTracker/actions/meal';
import { refreshMealDetailsScreenData } from '@/feature/nutrition/mealTracker/actions/mealList';
import { showCalsOverTheLimitAlert } from '@/feature/nutrition/mealTracker/alerts';
import { changeFood, findPlace, mergePickedFoods } from '@/feature/nutrition/mealTracker/changeFoods';
import { getFoodSelectedServing } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { keepUnsavedFoods } from '@/feature/nutrition/mealTracker/unsavedFoods';
import { followDescription } from '@/feature/nutrition/mealTracker/writtenDescriptions';

type OfMeal = { id: number; mealGuid: string; date: string };
type MealEdit = {
  /** The changed fields. */
  fields: Partial<LoggedMeal>;
  /** The actions that show the change immediately. */
  now: Action[];
  saved?: Action[];
  /** Returns the actions that follow a failure. */
  failed?: () => Action[];
  /** Returns the actions that follow when the request has ended, also after a failure. */
  end?: () => Action[];
  /** The error message if the server sends none. */
  failure: string;
};

const { errorDelete, errorSave, errorUnableToLoad } = strings.dialogs;

/** Saves changes of logged meals. All except a new meal type are shown before the server has confirmed them. */
export const mealEditEpic: Epic = (actions, store, services) => {
  const { getState } = store;
  const { dailyNutritionService } = services;
  const keepWhile = createUnsaved(store, services);
  const reloadDay = (id: number, date: string) => {
    const userID = getState().dailyNutrition.owners[id];
    return fetchNutrition(userID === undefined ? { id } : { userID, date });
  };

  const edit = (
    { id, date, mealGuid }: OfMeal,
    plan: (meal: LoggedMeal) => MealEdit | undefined,
  ): Observable<Action> => {
    const seen = getMealByGuid(mealGuid)(getState());
    const planned = seen && plan(seen);
    if (!planned) return EMPTY;
    const { fields, now, saved = [], failed = () => [], end = () => [], failure } = planned;
    const change = { seen, edited: { ...seen, ...fields } };
    const saved$ = dailyNutritionService.setMeal$({ id, date }, change).pipe(
      mergeMap(() => [...saved, ...end()]),
      catchError((error) => {
        const shown = getMealByGuid(mealGuid)(getState());
        // Ignores the failure if the user has deleted the meal since.
        if (!shown) return end();
        // Removes the meal if another user has deleted it.
        if (isNotThere(error)) return [deleteMealState(mealGuid), ...end()];
        followDescription(mealGuid, error);
        const undone = revertMealItemState(takeBack(change, shown), mealGuid);
        return handleServerError(failure, [undone, ...failed(), ...end()])(error);
      }),
      keepWhile(saveMeal({ id, date, ...change })),
    );
    return concat(now, saved$);
  };

  /** The number of changes of foods that are still being saved. The sums are reloaded only after the last one. */
  let changing = 0;
  const editFoods = (
    day: OfMeal,
    plan: (foods: MealFoodEntry[]) => (Pick<MealEdit, 'now' | 'failed'> & { foods: MealFoodEntry[] }) | undefined,
  ) =>
    defer(() => {
      changing += 1;
      const end = () => (changing > 1 ? [] : [...refreshNutritionDataActions, refreshMealDetailsScreenData(day.id)]);
      return edit(day, ({ foods: before = [] }) => {
        const { foods, now, failed } = plan(before) ?? {};
        return foods && now && { fields: { foods }, now, failed, end, failure: errorDelete };
      });
    }).pipe(
      finalize(() => {
        changing -= 1;
      }),
    );

  const deletedFoods = actions.pipe(
    ofType(deleteFoodItem),
    mergeMap(({ payload }) =>
      editFoods(payload, (before) => {
        const index = findPlace(before, payload);
        const foods = changeFood(before, { index });
        return foods && { foods, now: [deleteFoodItemState(payload.mealGuid, payload.foodId, index)] };
      }),
    ),
  );

  const addedFoods = actions.pipe(
    ofType(addFood),
    mergeMap(({ payload: { newFoods: edited, seen, ...meal } }) =>
      editFoods(meal, (before) => {
        const foods = mergePickedFoods({ seen, edited }, before);
        return {
          foods,
          now: [addFoodState(meal.mealGuid, foods)],
          failed: () => [keepUnsavedFoods(getState(), meal.mealGuid, { seen, edited })],
        };
      }),
    ),
  );

  const servings = actions.pipe(
    ofType(editMealFood),
    mergeMap(({ payload }) =>
      editFoods(payload, (before) => {
        const serving = getFoodSelectedServing(payload.foodId)(getState());
        // Keeps the foods unchanged if this food is missing, because another phone may have removed it.
        const foods = serving && (changeFood(before, payload, serving) ?? before);
        if (!foods) return undefined;
        if (isMealFoodCalsOverLimit(foods)) {
          showCalsOverTheLimitAlert();
          return undefined;
        }
        return { foods, now: [addFoodState(payload.mealGuid, foods), navigateBack()] };
      }),
    ),
  );

  const descriptions = actions.pipe(
    ofType(editDescription),
    // Without a connection, sends nothing and keeps the text in the editor.
    checkConnectionBefore(({ payload }) =>
      edit(payload, () => ({
        now: [
          editDescriptionState(payload.mealGuid, payload.description),
          finishSpecificWorkflow(`mealDescription_${payload.mealGuid}`),
          backTo(RouteNames.MealsScreen),
        ],
        fields: { description: payload.description },
        failure: errorDelete,
      })),
    ),
  );

  const times = actions.pipe(
    ofType(changeMealTime),
    mergeMap(({ payload }) =>
      edit(payload, () => ({
        now: [setMealTime(payload.mealGuid, payload.mealTime)],
        fields: { mealTime: payload.mealTime },
        failure: errorUnableToLoad,
      })),
    ),
  );

  const types = actions.pipe(
    ofType(changeMealType),
    mergeMap(({ payload: { id, mealGuid, name, date } }) => {
      const key = getDayKey(getState(), date, id);
      return edit({ id, mealGuid, date }, (meal) =>
        meal.name === name
          ? undefined
          : {
              now: [showDayLoading(key, true)],
              fields: { name },
              saved: [revertMealItemState({ name }, mealGuid), reloadDay(id, date)],
              end: () => [showDayLoading(key, false)],
              failure: errorSave,
            },
      );
    }),
  );

  const leftOvers = actions.pipe(
    ofType(saveMeal),
    finishLeftOvers(({ payload: { id, date, ...change } }) =>
      dailyNutritionService
        .setMeal$({ id, date }, change, { maybeApplied: true })
        .pipe(mergeMap(() => [...refreshNutritionDataActions, reloadDay(id, date)])),
    ),
  );

  return merge(deletedFoods, addedFoods, servings, descriptions, times, types, leftOvers);
};
