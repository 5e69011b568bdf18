import { concat, defer, EMPTY, filter, merge, mergeMap, type Observable, of, takeUntil } from 'rxjs';
import { backTo, navigateBack } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { isMealFoodCalsOverLimit } from '@/common/nutrition/foods';
import { refreshNutritionDataActions } from '@/common/nutrition/refreshActions';
import type { LoggedMeal, MealFoodEntry } from '@/common/nutrition/types';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  addFoodState,
  clearDailyNutrition,
  deleteFoodItemState,
  deleteMealState,
  editDescriptionState,
  fetchNutrition,
  revertMealItemState,
  setMealTime,
  showActivityIndicator,
} from '@/feature/nutrition/dailyNutrition/actions';
import { getMealByGuid } from '@/feature/nutrition/dailyNutrition/selectors';
import {
  addFood,
  changeMealTime,
  changeMealType,
  deleteFoodItem,
  editDescription,
  editMealFood,
} from '@/feature/nutrition/mealTracker/actions/meal';
import { refreshMealDetailsScreenData } from '@/feature/nutrition/mealTracker/actions/mealList';
import { showCalsOverTheLimitAlert } from '@/feature/nutrition/mealTracker/alerts';
import { createEditQueue, type Edit } from '@/feature/nutrition/mealTracker/epics/editQueue';
import { createUnsavedMeals, toSetMealRequest } from '@/feature/nutrition/mealTracker/epics/unsavedMeals';
import { findFood } from '@/feature/nutrition/mealTracker/findFood';
import { getFoodSelectedServing } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';

type OfMeal = { id: number; mealGuid: string; date: string };
type MealEdit = Omit<Edit<LoggedMeal>, 'save$'> & {
  save$?: Edit<LoggedMeal>['save$'];
  /** What the user sees at once. */
  now: Action[];
};

const { errorDelete, errorSave, errorUnableToLoad } = strings.dialogs;

/** A food that another edit has changed meanwhile is still the same one. */
const changeFood = (foods: MealFoodEntry[], seen: MealFoodEntry, change: (food: MealFoodEntry) => MealFoodEntry[]) => {
  const place = findFood(foods, seen);
  return foods.flatMap((food, index) => (index === place ? change(food) : food));
};

/**
 * Makes of the foods that a meal has those that were chosen for it. Whoever chose them had `seen` others, if a change before
 * was refused meanwhile.
 */
const chooseFoods = (foods: MealFoodEntry[], seen: MealFoodEntry[], chosen: MealFoodEntry[]) => {
  const isIn = (others: MealFoodEntry[], food: MealFoodEntry) => findFood(others, food) >= 0;
  return [
    ...chosen.filter((food) => isIn(foods, food) || !isIn(seen, food)),
    ...foods.filter((food) => !isIn(seen, food)),
  ];
};

