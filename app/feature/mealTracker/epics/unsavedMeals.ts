import { filter, mergeMap, type Observable } from 'rxjs';
import { prepareFoodForServer } from '@/common/nutrition/foods';
import { refreshNutritionDataActions } from '@/common/nutrition/refreshActions';
import type { LoggedMeal, SetMealRequest } from '@/common/nutrition/types';
import { finalizeSyncAction, newSyncItem } from '@/core/queues/actions';
import { addMetaData, getId } from '@/core/queues/sync';
import type { SyncedAction } from '@/core/queues/types';
import { answerFailure, getErrorResponseData } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { ofType, type StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { saveMeal } from '@/feature/mealTracker/actions/meal';
import { fetchNutrition } from '@/feature/nutrition/actions';
import { getDayOfMeal } from '@/feature/nutrition/selectors';

/** A meal as it is sent after a change. */
export const toSetMealRequest = (
  { id, date }: { id: number; date: string },
  { mealGuid, mealTime, name, description, foods = [] }: LoggedMeal,
): SetMealRequest => ({ id, mealGuid, date, mealTime, name, description, foods: prepareFoodForServer(foods) });

/** Keeps changed meals over a restart: the app may be ended before the server has them all. */
export const createUnsavedMeals = (
  { getState }: StoreHandle,
  { dailyNutritionService, User }: Pick<Services, 'dailyNutritionService' | 'User'>,
) => {
  const kept = new Map<string, SyncedAction>();

  /** How the meal is to be from now on. Without it the server has the meal. */
  const remember = (mealGuid: string, meal?: LoggedMeal): Action[] => {
    const state = getState();
    const { id, date } = getDayOfMeal(mealGuid)(state) ?? {};
    const before = kept.get(mealGuid);
    kept.delete(mealGuid);
    const forget = before ? [finalizeSyncAction(before)] : [];
    if (!meal || id === undefined || !date) return forget;
    const now = addMetaData(saveMeal(toSetMealRequest({ id, date }, meal)));
    kept.set(mealGuid, now);
    return [newSyncItem(User.id(state), now), ...forget];
  };

  /** Sends what was left when the app ended. A meal that has been deleted since is left alone. */
  const resume = (actions: Observable<Action>): Observable<Action> =>
    actions.pipe(
      ofType(saveMeal),
      filter((action) => [...kept.values()].every((one) => getId(one) !== getId(action as SyncedAction))),
      mergeMap((action) => {
        const { id } = action.payload;
        return dailyNutritionService.setMeal$(action.payload).pipe(
          mergeMap(() => [finalizeSyncAction(action), ...refreshNutritionDataActions, fetchNutrition({ id })]),
          answerFailure((failure) => (getErrorResponseData(failure) ? [finalizeSyncAction(action)] : [])),
        );
      }),
    );

  return { remember, resume };
};
