/*
 * Checks how a day's nutrition is compared with its targets, and how the result is turned into
 * texts and table rows. The targets and the allowed deviation are separate inputs: the deviation
 * is read from the goal stored in the day, and without one only the exact amount matches.
 */
import {
  buildDailyNutritionGoal,
  calculateNutritionGoalProgress,
  mealTrackerConnected,
} from '@/common/nutrition/goalProgress';
import { convertDataForRendering } from '@/common/nutrition/nutrientTables';

const date = '2026-05-04';

// With 10 %, 2000 allows 1800 to 2200. For 155 the limits 139.5 and 170.5 are rounded outwards to
// 139 and 171. Above the range the bar starts again, so 2201 gives 201 / 2000 = 0.1005, and from
// twice the target on it stays full. A target of 0 can't be a divisor, so progress is then the
// eaten amount.
test.each([
  { target: 2000, percent: 10, eaten: 1799, type: 'below', progress: 0.8995 },
  { target: 2000, percent: 10, eaten: 1800, type: 'match', progress: 1 },
  { target: 2000, percent: 10, eaten: 2200, type: 'match', progress: 1 },
  { target: 2000, percent: 10, eaten: 2201, type: 'over', progress: 0.1005 },
  { target: 2000, percent: 10, eaten: 4000, type: 'over', progress: 1 },
  { target: 155, percent: 10, eaten: 138, type: 'below', progress: 138 / 155 },
  { target: 155, percent: 10, eaten: 139, type: 'match', progress: 1 },
  { target: 155, percent: 10, eaten: 171, type: 'match', progress: 1 },
  { target: 155, percent: 10, eaten: 172, type: 'over', progress: 17 / 155 },
  { target: 500, percent: 100, eaten: 1000, type: 'match', progress: 1 },
  { target: 500, percent: 100, eaten: 1001, type: 'over', progress: 1 },
  { target: 0, percent: 10, eaten: 0, type: 'match', progress: 0 },
  { target: 0, percent: 10, eaten: 250, type: 'over', progress: 250 },
  { target: 2000, percent: undefined, eaten: undefined, type: 'below', progress: 0 },
])('$eaten of $target with $percent % deviation is "$type"', ({ target, percent, eaten, type, progress }) => {
  const day = { date, calories: eaten, goal: { nutritionDeviation: percent } };
  expect(buildDailyNutritionGoal({ caloricGoal: target }, day).calories).toEqual({
    goal: target,
    progress: expect.closeTo(progress),
    type,
  });
});

test('a day reaches its goal if every nutrient with a target does', () => {
  const day = { date, calories: 2000, proteinGrams: 90, carbsGrams: 0, meals: [] };
  // Protein has no target, so it is null and doesn't count, although 90 g were eaten.
  expect(buildDailyNutritionGoal({ caloricGoal: 2000 }, day)).toMatchObject({ hitDailyGoal: true, protein: null });
  expect(buildDailyNutritionGoal({ caloricGoal: 2000, proteinGrams: 120 }, day).hitDailyGoal).toBe(false);
  // Without targets there is nothing to reach. `every` would be true for an empty list, so the
  // result depends on the extra length check.
  expect(buildDailyNutritionGoal(undefined, day).hitDailyGoal).toBe(false);
  expect(buildDailyNutritionGoal({ caloricGoal: 2000 })).toMatchObject({ isNull: true, mealsAdded: 0 });
});

test('rounds the remaining or exceeded amount', () => {
  // The eaten amount is rounded to 1500 before it is subtracted. Both texts are returned, so the
  // one that doesn't apply has a negative number.
  expect(calculateNutritionGoalProgress(2000, 1499.6)).toEqual({
    remainingGoal: '500 remaining',
    overGoal: '-500 over',
  });
  expect(calculateNutritionGoalProgress(62.3, 40, 'g').remainingGoal).toBe('22.3g remaining');
  // The negated difference is -0 here, which a template string prints as "0".
  expect(calculateNutritionGoalProgress(40, 40, 'g').overGoal).toBe('0g over');
});

test("only a connected partner can be the source of a day's nutrition", () => {
  // The source is Fitbit, but only the other partner is connected.
  expect(mealTrackerConnected({ mfpConnected: true }, 'fitbit')).toBe(false);
  expect(mealTrackerConnected({ mfpConnected: true }, 'mFP')).toBe(true);
  // A source that is neither partner gives false, even with both connected.
  expect(mealTrackerConnected({ mfpConnected: true, fitbitConnected: true }, 'quillmoor')).toBe(false);
});

test("a day's tables contain the four main nutrients, and the others only if some was eaten", () => {
  const goal = { caloricGoal: 2000, proteinGrams: 0, fatGrams: 70, nutritionDeviation: 10 };
  // The row for calories uses the day's own 1850.6, not the 1850 listed here. The unknown number
  // 99999 and the entry without a value must not produce a row.
  const nutrients = [
    { nutrNo: 208, nutrVal: 1850 },
    { nutrNo: 303, nutrVal: 0.4 },
    { nutrNo: 401, nutrVal: 0.6 },
    { nutrNo: 269, nutrVal: 31.456 },
    { nutrNo: 99999, nutrVal: 5 },
    { nutrNo: 301 },
  ];
  const { caloriesAndMacros, otherNutrientsEaten } = convertDataForRendering({
    date,
    calories: 1850.6,
    proteinGrams: 30,
    carbsGrams: 0,
    goal,
    nutrients,
  });
  // A protein target of 0 is shown as no goal, yet 30 g still count as over it. Carbs have no
  // target at all and get no type. The missing fat amount counts as 0, which is below 70.
  expect(caloriesAndMacros).toEqual([
    { name: 'Calories', eaten: '1851', goal: '2000', remaining: '149', isWithinDeviation: true, type: 'match' },
    { name: 'Protein (g)', eaten: '30', goal: null, remaining: null, isWithinDeviation: false, type: 'over' },
    { name: 'Carbs (g)', eaten: '0', goal: null, remaining: null, isWithinDeviation: true, type: null },
    { name: 'Fat (g)', eaten: '0', goal: '70', remaining: null, isWithinDeviation: false, type: 'below' },
  ]);
  expect(otherNutrientsEaten.map(({ name, eaten }) => `${name}: ${eaten}`)).toEqual([
    'Vitamin C (mg): 0.6',
    'Sugar (g): 31.46',
  ]);
});
