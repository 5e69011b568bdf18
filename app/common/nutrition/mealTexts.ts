import { formatNumber } from '@/common/nutrition/formatNumber';
import { getFractionStrings, isDecimalServing } from '@/common/nutrition/fractions';
import { mealNames } from '@/common/nutrition/mealTimeframes';
import type { MealName } from '@/common/nutrition/types';
import { strings } from '@/core/strings/strings';

/** Splits a food's name, such as "Oat drink - Oatly", into product and brand, and formats the eaten amount. */
export const formatMealNameBrandAndServing = (name: string, amount: number, unit: string) => {
  const [productName, ...brand] = name.split(' - ');
  const serving = isDecimalServing(unit)
    ? { wholeNumber: String(formatNumber(amount, 2)), fraction: null }
    : getFractionStrings(amount);
  return { productName, brand: brand.join(' - '), ...serving };
};

type Recipe = { mealTypes?: readonly string[]; caloriesSummary?: number; cookTime?: number; prepareTime?: number };

/** Returns the texts that are shown below a recipe's name: "Lunch, Dinner · ", "450 Cal", " · 15 min". */
export const getRecipeMealInfo = ({ mealTypes = [], caloriesSummary, cookTime = 0, prepareTime = 0 }: Recipe) => {
  const { caloriesShortenText, min } = strings.mealTrackerStrings;
  const types = mealTypes.map((type) => mealNames[type as MealName]?.label ?? type);
  const minutes = cookTime + prepareTime;
  return {
    typesString: types.length ? `${types.join(', ')} · ` : '',
    timeString: minutes ? ` · ${minutes} ${min}` : '',
    caloriesString: `${formatNumber(caloriesSummary)} ${caloriesShortenText}`,
  };
};

/** Returns the search term for a typed text. The term is empty if the user has typed no letter or digit. */
export const formatMealSearchTerm = (text: string) => {
  const term = text.trim().replace(/\s+/g, ' ');
  return /[\p{L}\p{N}]/u.test(term) ? term : '';
};
