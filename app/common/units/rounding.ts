/**
 * Moves the decimal point of a number by some places: 1.005 by 2 gives 100.5. Does this in the number's text, because a
 * multiplication would give slightly less.
 */
const shift = (value: number, places: number) => {
  const [digits, exponent = 0] = String(value).split('e');
  return Number(`${digits}e${Number(exponent) + places}`);
};

/** Rounds to two decimals, halves upwards: 2.675 becomes 2.68. */
export const roundToHundredths = (value: number) => shift(Math.round(shift(value, 2)), -2);
/** Cuts off all but two decimals: 12.349 becomes 12.34. */
export const cutToHundredths = (value: number) => shift(Math.floor(shift(value, 2)), -2);
