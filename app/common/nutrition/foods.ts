import { formatNumber } from '@/common/nutrition/formatNumber';
import { mealFoodToSampleServing } from '@/common/nutrition/servings';
import type { FoodSelection, MealFoodEntry, SampleServing, SelectedFood } from '@/common/nutrition/types';

type Amounts = Pick<SampleServing, 'calories' | 'proteins' | 'carbs' | 'fat'>;

/** Rounded to what a scale shows, since sums of decimals end in long tails. */
const add = (foods: readonly Amounts[]): Amounts => {
  const total = (field: keyof Amounts) =>
    formatNumber(
      foods.reduce((sum, food) => sum + food[field], 0),
      2,
    );
  return { calories: total('calories'), proteins: total('proteins'), carbs: total('carbs'), fat: total('fat') };
};

export const sumCaloriesOfMealFoods = (foods: readonly MealFoodEntry[]) => add(foods).calories;

/** The energy in a gram of each. */
export const CALORIES_PER_GRAM = { protein: 4, carbs: 4, fat: 9 } as const;

/** Which part of the energy comes from each, in percent. */
export const calculateMacroSplit = (protein = 0, carbs = 0, fat = 0) => {
  const calories = [
    protein * CALORIES_PER_GRAM.protein,
    carbs * CALORIES_PER_GRAM.carbs,
    fat * CALORIES_PER_GRAM.fat,
  ] as const;
  const total = calories[0] + calories[1] + calories[2];
  const [proteinPercent, carbsPercent, fatPercent] = calories.map((part) => (total ? (part / total) * 100 : 0));
  return { proteinPercent, carbsPercent, fatPercent };
};

/** What a saved meal is listed with. */
export const calculateFoodsSummaryAndMacroSplit = (foods: readonly MealFoodEntry[]) => {
  const { calories, proteins, carbs, fat } = add(foods);
  return {
    caloriesSummary: calories,
    proteinSummary: proteins,
    carbsSummary: carbs,
    fatSummary: fat,
    ...calculateMacroSplit(proteins, carbs, fat),
  };
};

/** The same for one serving of a recipe. */
export const calculateMealMacrosPerServing = (foods: readonly MealFoodEntry[], servings: number) => {
  const share = (value: number) => value / (servings || 1);
  return calculateFoodsSummaryAndMacroSplit(
    foods.map((food) => ({
      ...food,
      calories: share(food.calories),
      proteins: share(food.proteins),
      carbs: share(food.carbs),
      fat: share(food.fat),
    })),
  );
};

/** More than anybody eats at once, so a mistake in an amount. */
export const MAX_CALORIES_PER_MEAL = 10_000;

/** Is there too much in a meal, or in as many servings of a recipe as `multiplier` says? */
export const isMealFoodCalsOverLimit = (foods: readonly MealFoodEntry[], recipeServings = 1, multiplier = 1) =>
  (sumCaloriesOfMealFoods(foods) / (recipeServings || 1)) * multiplier > MAX_CALORIES_PER_MEAL;

// Picking foods

const nothingPicked: FoodSelection = {
  selectedFoodAllIds: [],
  selectedFood: {},
  foodSelectedServing: {},
  foodServingAmountInput: {},
};

/** The foods of a meal as a selection that can be changed. */
export const formatMealFoodToTracking = (foods: readonly MealFoodEntry[]): FoodSelection =>
  foods.reduce((selection, food, index) => {
    const { foodId, type, name, imageId, isUsda } = food;
    // Some foods have no id, and a meal can hold the same food twice. None may replace another one.
    const key = foodId === undefined || foodId in selection.selectedFood ? -1 - index : foodId;
    const sampleServing = mealFoodToSampleServing(food);
    return {
      selectedFoodAllIds: [...selection.selectedFoodAllIds, key],
      selectedFood: { ...selection.selectedFood, [key]: { foodId, type, name, imageId, isUsda, sampleServing } },
      foodSelectedServing: { ...selection.foodSelectedServing, [key]: sampleServing },
      foodServingAmountInput: { ...selection.foodServingAmountInput, [key]: String(food.amount) },
    };
  }, nothingPicked);

/** The picked foods as a meal holds them. */
export const formatSelectedFoodsById = (
  foods: Readonly<Record<number, SelectedFood | undefined>>,
  ids: readonly number[],
): MealFoodEntry[] =>
  ids.flatMap((id) => {
    const food = foods[id];
    if (!food) return [];
    const { sampleServing, ...record } = food;
    const { name: unit, amount, calories, proteins, carbs, fat } = sampleServing;
    return { ...record, unit, amount, calories, proteins, carbs, fat };
  });

/** Foods as they come back when they have been picked. */
export const asPicked = (foods: readonly MealFoodEntry[]) => {
  const { selectedFood, selectedFoodAllIds } = formatMealFoodToTracking(foods);
  return formatSelectedFoodsById(selectedFood, selectedFoodAllIds);
};

/** What the server takes of the foods: not the pictures, which it knows. */
export const prepareFoodForServer = (foods: readonly MealFoodEntry[]): MealFoodEntry[] =>
  foods.map(({ foodId, name, type, isUsda, unit, amount, calories, proteins, carbs, fat }) => ({
    foodId,
    name,
    type,
    isUsda,
    unit,
    amount,
    calories,
    proteins,
    carbs,
    fat,
  }));

/** Takes a food out. There is no telling which one is meant without an id. */
export const removeFoodById = (foods: readonly MealFoodEntry[], foodId?: number) =>
  foods.filter((food) => foodId === undefined || food.foodId !== foodId);
