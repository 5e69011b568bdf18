import { applyCoupon, formatCurrency } from '@/common/money/money';
import type { Currency } from '@/common/money/types';
import { urlScheme } from '@/core/server/endpoints';
import { strings } from '@/core/strings/strings';

/* What coupons do to the prices of a trainer's store. Its amounts are in the currency's smallest unit. */

type Coupon = { amountOff?: number; percentOff?: number };
const texts = strings.messenger.product;

/** What is left of a total, and "($5.00 discount)" or "(20% discount)" to stand behind it. */
export const generateDiscountInfo = (
  currencies: Currency[],
  totalAmount: number,
  currency: string,
  coupon?: Coupon,
) => {
  const { amountOff, percentOff } = coupon ?? {};
  const off = amountOff ? formatCurrency(currencies, amountOff, currency, true) : percentOff && `${percentOff}%`;
  return {
    totalAmount: applyCoupon(totalAmount, coupon),
    discountText: off ? `(${texts.discount(off)})` : '',
    hasDiscountText: Boolean(off),
  };
};

/** Each pack with its price after the discount, and the discount in words. */
export const generateSessionPackDiscount = <Pack extends { amount: number }>(
  currencies: Currency[],
  packs: Pack[] | undefined,
  currency: string,
  coupon?: Coupon,
) => {
  const { amountOff, percentOff } = coupon ?? {};
  const inPercent = percentOff ? texts.percentOff(percentOff) : '';
  const discountText = amountOff ? texts.discount(formatCurrency(currencies, amountOff, currency, true)) : inPercent;
  const hasDiscount = Boolean(discountText);
  return {
    discountedSessionPacks: (packs ?? []).map((pack) => ({
      ...pack,
      hasDiscount,
      discountedPrice: applyCoupon(pack.amount, coupon),
    })),
    discountText,
    hasDiscount,
  };
};

export const productImageUri = (imageID: number | string) => `${urlScheme.host}/file/getFile?id=${imageID}`;
