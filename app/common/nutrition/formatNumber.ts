/** Moves the decimal point of a number's written form, so that 1.005 doesn't become 100.49999999999999. */
const shift = (value: number, places: number) => {
  const [digits, exponent = '0'] = String(value).split('e');
  return Number(`${digits}e${Number(exponent) + places}`);
};

/** Rounds as people do, halves upwards. What is absent counts as nothing. */
export const formatNumber = (value: number | undefined, places = 0) =>
  shift(Math.round(shift(value ?? 0, places)), -places);