/** Changes of logged meals. But for another type, all are shown before the server has them. */
export const mealEditEpic: Epic = (actions, store, services) => {
  const { getState } = store;
  const { dailyNutritionService } = services;
  const unsaved = createUnsavedMeals(store, services);
  const enqueue = createEditQueue<LoggedMeal>(
    (guid, fields) => revertMealItemState(fields, String(guid)),
    (guid, meal, saved) => unsaved.remember(String(guid), meal, saved),
  );
  const isDeleted = ({ id, mealGuid }: OfMeal) =>
    actions.pipe(
      ofType(deleteMealState, clearDailyNutrition),
      filter(({ payload }) => ('guid' in payload ? payload.guid === mealGuid : payload.id === id)),
    );

  const edit = (
    day: OfMeal,
    plan: (meal: LoggedMeal, foods: MealFoodEntry[]) => MealEdit | undefined,
  ): Observable<Action> => {
    const { mealGuid } = day;
    const meal = getMealByGuid(mealGuid)(getState());
    const planned = meal && plan(meal, meal.foods ?? []);
    if (!planned) return EMPTY;
    const { now, ...rest } = planned;
    const save$ = (changed: LoggedMeal) => dailyNutritionService.setMeal$(toSetMealRequest(day, changed));
    // Nobody wants to hear that a meal can't be changed because they have deleted it.
    const saved$ = defer(() => enqueue(mealGuid, meal, { save$, ...rest })).pipe(takeUntil(isDeleted(day)));
    return concat(of(...now), saved$);
  };
  const ofFoods = ({ id }: OfMeal) => ({
    failure: errorDelete,
    refresh: [...refreshNutritionDataActions, refreshMealDetailsScreenData(id)],
  });

  const deletedFoods = actions.pipe(
    ofType(deleteFoodItem),
    mergeMap(({ payload }) =>
      edit(payload, (_, foods) => {
        const { mealGuid, foodId, index = foods.findIndex((food) => foodId && food.foodId === foodId) } = payload;
        const food = foods[index];
        return (
          food && {
            now: [deleteFoodItemState(mealGuid, foodId, index)],
            change: (saved) => ({ foods: changeFood(saved.foods ?? [], food, () => []) }),
            ...ofFoods(payload),
          }
        );
      }),
    ),
  );

  const addedFoods = actions.pipe(
    ofType(addFood),
    mergeMap(({ payload }) =>
      edit(payload, (_, foods) => ({
        now: [addFoodState(payload.mealGuid, payload.newFoods)],
        change: (saved) => ({ foods: chooseFoods(saved.foods ?? [], foods, payload.newFoods) }),
        ...ofFoods(payload),
      })),
    ),
  );

  const servings = actions.pipe(
    ofType(editMealFood),
    mergeMap(({ payload }) =>
      edit(payload, (_, foods) => {
        const { mealGuid, foodId, index = foods.findIndex((food) => food.foodId === foodId) } = payload;
        const food = foods[index];
        const serving = getFoodSelectedServing(foodId)(getState());
        if (!food || !serving) return undefined;
        const { name: unit, amount, calories, proteins, carbs, fat } = serving;
        const serve = (all: MealFoodEntry[]) =>
          changeFood(all, food, ({ convertedAmount, convertedUnit, ...other }) => [
            { ...other, unit, amount, calories, proteins, carbs, fat },
          ]);
        const newFoods = serve(foods);
        if (isMealFoodCalsOverLimit(newFoods)) {
          showCalsOverTheLimitAlert();
          return undefined;
        }
        return {
          now: [addFoodState(mealGuid, newFoods), navigateBack()],
          change: (saved) => ({ foods: serve(saved.foods ?? []) }),
          ...ofFoods(payload),
        };
      }),
    ),
  );

  const descriptions = actions.pipe(
    ofType(editDescription),
    mergeMap(({ payload }) =>
      edit(payload, () => ({
        now: [editDescriptionState(payload.mealGuid, payload.description), backTo(RouteNames.MealsScreen)],
        change: () => ({ description: payload.description }),
        failure: errorDelete,
      })),
    ),
  );

  const times = actions.pipe(
    ofType(changeMealTime),
    mergeMap(({ payload }) =>
      edit(payload, () => ({
        now: [setMealTime(payload.mealGuid, payload.mealTime)],
        change: () => ({ mealTime: payload.mealTime }),
        failure: errorUnableToLoad,
      })),
    ),
  );

  const types = actions.pipe(
    ofType(changeMealType),
    mergeMap(({ payload }) =>
      edit(payload, ({ name }) => {
        if (name === payload.name) return undefined;
        const { id, mealGuid, date } = payload;
        return {
          now: [showActivityIndicator(true)],
          change: () => ({ name: payload.name }),
          save$: ({ mealTime, description, ...meal }) =>
            dailyNutritionService.setMeal$({
              ...{ id, mealGuid, date, mealTime, name: meal.name, description },
              mode: 'changeMealType',
            }),
          // Should the day not be read again, the next change must not send the old type.
          refresh: [revertMealItemState({ name: payload.name }, mealGuid), fetchNutrition({ id })],
          end: showActivityIndicator(false),
          failure: errorSave,
        };
      }),
    ),
  );

  return merge(deletedFoods, addedFoods, servings, descriptions, times, types, unsaved.resume(actions));
};
