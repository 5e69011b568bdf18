import { dayjs } from '@/common/dates/dayjs';
import {
  chooseProduct,
  constructCouponText,
  constructProductPriceText,
  findSessionPackFromPlan,
  isCouponValid,
} from '@/feature/purchases/storeProducts/offers';
import type { StoreCoupon, StoreProduct } from '@/feature/purchases/storeProducts/types';

const product = (planID: number, more: Partial<StoreProduct> = {}): StoreProduct => ({
  planID,
  name: `Product ${planID}`,
  amount: 28000,
  currency: 'USD',
  planType: 'package',
  productType: 'core',
  ...more,
});

test.each([
  [{}, '$280.00/one time'],
  [{ planType: 'plan', interval: 3, intervalType: 'month' }, '$280.00/3 months'],
  [{ planType: 'plan', intervalType: 'week' }, '$280.00/week'],
  [{ planType: 'plan' }, '$280.00'],
  [{ planType: 'free' }, 'Free'],
  [{ planType: 'free', productType: 'session' }, 'Session packs/one time'],
] as const)('formats the price of a product with %j as %s', (more, text) => {
  expect(constructProductPriceText([], product(1, more))).toBe(text);
});

test.each([
  [{ percentOff: 15 }, '-15%'],
  // `amountOff` has priority over `percentOff`.
  [{ amountOff: 2000, percentOff: 5, currency: 'USD' }, '-$20.00'],
])('formats the discount of a coupon with %j as %s', (coupon, text) => {
  expect(constructCouponText([], { couponID: 'LOYAL', ...coupon })).toBe(text);
});

test.each([
  [{ maxRedemptions: 5, timesRedeemed: 5 }, false],
  [{ maxRedemptions: 5, timesRedeemed: 4 }, true],
  [{ maxRedemptions: 0, timesRedeemed: 99 }, true],
  [{ maxRedemptions: 5 }, false],
  // `redeemBy` is UTC. Read as local time, these two results would depend on the time zone.
  [{ redeemBy: dayjs.utc().subtract(1, 'minute').format('YYYY-MM-DD HH:mm:ss') }, false],
  [{ redeemBy: dayjs.utc().add(1, 'minute').format('YYYY-MM-DD HH:mm:ss') }, true],
])('a coupon with %j can be redeemed: %s', (coupon, expected) => expect(isCouponValid(coupon)).toBe(expected));

test("removes the coupon from an offer if it doesn't apply to the new product", () => {
  const coupon: StoreCoupon = { couponID: 'TWO', percentOff: 10, planList: [{ planID: 1 }, { planID: 2 }] };
  expect(chooseProduct(product(2), coupon)).toEqual({ planID: 2 });
  expect(chooseProduct(product(3), coupon)).toMatchObject({ planID: 3, couponID: null, refusal: expect.any(String) });
  expect(chooseProduct(product(1, { planType: 'free' }), coupon)).toEqual({ refusal: expect.any(String) });
  expect(chooseProduct(product(1, { planType: 'free' }))).toEqual({ planID: 1 });
});

test('finds the first product that contains sessions of an appointment type', () => {
  const pack = (planID: number, appointmentTypeID: number) =>
    product(planID, {
      productType: 'session',
      sessionPacks: [{ planSessionID: 1, appointmentTypeID, sessionCount: 5, amount: 100 }],
    });
  const all = [product(1), pack(2, 7), pack(3, 8), pack(4, 8)];
  expect(findSessionPackFromPlan(8, all)?.planID).toBe(3);
  expect(findSessionPackFromPlan(9, all)).toBeUndefined();
});
