import { formatNumber } from '@/common/nutrition/formatNumber';
import { fractionDecimalPairsPicker, numberToFraction } from '@/common/nutrition/fractions';

/** A number of servings, split into its whole number and its fraction. */
export type ServingSelection = { integer: number; decimal: number };
export type ServingRow = { label: string; value: number };

const nothing: ServingRow = { label: '-', value: 0 };

export const buildIntegerData = (): ServingRow[] => [
  nothing,
  ...Array.from({ length: 99 }, (_, index) => ({ label: String(index + 1), value: index + 1 })),
];
export const buildDecimalData = (): ServingRow[] => [
  nothing,
  ...fractionDecimalPairsPicker.map(({ label, decimal }) => ({ label, value: decimal })),
];

export const splitServing = (servings = 0): ServingSelection => {
  const integer = Math.floor(servings);
  const decimal = formatNumber(servings - integer, 6);
  // If the fraction is almost 1, rounds up to the next whole number.
  return numberToFraction(decimal).wholeNumber ? { integer: integer + 1, decimal: 0 } : { integer, decimal };
};
export const joinServing = ({ integer, decimal }: ServingSelection) => formatNumber(integer + decimal, 6);
