import { formatNumber } from '@/common/nutrition/formatNumber';
import { strings } from '@/core/strings/strings';

/** The largest amount that can be shown as a fraction: 99 ⅞. */
export const MAX_FRACTION_VAL = 99.875;
/** The new amount if the user changes the unit and the old amount is too large to be shown as a fraction. */
export const DEFAULT_FRACTION_AMOUNT = 1.5;

/** The fractions that can be measured in a kitchen. */
export const fractionDecimalPairsPicker = [
  { decimal: 0.125, numerator: 1, denominator: 8, label: '⅛' },
  { decimal: 0.25, numerator: 1, denominator: 4, label: '¼' },
  { decimal: 0.33, numerator: 1, denominator: 3, label: '⅓' },
  { decimal: 0.375, numerator: 3, denominator: 8, label: '⅜' },
  { decimal: 0.5, numerator: 1, denominator: 2, label: '½' },
  { decimal: 0.625, numerator: 5, denominator: 8, label: '⅝' },
  { decimal: 0.67, numerator: 2, denominator: 3, label: '⅔' },
  { decimal: 0.75, numerator: 3, denominator: 4, label: '¾' },
  { decimal: 0.875, numerator: 7, denominator: 8, label: '⅞' },
] as const;
/** The fractions to which an amount is rounded. Includes 1, so that an amount just below a whole number is rounded up. */
export const fractionDecimalPairs = [
  ...fractionDecimalPairsPicker,
  { decimal: 1, numerator: 1, denominator: 1, label: '1' },
] as const;

const decimalServings = ['oz', 'g', 'lbs', 'ml', 'fl', 'lb'];
/** True for units whose amounts are shown as decimals. All others are shown as fractions. */
export const isDecimalServing = (unit: string) => decimalServings.includes(unit);

type MixedNumber = { wholeNumber: number; label?: string; numerator?: number; denominator?: number };

/** Splits an amount into a whole number and the nearest fraction. Any part of a whole gets a fraction: 2.0004 becomes 2 ⅛. */
export const numberToFraction = (value: number): MixedNumber => {
  // Remove rounding errors: a scaled amount can be slightly more than the whole number that it stands for.
  const amount = formatNumber(value, 6);
  const wholeNumber = Math.floor(amount);
  if (amount === wholeNumber) return { wholeNumber };
  const thousandths = Math.round((amount - wholeNumber) * 1000);
  const distance = ({ decimal }: { decimal: number }) => Math.abs(Math.round(decimal * 1000) - thousandths);
  const { decimal, ...fraction } = fractionDecimalPairs.reduce<(typeof fractionDecimalPairs)[number]>(
    (best, pair) => (distance(best) < distance(pair) ? best : pair),
    fractionDecimalPairs[0],
  );
  return decimal === 1 ? { wholeNumber: wholeNumber + 1 } : { wholeNumber, ...fraction };
};

/** The two parts of an amount, "1 " and "½", for components that draw them separately. */
export const getFractionStrings = (amount: number | string) => {
  if (!Number.isFinite(Number(amount))) return { wholeNumber: '', fraction: '' };
  const { wholeNumber, label = '' } = numberToFraction(Number(amount));
  return { wholeNumber: wholeNumber ? `${wholeNumber}${label && ' '}` : '', fraction: label };
};

/** Formats a number of servings, such as "1 ½ servings". */
export const formatServingFractionLabel = (amount: number) => {
  const { wholeNumber, fraction } = getFractionStrings(amount);
  return `${wholeNumber}${fraction} ${strings.mealTrackerStrings.mealTabs.servingLabel(amount)}`;
};
