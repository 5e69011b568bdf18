/**
 * Moves the decimal point of a number by some places: 1.005 by 2 gives 100.5. Does this in the number's text, because a
 * multiplication would give 100.49999999999999.
 */
const shift = (value: number, places: number) => {
  const [digits, exponent = '0'] = String(value).split('e');
  return Number(`${digits}e${Number(exponent) + places}`);
};

/** Rounds a number, halves upwards. A missing value counts as 0. */
export const formatNumber = (value: number | undefined, places = 0) =>
  shift(Math.round(shift(value ?? 0, places)), -places);
