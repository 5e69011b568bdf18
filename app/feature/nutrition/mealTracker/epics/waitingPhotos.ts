import { EMPTY, filter, from, identity, mergeMap, type Observable, timer } from 'rxjs';
import { refreshNutritionDataActions } from '@/common/nutrition/refreshActions';
import type { AddMealRequest } from '@/common/nutrition/types';
import { createUnsaved, finishLeftOvers } from '@/core/queues/unsaved';
import type { Action } from '@/core/store/action';
import { ofType, type StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { isSameMeal } from '@/feature/nutrition/dailyNutrition/arrived';
import { findMealsOfPhoto } from '@/feature/nutrition/mealTracker/actions/photos';
import { setImageActions } from '@/feature/nutrition/mealTracker/mealPhotos';
import { getMealUploads } from '@/feature/nutrition/mealTracker/selectors/meals';

/** How long to search for a new meal on the server, in milliseconds. */
const LONGEST_WAY = 60_000;
/** The time between two attempts to find the meal, in milliseconds. */
const NEXT_LOOK = 5000;

/**
 * Keeps the photo of a new meal until the server returns the meal's id, which the upload needs. If the app is killed before
 * that, searches for the meal on the server after the restart. Doesn't add the meal again, because the first request may still
 * arrive.
 */
export const createWaitingPhotos = (store: StoreHandle, services: Pick<Services, 'dailyNutritionService' | 'User'>) => {
  const keepWhile = createUnsaved(store, services);
  const keepWhileAdding = (meals: AddMealRequest[], photo?: string) =>
    photo ? keepWhile(findMealsOfPhoto({ meals, photo, since: Date.now() })) : identity<Observable<Action>>;

  const send$ = (meal: AddMealRequest, photo: string, since: number): Observable<Action> =>
    services.dailyNutritionService.get$(meal.userID, meal.date).pipe(
      filter(({ isChanging }) => !isChanging),
      mergeMap(({ nutrition: { id, meals = [] } }) => {
        const added = meals.find(isSameMeal(meal));
        if (added && id !== undefined) {
          const isSent = added.hasImage || getMealUploads(store.getState(), added.mealGuid).length > 0;
          return isSent ? EMPTY : [...setImageActions(id, added.mealGuid, photo), ...refreshNutritionDataActions];
        }
        const isLost = Date.now() - since > LONGEST_WAY;
        return isLost ? EMPTY : timer(NEXT_LOOK).pipe(mergeMap(() => send$(meal, photo, since)));
      }),
    );

  const resume = (actions: Observable<Action>): Observable<Action> =>
    actions.pipe(
      ofType(findMealsOfPhoto),
      finishLeftOvers(({ payload: { meals, photo, since } }) =>
        from(meals).pipe(mergeMap((meal) => send$(meal, photo, since))),
      ),
    );

  return { keepWhileAdding, resume };
};
