import type { Food } from '@/common/nutrition/types';
import { describeFood } from '@/feature/nutrition/mealTracker/components/food/foodNutrition';

const nutrients = [
  { nutrNo: 208, nutrVal: 150 },
  { nutrNo: 307, nutrVal: 10 },
  { nutrNo: 301, nutrVal: 0 },
  { nutrNo: 999_999, nutrVal: 5 },
];
const food: Food = { foodId: 1, name: 'Milk', serving: [{ name: 'ml', amount: 30, nutrients }] };
const chosen = { name: 'ml', amount: 100, calories: 500, proteins: 0, carbs: 0, fat: 0 };

test("scales a food's nutrients to the selected amount, and leaves out unknown ones and those with their own place on screen", () => {
  expect(describeFood(food)).toMatchObject({
    info: { calories: 150 },
    nutrients: [{ name: 'Sodium (mg)', value: 10 }],
  });
  expect(describeFood(food, chosen)).toEqual({
    info: chosen,
    nutrients: [{ id: 307, name: 'Sodium (mg)', value: 33.33 }],
  });
  expect(describeFood(food, { ...chosen, name: 'cup' })).toEqual({ nutrients: [] });
});
