/** Moves the decimal point in the number's digits. Multiplied by 100, 1.005 would be a little less than 100.5. */
const shift = (value: number, places: number) => {
  const [digits, exponent = 0] = String(value).split('e');
  return Number(`${digits}e${Number(exponent) + places}`);
};

/** Half a hundredth goes up: 2.675 is 2.68. */
export const roundToHundredths = (value: number) => shift(Math.round(shift(value, 2)), -2);
/** 12.349 is 12.34. */
export const cutToHundredths = (value: number) => shift(Math.floor(shift(value, 2)), -2);
