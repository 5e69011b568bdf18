import {
  addDollarSign,
  getDiscountTextFromSaleItem,
  getPricePerSession,
  getTaxAmountText,
  shouldShowDueTodayCard,
  shouldShowMonthlyDueCard,
} from '@/feature/purchases/shop/amounts';
import { formatQuantityWithSessions } from '@/feature/purchases/shop/sessions';

const plan = { recurringServicePlanId: '7', recurringServicePlanName: 'Training' };

test.each([
  [0, ''],
  ['', ''],
  [undefined, ''],
  [null, ''],
  ['0.00', '$0.00'],
  ['$12', '$12'],
  [12.5, '$12.5'],
])('adds a dollar sign to %p: "%s"', (amount, text) => expect(addDollarSign(amount)).toBe(text));

test.each([
  ['$1,200.00', '8', '$150.00'],
  ['$99.99', '4', '$25.00'],
  ['Free', '8', undefined],
  ['$1,200.00', '0', undefined],
  ['$1,200.00', 'unlimited', undefined],
])('the price per session of %s for %s sessions is %s', (invoiceTotal, serviceQuantity, each) =>
  expect(getPricePerSession({ ...plan, billing: { invoiceTotal, serviceQuantity } })).toBe(each),
);

test('a free service needs no card and shows no tax', () => {
  const free = { ...plan, validationHash: 'x', purchaseToday: { totalDueTodayAmount: '$0.00', taxAmount: '$0.00' } };
  expect([shouldShowDueTodayCard(free), shouldShowMonthlyDueCard(free)]).toEqual([false, false]);
  expect(getTaxAmountText({ recurringServices: free })).toBeUndefined();
  expect(shouldShowDueTodayCard({ ...plan, purchaseToday: { totalDueTodayAmount: '$1,000.00' } })).toBe(true);
});

test('formats discounts and numbers of sessions', () => {
  expect(getDiscountTextFromSaleItem([{ discountAmount: 5 }])).toBe('$5.00');
  expect(getDiscountTextFromSaleItem([{ discountPercentage: 10 }])).toBe('10%');
  expect(getDiscountTextFromSaleItem([])).toBeUndefined();
  expect([0, 1, '8', 'some'].map((count) => formatQuantityWithSessions(count).quantityWithSessionText)).toEqual([
    'Unlimited sessions',
    '1 Session',
    '8 Sessions',
    '',
  ]);
});
