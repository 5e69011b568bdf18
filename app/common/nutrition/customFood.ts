import { formatNumber } from '@/common/nutrition/formatNumber';
import { nutrientKinds, nutrientsInfoIds } from '@/common/nutrition/nutrients';
import { handleNumberChange, readNumber } from '@/common/nutrition/typedNumbers';
import type { FoodServing, NutrientAmount } from '@/common/nutrition/types';

/** The value of the option with which users enter a unit of their own for a custom food. */
export const CUSTOM_FOOD_SERVING_KEY = 'custom';
export const CUSTOM_FOOD_DEFAULT_AMOUNT = '1';
export const defaultCustomFoodServingDecimal = { amount: '100', servingSize: 'g' } as const;
export const defaultCustomFoodServingFraction = { amount: '1.5', servingSize: 'cup' } as const;

export const predefinedServingSizes = ['g', 'oz', 'lbs', 'ml', 'cup', 'fl oz', 'tsp', 'tbsp'] as const;
export const customFoodServingSizesOptions = [...predefinedServingSizes, CUSTOM_FOOD_SERVING_KEY] as const;

/** The entries in the form of a custom food. Each nutrient's entry has the nutrient's number as its key. */
export type CustomFoodForm = {
  foodName: string;
  servingSize: string;
  amount: string;
  [nutrNo: number]: string;
};

/** The custom food as the server expects it. An empty nutrient is left out, since it is unknown and not 0. */
export const prepareDataForServer = ({ foodName, servingSize, amount, ...values }: CustomFoodForm) => {
  const nutrients: NutrientAmount[] = Object.entries(values).flatMap(([id, text]) => {
    const nutrVal = readNumber(text);
    return nutrVal === undefined ? [] : { nutrNo: Number(id), nutrVal };
  });
  const serving: FoodServing = { name: servingSize, amount: readNumber(amount) ?? 0, weight: null, nutrients };
  return { name: foodName, serving: [serving] };
};

/** Returns the initial texts of the nutrient fields in a custom food's form. Their keys are the nutrients' numbers. */
export const getFormNutritionValues = (nutrients: readonly NutrientAmount[]): Record<number, string> =>
  Object.fromEntries(
    nutrientKinds.map(({ id }) => {
      const value = nutrients.find(({ nutrNo }) => nutrNo === id)?.nutrVal;
      if (value === undefined) return [id, ''];
      return [id, String(nutrientsInfoIds.includes(id) ? formatNumber(value) : value)];
    }),
  );

const wholeNumber = /^\d{0,4}$/;
const decimalNumber = /^\d{0,4}([.,]\d{0,2})?$/;

/** Creates the change handler of the nutrient fields. Calories and macros take whole numbers only, as on a food label. */
export const handleFoodPropertiesNumberChange =
  (setField: (id: number, text: string) => void) => (id: number, text: string) =>
    handleNumberChange(
      (value) => setField(id, value),
      nutrientsInfoIds.includes(id) ? wholeNumber : decimalNumber,
    )(text);
