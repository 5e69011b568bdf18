/*
 * Makes sure that new meals reach the server even if the app ends while they are being added. The
 * meals and their photo are put aside before the adding stream starts and are forgotten when it
 * completes. What is left over comes back as finishAddingMeals, and resume then looks on the
 * server for each meal before adding it. This way a meal whose answer was lost isn't logged twice.
 */
import { concat, defer, from, mergeMap, type Observable, of } from 'rxjs';
import { dayjs } from '@/common/dates/dayjs';
import { refreshNutritionDataActions } from '@/common/nutrition/refreshActions';
import type { AddMealRequest, LoggedMeal } from '@/common/nutrition/types';
import type { Action } from '@/core/store/action';
import { ofType, type StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { finishAddingMeals } from '@/feature/mealTracker/actions/meal';
import { createUnsaved, finishLeftOvers } from '@/feature/mealTracker/epics/unsaved';
import { setImageActions } from '@/feature/mealTracker/mealPhotos';
import { getMealUploads } from '@/feature/mealTracker/selectors/meals';

const toMinute = (time: string) => dayjs(time).format('HH:mm');
/**
 * Compares what both sides know, as a new meal has no guid yet. Times of 12:30:05 and 12:30:40
 * match, a missing description equals an empty one, and of the foods only the number counts.
 */
const isSame = (meal: AddMealRequest) => (one: LoggedMeal) =>
  one.name === meal.name &&
  toMinute(one.mealTime) === toMinute(meal.mealTime) &&
  (one.description ?? '') === (meal.description ?? '') &&
  (one.foods ?? []).length === meal.foods.length;

/** Keeps new meals over a restart. Their photo can only be sent once the server has told what they are called. */
export const createUnsavedNewMeals = (
  store: StoreHandle,
  services: Pick<Services, 'dailyNutritionService' | 'User'>,
) => {
  const { dailyNutritionService } = services;
  const keep = createUnsaved(store, services);
  let latest = 0;

  /** Keeps the meals until the stream that adds them has ended. */
  const keepWhileAdding =
    (meals: AddMealRequest[], photo?: string) =>
    (added$: Observable<Action>): Observable<Action> =>
      defer(() => {
        // Gives each subscription its own key, so that one finished stream doesn't forget the
        // meals of another.
        latest += 1;
        const key = latest;
        // The last step is deferred because it would otherwise forget the meals while the stream
        // is still being built. If added$ fails, concat never gets there and the meals stay kept.
        return concat(
          keep(key, finishAddingMeals({ meals, photo })),
          added$,
          defer(() => keep(key)),
        );
      });

  /** The server may have got the meal, and only its answer was lost. */
  const finish$ = (meal: AddMealRequest, photo?: string) =>
    dailyNutritionService.get$(meal.userID, meal.date).pipe(
      mergeMap(({ nutrition: { id, meals = [] } }) => {
        // Found means that only the answer was lost, so the meal's own guid is used and nothing is
        // added.
        const added = meals.find(isSame(meal));
        if (!added || id === undefined) return dailyNutritionService.addMeal$(meal);
        return of({ data: { id, mealGuid: added.mealGuid, hasImage: added.hasImage } });
      }),
      mergeMap(({ data: { id, mealGuid, ...rest } }) => {
        // The photo is sent only if the server has none and no upload for this meal is in the
        // store.
        const isSent = 'hasImage' in rest && rest.hasImage;
        return photo && !isSent && !getMealUploads(store.getState(), mealGuid).length
          ? setImageActions(id, mealGuid, photo)
          : [];
      }),
    );

  // The meals are finished one after another, and the nutrition data is refreshed once, after the
  // last.
  const resume = (actions: Observable<Action>): Observable<Action> =>
    actions.pipe(
      ofType(finishAddingMeals),
      finishLeftOvers(({ payload: { meals, photo } }) =>
        concat(...meals.map((meal) => finish$(meal, photo)), from(refreshNutritionDataActions)),
      ),
    );

  return { keepWhileAdding, resume };
};
