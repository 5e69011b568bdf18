import { defer, map, mergeMap } from 'rxjs';
import { dayjs } from '@/common/dates/dayjs';
import { sumCaloriesOfMealFoods } from '@/common/nutrition/foods';
import type { AddMealRequest, LoggedMeal, MealCopyRequest, MealTrackRequest } from '@/common/nutrition/types';
import { createAddOnce } from '@/core/requests/addOnce';
import type { StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { dayKey } from '@/feature/nutrition/dailyNutrition/dayKey';

const toMinute = (time: string) => dayjs(time).format('HH:mm');

/** Is that the new meal? Its id only the lost answer knew. */
export const isSameMeal = (meal: AddMealRequest) => (one: LoggedMeal) =>
  one.name === meal.name &&
  !!one.mealTime &&
  toMinute(one.mealTime) === toMinute(meal.mealTime) &&
  (one.description ?? '') === (meal.description ?? '') &&
  (one.foods ?? []).length === meal.foods.length &&
  Math.abs(sumCaloriesOfMealFoods(one.foods ?? []) - sumCaloriesOfMealFoods(meal.foods)) < 1;

/** "12:30:07", with or without a day before it. */
const toTime = (time: string) => time.split(' ').at(-1) ?? '';

/** Logs each meal once, although the answer may get lost and the user press again: what has arrived stands in its day. */
export const createLogOnce = (
  { getState }: StoreHandle,
  services: Pick<Services, 'dailyNutritionService' | 'NavigationService'>,
) => {
  const { dailyNutritionService } = services;
  const addOnce = createAddOnce(services);

  const findMeal$ = (userID: number, date: string, isIt: (meal: LoggedMeal) => boolean) =>
    dailyNutritionService.get$(userID, date).pipe(
      map(({ nutrition: { id, meals = [] } }) => {
        const meal = meals.find(isIt);
        return meal && id !== undefined ? { data: { id, mealGuid: meal.mealGuid } } : undefined;
      }),
    );
  const shownMeals = (userID: number, date: string) =>
    getState().dailyNutrition.days[dayKey(userID, date)]?.meals ?? [];
  const toGuids = (meals: readonly LoggedMeal[] = []) => new Set(meals.map(({ mealGuid }) => mealGuid));

  return {
    add$: (meal: AddMealRequest) => {
      const { userID, date } = meal;
      const known = toGuids(shownMeals(userID, date));
      const isSame = isSameMeal(meal);
      return addOnce({
        wish: meal,
        add$: () => dailyNutritionService.addMeal$(meal),
        find$: () => findMeal$(userID, date, (one) => !known.has(one.mealGuid) && isSame(one)),
      });
    },

    /** The time is that of the press, to the second. */
    track$: (meal: MealTrackRequest) => {
      const { userId, toDate, toMealType, toMealTime } = meal;
      return addOnce<unknown>({
        wish: { ...meal, toMealTime: undefined },
        add$: () => dailyNutritionService.trackMeal$(meal),
        find$: () =>
          findMeal$(userId, toDate, (one) => one.name === toMealType && !!one.mealTime?.includes(toTime(toMealTime))),
      });
    },

    /** What keeps its own time is told by what its day has held before. */
    copy$: (meal: MealCopyRequest) => {
      const { userID, toDate, toName, toMealTime, mealGuid } = meal;
      const wish = { ...meal, toMealTime: undefined };
      const add$ = () => dailyNutritionService.copyMeal$(meal);
      if (toMealTime) {
        const isSame = (one: LoggedMeal) => one.name === toName && !!one.mealTime?.includes(toTime(toMealTime));
        return addOnce<unknown>({ wish, add$, find$: () => findMeal$(userID, toDate, isSame) });
      }
      return defer(() => dailyNutritionService.get$(userID, toDate)).pipe(
        mergeMap(({ nutrition }) => {
          const known = toGuids(nutrition.meals);
          const isNew = (one: LoggedMeal) => !known.has(one.mealGuid) && (!mealGuid || one.name === toName);
          return addOnce<unknown>({
            wish,
            add$,
            find$: () => findMeal$(userID, toDate, isNew),
            isShown: () => shownMeals(userID, toDate).some(isNew),
          });
        }),
      );
    },
  };
};
