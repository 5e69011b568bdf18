import { EMPTY, mergeMap, type Observable } from 'rxjs';
import { prepareFoodForServer } from '@/common/nutrition/foods';
import { refreshNutritionDataActions } from '@/common/nutrition/refreshActions';
import type { LoggedMeal, SetMealRequest } from '@/common/nutrition/types';
import { createUnsaved, finishLeftOvers } from '@/core/queues/unsaved';
import { changesOf, layOver } from '@/core/requests/layOver';
import type { Action } from '@/core/store/action';
import { ofType, type StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { fetchNutrition } from '@/feature/nutrition/dailyNutrition/actions';
import { getDayOfMeal } from '@/feature/nutrition/dailyNutrition/selectors';
import { saveMeal } from '@/feature/nutrition/mealTracker/actions/meal';

/** A meal as it is sent after a change. */
export const toSetMealRequest = (
  { id, date }: { id: number; date: string },
  { mealGuid, mealTime, name, description, foods = [] }: LoggedMeal,
): SetMealRequest => ({ id, mealGuid, date, mealTime, name, description, foods: prepareFoodForServer(foods) });

/**
 * What was changed of a meal, laid over what the server has by now. A text that somebody has changed since is the newer one. Of
 * the foods, the changes of both stay.
 */
export const layLeftOver = <Meal extends { foods?: unknown[] }>(seen: Meal, edited: Meal, latest: Meal): Meal => {
  const { foods, ...newer } = changesOf(seen, latest);
  return { ...layOver(seen, edited, latest, { foods: 'foodId' }), ...newer };
};

/** Keeps changed meals over a restart. */
export const createUnsavedMeals = (store: StoreHandle, services: Pick<Services, 'dailyNutritionService' | 'User'>) => {
  const keep = createUnsaved(store, services);

  /** How the meal is to be from now on. Without it the server has the meal. A meal that has been deleted is left alone. */
  const remember = (mealGuid: string, meal?: LoggedMeal, saved?: LoggedMeal): Action[] => {
    const { id, date } = getDayOfMeal(mealGuid)(store.getState()) ?? {};
    if (!meal || id === undefined || !date) return keep(mealGuid);
    const seen = saved && toSetMealRequest({ id, date }, saved);
    return keep(mealGuid, saveMeal({ ...toSetMealRequest({ id, date }, meal), seen }));
  };

  const resume = (actions: Observable<Action>): Observable<Action> =>
    actions.pipe(
      ofType(saveMeal),
      finishLeftOvers(({ payload: { seen, ...edited } }) => {
        const { dailyNutritionService } = services;
        const { id, mealGuid } = edited;
        return dailyNutritionService.getById$(id).pipe(
          mergeMap(({ nutrition }) => {
            const meal = nutrition.meals?.find((one) => one.mealGuid === mealGuid);
            if (!meal) return EMPTY;
            const latest = toSetMealRequest(edited, meal);
            return dailyNutritionService.setMeal$(seen ? layLeftOver(seen, edited, latest) : edited);
          }),
          mergeMap(() => [...refreshNutritionDataActions, fetchNutrition({ id })]),
        );
      }),
    );

  return { remember, resume };
};
