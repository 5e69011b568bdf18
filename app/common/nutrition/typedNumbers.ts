/** What the field of a serving's amount takes. */
export const servingAmountRegexp = /^\d{0,4}([.,]\d{0,2})?$/;

/**
 * Makes the handler of a number field. What doesn't fit is dropped, so that the field keeps its text; a decimal comma
 * becomes a point.
 */
export const handleNumberChange =
  (setText: (text: string) => void, pattern = /^\d*[.,]?\d*$/) =>
  (text: string) => {
    if (pattern.test(text)) setText(text.replace(',', '.'));
  };

/** The number at the start of a text, or none: also of "." while more is being typed. */
export const readNumber = (text: string) => {
  const value = Number.parseFloat(text.replace(',', '.'));
  return Number.isNaN(value) ? undefined : value;
};
