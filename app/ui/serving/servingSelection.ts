/*
 * Splits a serving count into a whole and a fractional part, joins them again, and builds the rows
 * from which each part is picked.
 */
import { formatNumber } from '@/common/nutrition/formatNumber';
import { fractionDecimalPairsPicker } from '@/common/nutrition/fractions';

/** A serving count in the two parts that are picked by themselves. */
export type ServingSelection = { integer: number; decimal: number };
export type ServingRow = { label: string; value: number };

const nothing: ServingRow = { label: '-', value: 0 };

/**
 * The value equals the position: 0, shown as "-", then 1 to 99.
 */
export const buildIntegerData = (): ServingRow[] => [
  nothing,
  ...Array.from({ length: 99 }, (_, index) => ({ label: String(index + 1), value: index + 1 })),
];
export const buildDecimalData = (): ServingRow[] => [
  nothing,
  ...fractionDecimalPairsPicker.map(({ label, decimal }) => ({ label, value: decimal })),
];

/**
 * For 1.1 the subtraction gives 0.10000000000000009, hence `formatNumber`.
 */
export const splitServing = (servings = 0): ServingSelection => {
  const integer = Math.floor(servings);
  return { integer, decimal: formatNumber(servings - integer, 6) };
};
export const joinServing = ({ integer, decimal }: ServingSelection) => formatNumber(integer + decimal, 6);
