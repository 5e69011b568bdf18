/** Moves the decimal point in the text of a number. A multiplication would turn 1.005 into 100.49999999999999. */
const shift = (value: number, places: number) => {
  const [digits, exponent = '0'] = String(value).split('e');
  return Number(`${digits}e${Number(exponent) + places}`);
};

/** Rounds a number, halves upwards. A missing value counts as 0. */
export const formatNumber = (value: number | undefined, places = 0) =>
  shift(Math.round(shift(value ?? 0, places)), -places);
