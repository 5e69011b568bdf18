/**
 * Returns the number in a field as text, or `undefined` if the text isn't a number. Then the field must keep its previous text,
 * `before`. A pasted number may contain a unit, or a comma for thousands as in "1,250". A typed comma is always a decimal
 * separator.
 */
export const readTypedNumber = (text: string, before: string) => {
  const [, number] = /^\s*([\d.,]*)[^\d.,]*$/.exec(text) ?? [];
  if (number === undefined) return;
  const isTyped = text.replace(',', '') === before;
  if (!isTyped && /^[1-9]\d{0,2}(,\d{3})+(\.\d*)?$/.test(number)) return number.replaceAll(',', '');
  return /^\d*[.,]?\d*$/.test(number) ? number.replace(',', '.') : undefined;
};
