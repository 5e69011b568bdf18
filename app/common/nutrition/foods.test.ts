/*
 * Checks the nutrient arithmetic of meals, the conversion between a meal's foods and an editable
 * selection, and the input handling of custom foods. The tests about meals share two entries and
 * spread them into new objects where they need other values, so the shared ones stay unchanged.
 * Expected values are written out by hand, so a change in rounding or in the order of foods makes
 * a test fail.
 */
import { handleFoodPropertiesNumberChange, prepareDataForServer } from '@/common/nutrition/customFood';
import {
  calculateFoodsSummaryAndMacroSplit,
  calculateMacroSplit,
  calculateMealMacrosPerServing,
  formatMealFoodToTracking,
  formatSelectedFoodsById,
  isMealFoodCalsOverLimit,
  removeFoodById,
} from '@/common/nutrition/foods';
import {
  calculateSampleServingPerAmount,
  getDefaultServingFromSelected,
  servingToSampleServing,
} from '@/common/nutrition/servings';
import type { MealFoodEntry } from '@/common/nutrition/types';

const oats: MealFoodEntry = {
  foodId: 4,
  name: 'Oats',
  unit: 'g',
  amount: 40,
  calories: 150.1,
  proteins: 5,
  carbs: 27,
  fat: 2.6,
};
/**
 * Takes carbs and fat from the oats, so these sums are exactly twice the value of one food: 54 and
 * 5.2.
 */
const milk: MealFoodEntry = {
  ...oats,
  foodId: 7,
  name: 'Milk',
  unit: 'cup',
  amount: 1.5,
  calories: 150.2,
  proteins: 12,
};

test('scales a serving of the food database to another amount', () => {
  // The nutrient without a value must count as 0 carbs, not as NaN.
  const cup = { name: 'cup', amount: 0.5, nutrients: [{ nutrNo: 208, nutrVal: 60 }, { nutrNo: 205 }] };
  const serving = servingToSampleServing({ ...cup, weight: 120 });
  expect(serving).toEqual({ name: 'cup', amount: 0.5, weight: 120, calories: 60, proteins: 0, carbs: 0, fat: 0 });
  // From 0.5 to 2 is a factor of 4, so 120 becomes 480 and 60 becomes 240.
  expect(calculateSampleServingPerAmount(serving, 2)).toMatchObject({ amount: 2, weight: 480, calories: 240 });
  // An amount of 0 can't be a divisor. It counts as 1 here, so 2 gives 60 * 2 = 120 calories, and
  // a missing weight stays missing.
  expect(calculateSampleServingPerAmount({ ...serving, amount: 0, weight: undefined }, 2)).toMatchObject({
    calories: 120,
    weight: undefined,
  });
});

test('amounts are calculated from the serving with the same unit or, if the food no longer has it, from the selected serving', () => {
  const base = { name: 'g', amount: 100, calories: 52, proteins: 0, carbs: 14, fat: 0 };
  const scaled = { ...base, amount: 250, calories: 130 };
  // `toBe` compares identity: the result must be the listed serving itself, not the scaled copy.
  expect(getDefaultServingFromSelected([base], scaled)).toBe(base);
  expect(getDefaultServingFromSelected([{ ...base, name: 'slice' }], scaled)).toBe(scaled);
});

test("adds up a meal's nutrients and divides its energy among the macros", () => {
  const summary = calculateFoodsSummaryAndMacroSplit([oats, milk]);
  expect(summary).toMatchObject({ caloriesSummary: 300.3, proteinSummary: 17, carbsSummary: 54, fatSummary: 5.2 });
  // Each macro supplies 120 calories: 30 * 4, 30 * 4 and 40 / 3 * 9.
  expect(calculateMacroSplit(30, 30, 40 / 3)).toEqual({
    proteinPercent: expect.closeTo(100 / 3),
    carbsPercent: expect.closeTo(100 / 3),
    fatPercent: expect.closeTo(100 / 3),
  });
  // Without any energy the shares are 0, since dividing by a total of 0 would give NaN.
  expect(calculateMacroSplit()).toEqual({ proteinPercent: 0, carbsPercent: 0, fatPercent: 0 });
  // Two servings halve every sum, but the percentages stay those of the whole meal.
  expect(calculateMealMacrosPerServing([oats, milk], 2)).toEqual({
    ...summary,
    caloriesSummary: 150.15,
    proteinSummary: 8.5,
    carbsSummary: 27,
    fatSummary: 2.6,
  });
});

test('a meal over the calorie limit is found, also as servings of a recipe', () => {
  const feast = [{ ...oats, calories: 12_000 }];
  // The limit is 10,000: 12,000 is over it, one of 4 servings has 3,000, and 5 such servings have
  // 15,000.
  expect([
    isMealFoodCalsOverLimit(feast),
    isMealFoodCalsOverLimit(feast, 4),
    isMealFoodCalsOverLimit(feast, 4, 5),
  ]).toEqual([true, false, true]);
});

test('editing a meal keeps all of its foods, also those without an id and duplicates', () => {
  const water = { ...oats, foodId: undefined, name: 'Water', calories: 0 };
  // The keys become 4, -2, 7 and -4: water has no id, and the second oats find key 4 taken.
  const foods = [oats, water, milk, { ...oats, amount: 20 }];
  const { selectedFood, selectedFoodAllIds, foodServingAmountInput } = formatMealFoodToTracking(foods);
  expect(formatSelectedFoodsById(selectedFood, selectedFoodAllIds)).toEqual(foods);
  expect(selectedFoodAllIds.map((id) => foodServingAmountInput[id])).toEqual(['40', '40', '1.5', '20']);
  // Id 99 isn't in the selection and is skipped.
  expect(formatSelectedFoodsById(selectedFood, [7, 99])).toEqual([milk]);
  // Removes both entries of oats, since they share the id. Water, without an id, stays.
  expect(removeFoodById(foods, 4)).toEqual([water, milk]);
  expect(removeFoodById(foods)).toEqual(foods);
});

test('a custom food is sent without the nutrients that were left empty', () => {
  // Text fields use the nutrient number as key. A decimal comma is accepted, and the empty 203
  // must be left out instead of being sent as 0.
  const form = { foodName: 'Granola', servingSize: 'g', amount: '12,5', 208: '55', 203: '', 269: '3.25' };
  expect(prepareDataForServer(form)).toEqual({
    name: 'Granola',
    serving: [
      {
        name: 'g',
        amount: 12.5,
        weight: null,
        nutrients: [
          { nutrNo: 208, nutrVal: 55 },
          { nutrNo: 269, nutrVal: 3.25 },
        ],
      },
    ],
  });
});

test('calories and macros take whole numbers, and other nutrients two decimals', () => {
  const typed = jest.fn();
  const type = handleFoodPropertiesNumberChange(typed);
  for (const id of [208, 269]) for (const text of ['1234', '12345', '12,5', '1234.567']) type(id, text);
  // Five of the eight inputs are rejected, and for those the callback isn't called at all. 269
  // accepts "12,5" and passes it on with a point, while 208 rejects it.
  expect(typed.mock.calls).toEqual([
    [208, '1234'],
    [269, '1234'],
    [269, '12.5'],
  ]);
});
