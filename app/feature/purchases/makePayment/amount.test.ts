import { buildErrorText, formatPrice, readAmount, toCents } from '@/feature/purchases/makePayment/amount';

test.each<[cents: number | undefined, isHigher: boolean, error: string]>([
  [undefined, false, 'Please fill in all the fields'],
  [0, false, 'Please enter an amount between $0.01 and $5000.'],
  [1, false, ''],
  [500_000, false, ''],
  [500_001, false, 'Please enter an amount between $0.01 and $5000.'],
  [10_000_000, true, ''],
  [10_000_001, true, 'Please enter an amount between $0.01 and $100000.'],
])('the error message for %s cents is correct (higher limit: %s): "%s"', (cents, isHigher, error) => {
  expect(buildErrorText(cents, isHigher)).toBe(error);
});

test('an amount keeps its exact cents from the server to the input and back', () => {
  for (const dollars of [19.99, 0.05, 1234.56, 5000]) {
    const cents = readAmount(`$${formatPrice(toCents(dollars))}`);
    expect((cents ?? 0) / 100).toBe(dollars);
  }
  expect(readAmount('$')).toBeUndefined();
});
