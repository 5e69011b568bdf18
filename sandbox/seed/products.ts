import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { appConstants } from '@/core/server/constants';
import type { StoreCoupon, StoreProduct } from '@/feature/purchases/storeProducts/types';
import type { Business, Seed } from '../business';
import { lot, pick } from './form';

declare module '../business' {
  interface Business {
    /** The products that the businesses sell. Clients can also be filtered by them. Amounts are in cents. */
    products: (StoreProduct & { groupID: number })[];
    coupons: (StoreCoupon & { groupID: number; timesRedeemed: number })[];
    /** All payments on the page of the products, the oldest first. */
    storePayments: { userID: number; planID: number; couponID?: string; cents: number }[];
  }
}

/** Returns the address of the page on which a product is sold. It needs no sign-in. */
export const paymentLinkOf = (planID: number) => `https://pay.${appConstants.InternalDomainUrl}/product?id=${planID}`;

const studio = 10;
const product = (planID: number, name: string, amount: number, more: Partial<StoreProduct> = {}, groupID = studio) => ({
  groupID,
  planID,
  name,
  amount,
  description: '',
  currency: 'USD',
  planType: 'package' as const,
  productType: 'core' as const,
  paymentLink: paymentLinkOf(planID),
  ...more,
});
const monthly = { planType: 'plan', interval: 1, intervalType: 'month' } as const;
const coached = {
  ...monthly,
  description: 'A plan that changes with you, a check-in every week, and an answer within a day.',
};

/** Returns session packs of several sizes, each with its own price. */
const packs = (planID: number, appointmentTypeID: number, price: number, counts: number[]) => ({
  productType: 'session' as const,
  sessionPacks: counts.map((sessionCount, index) => ({
    planSessionID: planID * 10 + index,
    appointmentTypeID,
    sessionCount,
    amount: price * sessionCount,
  })),
});

const [personalTraining, smallGroup] = [1, 4];

export const seedProducts: Seed = (business) => {
  business.products = [
    // The first session product in the list. It is only for new clients.
    product(809, 'Welcome pack, 3 sessions', 12000, {
      ...packs(809, personalTraining, 4000, [3]),
      limitToNewClients: true,
    }),
    product(801, 'Personal training, 10 sessions', 65000, packs(801, personalTraining, 6500, [5, 10, 20])),
    product(802, 'Personal training, monthly', 28000, coached),
    product(803, 'Online coaching', 12000, { ...coached, productType: 'addon' }),
    product(804, 'Open gym membership', 4500, monthly),
    product(805, 'Movement screen', 6000, { productType: 'addon' }),
    product(806, 'Race season', 75000, { ...coached, interval: 3 }),
    product(807, 'First steps', 0, { planType: 'free', description: 'Two weeks of workouts at home.' }),
    product(808, 'Welcome month', 9900, { ...monthly, limitToNewClients: true }),
    product(810, 'Small group, 8 classes', 16000, packs(810, smallGroup, 2000, [8])),
    product(811, 'Club membership', 7900, monthly, 20),
  ];

  business.storePayments = [];
  const coupon = { groupID: studio, timesRedeemed: 3, duration: 'once' } as const;
  const day = (days: number) => convertToUtc(dayjs().add(days, 'day'));
  business.coupons = [
    { ...coupon, couponID: 'RUNNERS10', percentOff: 10, duration: 'forever' },
    { ...coupon, couponID: 'FRIENDS25', amountOff: 2500, currency: 'USD', redeemBy: day(30) },
    { ...coupon, couponID: 'COACHING15', percentOff: 15, planList: [{ planID: 802 }, { planID: 803 }] },
    { ...coupon, couponID: 'LOYAL', amountOff: 2000, percentOff: 5, currency: 'USD' },
    { ...coupon, couponID: 'SUMMER', percentOff: 30, redeemBy: day(-1) },
    { ...coupon, couponID: 'FIRST50', percentOff: 50, maxRedemptions: 50, timesRedeemed: 50 },
  ];
};

/** Returns the products of a client. Most clients have one, and some have already bought the next one. */
export const productsOf = ({ products, businessOf, newcomers }: Business, userID: number) => {
  if (newcomers.has(userID)) return {};
  const onSale = products.filter(({ groupID }) => groupID === businessOf[userID]);
  return {
    currentProductID: lot(userID, 31) < 0.8 ? pick(onSale, userID, 32)?.planID : undefined,
    nextProductID: lot(userID, 33) < 0.25 ? pick(onSale, userID, 34)?.planID : undefined,
  };
};
