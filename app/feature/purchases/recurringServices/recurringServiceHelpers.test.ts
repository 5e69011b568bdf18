import {
  formatDateString,
  getSessionLabel,
  isPositiveAmount,
  toSafeNumber,
} from '@/feature/purchases/recurringServices/recurringServiceHelpers';

test.each([
  [25, 25],
  [' 25.00 ', 25],
  ['$1,200.50', 1200.5],
  ['0.00', 0],
  ['free', 0],
  [null, 0],
  [undefined, 0],
])('the amount %p is %p dollars', (amount, dollars) => {
  expect(toSafeNumber(amount)).toBe(dollars);
  expect(isPositiveAmount(amount)).toBe(dollars > 0);
});

test('formats numbers of sessions, and shows only valid dates', () => {
  expect(['1', 2, null, 'many'].map(getSessionLabel)).toEqual(['1 Session', '2 Sessions', '0 Sessions', '']);
  expect(['2024-03-07', '2024-3-7', '2024-02-30', null].map(formatDateString)).toEqual(['03/07/2024', '', '', '']);
});
