import { formatNumber } from '@/common/nutrition/formatNumber';
import { strings } from '@/core/strings/strings';

/** The largest amount that can be told in fractions: 99 and ⅞. */
export const MAX_FRACTION_VAL = 99.875;
/** What an amount becomes that is too large for the fractions of its new unit. */
export const DEFAULT_FRACTION_AMOUNT = 1.5;

/** What can be measured out in a kitchen. */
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
/** With the whole, to which an amount just below it is rounded. */
export const fractionDecimalPairs = [
  ...fractionDecimalPairsPicker,
  { decimal: 1, numerator: 1, denominator: 1, label: '1' },
] as const;

const decimalServings = ['oz', 'g', 'lbs', 'ml', 'fl', 'lb'];
/** Is the unit told in decimals? All others are told in fractions. */
export const isDecimalServing = (unit: string) => decimalServings.includes(unit);

type MixedNumber = { wholeNumber: number; label?: string; numerator?: number; denominator?: number };

/** An amount as a whole number and the nearest fraction, which there always is unless the amount is whole. */
export const numberToFraction = (value: number): MixedNumber => {
  // A scaled amount is often a trifle more than the whole number that it stands for.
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

/** "1 " and "½", to be drawn side by side. */
export const getFractionStrings = (amount: number | string) => {
  if (!Number.isFinite(Number(amount))) return { wholeNumber: '', fraction: '' };
  const { wholeNumber, label = '' } = numberToFraction(Number(amount));
  return { wholeNumber: wholeNumber ? `${wholeNumber}${label && ' '}` : '', fraction: label };
};

/** "1 ½ servings" */
export const formatServingFractionLabel = (amount: number) => {
  const { wholeNumber, fraction } = getFractionStrings(amount);
  return `${wholeNumber}${fraction} ${strings.mealTrackerStrings.mealTabs.servingLabel(amount)}`;
};
