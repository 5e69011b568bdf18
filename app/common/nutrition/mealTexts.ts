import { formatNumber } from '@/common/nutrition/formatNumber';
import { getFractionStrings, isDecimalServing } from '@/common/nutrition/fractions';
import { mealNames } from '@/common/nutrition/mealTimeframes';
import type { MealName } from '@/common/nutrition/types';
import { strings } from '@/core/strings/strings';

/** A food's name, "Oat drink - Oatly", in its parts, with the amount that was eaten of it. */
export const formatMealNameBrandAndServing = (name: string, amount: number, unit: string) => {
  const [productName, ...brand] = name.split(' - ');
  const serving = isDecimalServing(unit)
    ? { wholeNumber: String(formatNumber(amount, 2)), fraction: null }
    : getFractionStrings(amount);
  return { productName, brand: brand.join(' - '), ...serving };
};

type Recipe = { mealTypes?: readonly string[]; caloriesSummary?: number; cookTime?: number; prepareTime?: number };

/** The parts of the line below a recipe's name: "Lunch, Dinner · ", "450 Cal", " · 15 min". */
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

/** What is sent of a typed search. Without a letter or a digit there is nothing to look for. */
export const formatMealSearchTerm = (text: string) => {
  const term = text.trim().replace(/\s+/g, ' ');
  return /[\p{L}\p{N}]/u.test(term) ? term : '';
};
