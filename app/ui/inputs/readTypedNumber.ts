/**
 * Returns the number in a text field, as a text. Returns `undefined` if the text isn't a number: then the field must keep its
 * previous text, `before`. A typed comma is a decimal separator. But a pasted number may have commas for thousands, as in
 * "1,250". A unit after the number is ignored.
 */
export const readTypedNumber = (text: string, before: string) => {
  const [, number] = /^\s*([\d.,]*)[^\d.,]*$/.exec(text) ?? [];
  if (number === undefined) return;
  const isTyped = text.replace(',', '') === before;
  if (!isTyped && /^[1-9]\d{0,2}(,\d{3})+(\.\d*)?$/.test(number)) return number.replaceAll(',', '');
  return /^\d*[.,]?\d*$/.test(number) ? number.replace(',', '.') : undefined;
};
