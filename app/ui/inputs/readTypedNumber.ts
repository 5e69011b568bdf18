/**
 * The number in a field, or nothing when it holds something else: then the field keeps what it held `before`. A pasted one may
 * come with its unit, and "1,250" with a comma for the thousands, which a typed comma never is.
 */
export const readTypedNumber = (text: string, before: string) => {
  const [, number] = /^\s*([\d.,]*)[^\d.,]*$/.exec(text) ?? [];
  if (number === undefined) return;
  const isTyped = text.replace(',', '') === before;
  if (!isTyped && /^[1-9]\d{0,2}(,\d{3})+(\.\d*)?$/.test(number)) return number.replaceAll(',', '');
  return /^\d*[.,]?\d*$/.test(number) ? number.replace(',', '.') : undefined;
};
