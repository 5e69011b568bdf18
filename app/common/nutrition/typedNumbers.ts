/** The texts that the field for a serving's amount accepts. */
export const servingAmountRegexp = /^\d{0,4}([.,]\d{0,2})?$/;

/**
 * Creates the change handler of a number field. It ignores a text that doesn't match, so the field keeps its old text, and
 * replaces a decimal comma with a point.
 */
export const handleNumberChange =
  (setText: (text: string) => void, pattern = /^\d*[.,]?\d*$/) =>
  (text: string) => {
    if (pattern.test(text)) setText(text.replace(',', '.'));
  };

/** The number at the start of a text. `undefined` if there is none, for example for "." while the user is still typing. */
export const readNumber = (text: string) => {
  const value = Number.parseFloat(text.replace(',', '.'));
  return Number.isNaN(value) ? undefined : value;
};
