import type { MealFoodEntry } from '@/common/nutrition/types';
import {
  checkTagsBeforeSubmit,
  createTimeOptions,
  getSelectedIncludes,
  newRecipe,
} from '@/feature/nutrition/mealTracker/screens/recipes/recipeForm';
import type { ClientRecipeData } from '@/feature/nutrition/mealTracker/types';
import { alert } from '@/platform/alert/alert';

const foods = (count: number): MealFoodEntry[] =>
  Array.from({ length: count }, () => ({
    ...{ name: 'Egg', unit: 'g', amount: 1 },
    ...{ calories: 1, proteins: 0, carbs: 0, fat: 0 },
  }));

test.each<[string, Partial<ClientRecipeData>, number]>([
  ['saves a simple meal with ten foods without asking', { tags: ['simpleMeals'], foods: foods(10) }, 0],
  ['asks about a simple meal with eleven foods', { tags: ['simpleMeals'], foods: foods(11) }, 1],
  ['saves a meal without cooking and a time of 0 without asking', { tags: ['noCooking'], cookTime: 0 }, 0],
  ['saves a meal without cooking and an unknown time without asking', { tags: ['noCooking'], cookTime: null }, 0],
  ['asks both questions one after the other', { tags: ['noCooking', 'simpleMeals'], foods: foods(11), cookTime: 5 }, 2],
])('%s', (_, data, questions) => {
  const show = jest.spyOn(alert, 'show').mockImplementation(({ buttons }) => buttons?.[1].onPress?.());
  const submit = jest.fn();
  checkTagsBeforeSubmit({ ...newRecipe, foods: foods(1), ...data }, submit);
  expect(show).toHaveBeenCalledTimes(questions);
  expect(submit).toHaveBeenCalledTimes(1);
  show.mockRestore();
});

test("pork also selects meat, and the options contain the recipe's own time", () => {
  expect(getSelectedIncludes(['pork'])).toEqual(['meat', 'pork']);
  expect(getSelectedIncludes(['pork', 'meat'])).toEqual(['pork', 'meat']);
  const times = createTimeOptions(18).map(({ value }) => value);
  expect(times.slice(0, 7)).toEqual([null, 0, 5, 10, 15, 18, 20]);
});
