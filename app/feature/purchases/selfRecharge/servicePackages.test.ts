import { describeService, getTotal } from '@/feature/purchases/selfRecharge/servicePackages';

const service = { saleItemID: 'S1', name: 'Training', price: 25, defaultQuantity: 4 };

test.each([
  [25, 4, 100],
  [50, 0, 50],
  [19.99, 3, 59.97],
])('the total of sessions at %d each, %d sessions: %d', (price, count, total) =>
  expect(getTotal({ price, count })).toBe(total),
);

test.each([
  [{}, '4 Sessions, Does not expire, In-person'],
  [{ defaultQuantity: 1, expiresInMonths: 1 }, '1 Session, 1 Month, In-person'],
  [{ defaultQuantity: 0, expiresInMonths: 3, isVirtual: true }, 'Unlimited sessions, 3 Months, Virtual'],
])('describes %j as "%s"', (fields, text) => expect(describeService({ ...service, ...fields })).toBe(text));
