import type { DailyNutrition, MealFoodEntry } from '@/common/nutrition/types';
import { stateOf } from '@/common/testing/people';
import { afterRestart } from '@/core/persistence/testing/afterRestart';
import type { Action } from '@/core/store/action';
import * as actions from '@/feature/nutrition/dailyNutrition/actions';
import { dailyNutritionReducer, persist } from '@/feature/nutrition/dailyNutrition/reducer/dailyNutrition';
import { getDailyNutrition, getMealByGuid } from '@/feature/nutrition/dailyNutrition/selectors';

const date = '2024-05-01';
const food = (name: string, foodId?: number): MealFoodEntry => ({
  foodId,
  name,
  unit: 'g',
  amount: 1,
  calories: 1,
  proteins: 0,
  carbs: 0,
  fat: 0,
});
const day = (userID: number, id: number): DailyNutrition => ({
  id,
  userID,
  date,
  meals: [
    {
      mealGuid: `${userID}`,
      name: 'lunch',
      mealTime: `${date} 12:00:00`,
      foods: [food('Oats', 7), food('Jam'), food('Tea')],
    },
  ],
});
const load = (nutrition: DailyNutrition) => actions.fetchDailyNutritionDataSuccess({ nutrition });
const after = (...changes: Action[]) =>
  stateOf('fullClient', {
    dailyNutrition: [load(day(11, 1)), load(day(102, 2)), ...changes].reduce(dailyNutritionReducer, undefined!),
  });
const foodsOf = (state: ReturnType<typeof after>) => getMealByGuid('11')(state)?.foods?.map(({ name }) => name);

test("keeps days of two clients with the same date apart, and finds the client by the day's id", () => {
  expect(getDailyNutrition(date)(after())?.id).toBe(1);
  expect(getDailyNutrition(date, 2)(after())?.userID).toBe(102);
  const deleted = after(actions.clearDailyNutrition(date, 1));
  expect(getDailyNutrition(date)(deleted)).toMatchObject({ userID: 11, meals: [] });
  expect(getDailyNutrition(date, 2)(deleted)?.meals).toHaveLength(1);
});

test('deletes only the selected one of several foods without an id', () => {
  expect(foodsOf(after(actions.deleteFoodItemState('11', 7)))).toEqual(['Jam', 'Tea']);
  expect(foodsOf(after(actions.deleteFoodItemState('11')))).toEqual(['Oats', 'Jam', 'Tea']);
  expect(foodsOf(after(actions.deleteFoodItemState('11', undefined, 1)))).toEqual(['Oats', 'Tea']);
});

test('undoes one refused change and keeps the others', () => {
  const state = after(
    actions.editDescriptionState('11', 'With friends'),
    actions.setMealTime('11', `${date} 13:00:00`),
    actions.revertMealItemState({ description: undefined }, '11'),
  );
  expect(getMealByGuid('11')(state)).toMatchObject({ description: undefined, mealTime: `${date} 13:00:00` });
});

test('after a restart the most recent days and their users are still there', async () => {
  const days = Array.from({ length: 25 }, (_, index) => ({ ...day(11, index), date: `day ${index}` }));
  const { dailyNutrition } = after(...[...days, days[0]].map((one) => load(one)));
  const stored = await afterRestart(persist, dailyNutrition);
  const kept = [...days.slice(6), days[0]].map(({ id }) => id);
  expect(Object.values<DailyNutrition>(stored?.days).map(({ id }) => id)).toEqual(kept);
  expect(Object.keys(stored?.owners).map(Number).sort()).toEqual(kept.sort());
});
