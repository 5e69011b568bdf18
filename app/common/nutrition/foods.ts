import { formatNumber } from '@/common/nutrition/formatNumber';
import { mealFoodToSampleServing } from '@/common/nutrition/servings';
import type { FoodSelection, MealFoodEntry, SampleServing, SelectedFood } from '@/common/nutrition/types';

type Amounts = Pick<SampleServing, 'calories' | 'proteins' | 'carbs' | 'fat'>;

/**
 * Adds up the nutrients of several foods. Rounds the sums to two decimals, since sums of decimals have rounding errors.
 */
const add = (foods: readonly Amounts[]): Amounts => {
  const total = (field: keyof Amounts) =>
    formatNumber(
      foods.reduce((sum, food) => sum + food[field], 0),
      2,
    );
  return { calories: total('calories'), proteins: total('proteins'), carbs: total('carbs'), fat: total('fat') };
};

export const sumCaloriesOfMealFoods = (foods: readonly MealFoodEntry[]) => add(foods).calories;

/** Calories per gram of each macro. */
export const CALORIES_PER_GRAM = { protein: 4, carbs: 4, fat: 9 } as const;

/** The share of each macro in the total energy, in percent. */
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

/** The totals that are stored with a saved meal. */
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

/** The nutrients and the share of each macro for one serving of a recipe. */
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

/** The maximum calories of one meal. A higher value is almost certainly a typing error in an amount. */
export const MAX_CALORIES_PER_MEAL = 10_000;

/** True if a meal, or `multiplier` servings of a recipe, has more calories than allowed. */
export const isMealFoodCalsOverLimit = (foods: readonly MealFoodEntry[], recipeServings = 1, multiplier = 1) =>
  (sumCaloriesOfMealFoods(foods) / (recipeServings || 1)) * multiplier > MAX_CALORIES_PER_MEAL;

/** An empty selection of foods. */
const nothingPicked: FoodSelection = {
  selectedFoodAllIds: [],
  selectedFood: {},
  foodSelectedServing: {},
  foodServingAmountInput: {},
};

/** Turns the foods of a meal into a selection that the user can edit. */
export const formatMealFoodToTracking = (foods: readonly MealFoodEntry[]): FoodSelection =>
  foods.reduce((selection, food, index) => {
    const { foodId, type, name, imageId, isUsda } = food;
    // Some foods have no id, and a meal can contain the same food twice. Give those a negative key, so that no food replaces
    // another.
    const key = foodId === undefined || foodId in selection.selectedFood ? -1 - index : foodId;
    const sampleServing = mealFoodToSampleServing(food);
    return {
      selectedFoodAllIds: [...selection.selectedFoodAllIds, key],
      selectedFood: { ...selection.selectedFood, [key]: { foodId, type, name, imageId, isUsda, sampleServing } },
      foodSelectedServing: { ...selection.foodSelectedServing, [key]: sampleServing },
      foodServingAmountInput: { ...selection.foodServingAmountInput, [key]: String(food.amount) },
    };
  }, nothingPicked);

/** Turns a selection back into the foods of a meal. */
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

/**
 * Converts the foods of a meal to a selection and back, as happens when the user edits them. So the result can be
 * compared with the edited foods.
 */
export const asPicked = (foods: readonly MealFoodEntry[]) => {
  const { selectedFood, selectedFoodAllIds } = formatMealFoodToTracking(foods);
  return formatSelectedFoodsById(selectedFood, selectedFoodAllIds);
};

/**
 * Returns the foods with only the fields that the server accepts. Images are left out, because the server already has
 * them.
 */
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

/** Removes a food. Without an id, removes nothing, since foods without an id can't be told apart. */
export const removeFoodById = (foods: readonly MealFoodEntry[], foodId?: number) =>
  foods.filter((food) => foodId === undefined || food.foodId !== foodId);
