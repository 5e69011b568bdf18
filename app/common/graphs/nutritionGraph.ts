import { APIFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { daysBetween } from '@/common/dates/timeHelpers';
import { formatNumber } from '@/common/nutrition/formatNumber';
import { isWithinNutritionDeviation } from '@/common/nutrition/goalProgress';
import type { DailyNutrition } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';

const { macroColors } = colorTable;
const { green2, lightBlue, lightGray, orange1, red } = colorTable.colors;

export const colorCode = {
  /** The colour of a day without tracked food. */
  emptyData: lightGray,
  protein: macroColors.protein,
  carb: macroColors.carbs,
  fat: macroColors.fat,
} as const;

/** The allowed deviation from a goal in percent. Used for goals that don't set their own. */
export const DEFAULT_DEVIATION = 10;

/**
 * Returns the colour that shows whether a value is within the range of its goal, below it or above it, or has no goal.
 */
const getDataPointColorCode = (value: number, goal?: number, deviation = DEFAULT_DEVIATION) => {
  if (!goal) return lightBlue;
  if (isWithinNutritionDeviation(value, goal, deviation)) return green2;
  return value < goal ? orange1 : red;
};

const series = {
  calories: { value: 'calories', goal: 'caloricGoal', unit: '' },
  carbs: { value: 'carbsGrams', goal: 'carbsGrams', unit: 'g' },
  fats: { value: 'fatGrams', goal: 'fatGrams', unit: 'g' },
  proteins: { value: 'proteinGrams', goal: 'proteinGrams', unit: 'g' },
} as const;

const buildMarker = (date: string, name: string, value: string, units = '') => ({
  id: `${dayjs(date).format(APIFormat)}_${name}`,
  date: dayjs(date).format('D MMM YYYY'),
  units,
  value,
});

/**
 * The point of one nutrient on one day. If the value reaches its goal, a star is shown above it, at a distance of a fifth of
 * the goal.
 */
const constructDataPoint = (name: keyof typeof series, x: number, day: DailyNutrition) => {
  const { value: field, goal: goalField, unit } = series[name];
  if (day[field] === undefined) return { color: colorCode.emptyData };
  const value = formatNumber(day[field]);
  const goal = day.goal?.[goalField];
  const color = getDataPointColorCode(value, goal, day.goal?.nutritionDeviation);
  return {
    color,
    point: { x, y: value, marker: buildMarker(day.date, name, `${value} ${unit}`) },
    star:
      goal && color === green2
        ? { x, y: formatNumber(value + goal * 0.2), marker: buildMarker(day.date, name, String(value), unit) }
        : undefined,
  };
};

/**
 * How a day's energy is divided into protein, carbs and fat, in percent. The percentage of carbs is calculated from the
 * other two, so that the sum is always 100.
 */
const constructMacroDataPoint = (x: number, day: DailyNutrition) => {
  const percentOf = (share = 0) => formatNumber(share * 100);
  const protein = percentOf(day.proteinPercent);
  const fat = percentOf(day.fatPercent);
  const carbs = percentOf(day.carbsPercent) && 100 - protein - fat;
  const y = [protein, carbs, fat];
  if (!y.some(Boolean)) return { x, y };
  const text = `Proteins ${protein}% \n Carbs ${carbs}% \n Fats ${fat}%`;
  return { x, y, marker: buildMarker(day.date, 'proteins', text) };
};

/** The data of the nutrition graph. Each list has one element per day, which is `undefined` on a day without a value. */
export const constructData = (days: readonly DailyNutrition[], startDate?: string) => {
  const dated = startDate ? days.map((day) => ({ day, x: daysBetween(startDate, day.date) })) : [];
  const draw = (name: keyof typeof series) => {
    const drawn = dated.map(({ day, x }) => constructDataPoint(name, x, day));
    return [drawn.map(({ point }) => point), drawn.map(({ color }) => color), drawn.map(({ star }) => star)] as const;
  };
  const [calories, caloriesColors, caloriesStarValues] = draw('calories');
  const [carbs, carbsColors, carbsStarValues] = draw('carbs');
  const [fats, fatsColors, fatsStarValues] = draw('fats');
  const [proteins, proteinsColors, proteinsStarValues] = draw('proteins');
  return {
    calories,
    caloriesColors,
    caloriesStarValues,
    carbs,
    carbsColors,
    carbsStarValues,
    fats,
    fatsColors,
    fatsStarValues,
    proteins,
    proteinsColors,
    proteinsStarValues,
    macros: dated.map(({ day, x }) => constructMacroDataPoint(x, day)),
    macrosColors: [colorCode.protein, colorCode.carb, colorCode.fat],
  };
};
