import { formatNumber } from '@/common/nutrition/formatNumber';
import { formatServingFractionLabel, getFractionStrings, isDecimalServing } from '@/common/nutrition/fractions';
import { handleNumberChange, readNumber } from '@/common/nutrition/typedNumbers';

test.each([
  [2.5, 0, 3],
  [-2.5, 0, -2],
  [1.005, 2, 1.01],
  [0.125, 2, 0.13],
  [0.0000001, 2, 0],
  [-0.4, 0, 0],
  [undefined, 0, 0],
])('%d, rounded to %d places, is %d', (value, places, rounded) => {
  expect(formatNumber(value, places)).toBe(rounded);
});

test.each([
  [0, '', ''],
  [0.5, '', '½'],
  [2, '2', ''],
  ['1.5', '1 ', '½'],
  [1.3, '1 ', '⅓'],
  [0.289, '', '¼'],
  [0.29, '', '⅓'],
  [0.187, '', '⅛'],
  [0.188, '', '¼'],
  [0.937, '', '⅞'],
  [1.95, '2', ''],
  // Less than an eighth still counts as a fraction, unless it is a rounding error.
  [2.0004, '2 ', '⅛'],
  [(0.1 + 0.2) * 10, '3', ''],
  ['much', '', ''],
])('%s is written as "%s" and "%s"', (amount, wholeNumber, fraction) => {
  expect(getFractionStrings(amount)).toEqual({ wholeNumber, fraction });
});

test('servings are shown as fractions, and weights as decimals', () => {
  expect([0.5, 1, 2.67].map(formatServingFractionLabel)).toEqual(['½ serving', '1 serving', '2 ⅔ servings']);
  expect(['g', 'lb', 'fl', 'fl oz', 'cup'].map(isDecimalServing)).toEqual([true, true, true, false, false]);
});

test('a number field accepts only numbers, with a comma or a point', () => {
  const setText = jest.fn();
  for (const text of ['1,5', '', '.', '1.5.5', '-2', '3g']) handleNumberChange(setText)(text);
  expect(setText.mock.calls).toEqual([['1.5'], [''], ['.']]);
  expect(['12,5', '2.', '', '.', 'x'].map(readNumber)).toEqual([12.5, 2, undefined, undefined, undefined]);
});
