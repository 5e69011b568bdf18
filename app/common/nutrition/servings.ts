import {
  NUTRIENTS_CALORIES_NO,
  NUTRIENTS_CARBS_NO,
  NUTRIENTS_FAT_NO,
  NUTRIENTS_PROTEIN_NO,
} from '@/common/nutrition/nutrients';
import type { FoodServing, MealFoodEntry, SampleServing } from '@/common/nutrition/types';

export const servingToSampleServing = ({ name, amount, weight, nutrients }: FoodServing): SampleServing => {
  const read = (id: number) => nutrients.find(({ nutrNo }) => nutrNo === id)?.nutrVal ?? 0;
  return {
    name,
    amount,
    weight: weight ?? undefined,
    calories: read(NUTRIENTS_CALORIES_NO),
    proteins: read(NUTRIENTS_PROTEIN_NO),
    carbs: read(NUTRIENTS_CARBS_NO),
    fat: read(NUTRIENTS_FAT_NO),
  };
};
export const servingsToSampleServings = (servings: readonly FoodServing[]) => servings.map(servingToSampleServing);

export const mealFoodToSampleServing = ({
  unit,
  amount,
  calories,
  proteins,
  carbs,
  fat,
}: MealFoodEntry): SampleServing => ({ name: unit, amount, calories, proteins, carbs, fat });

/** Scales a nutrient of a serving to another amount. A serving with an amount of 0 counts as 1. */
export const calculateNutrientsPerServingAmount = (value: number, servingAmount: number, amount: number) =>
  (value * amount) / (servingAmount || 1);

export const calculateSampleServingPerAmount = (serving: SampleServing, amount: number): SampleServing => {
  const scale = (value: number) => calculateNutrientsPerServingAmount(value, serving.amount, amount);
  const { weight, calories, proteins, carbs, fat } = serving;
  return {
    ...serving,
    amount,
    weight: weight && scale(weight),
    calories: scale(calories),
    proteins: scale(proteins),
    carbs: scale(carbs),
    fat: scale(fat),
  };
};

/**
 * Returns the food's original serving with the selected unit, or the selected serving if the food no longer has this
 * unit. Calculate new amounts from the original serving: scaling a serving again and again adds up rounding errors.
 */
export const getDefaultServingFromSelected = (servings: readonly SampleServing[], selected: SampleServing) =>
  servings.find(({ name }) => name === selected.name) ?? selected;

/** The options of the unit picker. Their values are indexes, since two servings can have the same unit. */
export const getServingPickerListData = (servings: readonly SampleServing[]) =>
  servings.map(({ name }, index) => ({ label: name, value: index }));
