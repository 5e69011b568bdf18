import { applyCoupon, formatCurrency, getDiscount } from '@/common/money/money';
import type { Currency } from '@/common/money/types';
import { strings } from '@/core/strings/strings';
import type { CouponInfo, PlanInfo } from '@/feature/community/messenger/types';

const { discount, free, price } = strings.messenger.product;

type Currencies = readonly Currency[];

/**
 * Formats an amount in the currency's smallest unit. Depending on the currency, this is a hundredth, a thousandth or the whole
 * unit.
 */
export const formatPrice = (currencies: Currencies, amount: number, currency?: string) =>
  formatCurrency(currencies, amount, currency, true);

/** Returns a text such as "$5.00 discount" or "25% discount". */
export const formatDiscount = (currencies: Currencies, coupon?: Partial<CouponInfo>, currency?: string) => {
  const off = getDiscount(currencies, coupon, currency);
  return off && discount(off);
};

const periodOf = ({ planType, interval = 1, intervalType = '' }: PlanInfo) => {
  if (planType !== 'plan') return strings.productShare.oneTimeProduct;
  return interval > 1 ? `${interval} ${intervalType}s` : intervalType;
};

/** Returns a text such as "Price: $280.00 / month". */
export const getFormattedPrice = (currencies: Currencies, plan: PlanInfo, coupon?: CouponInfo) => {
  if (plan.planType === 'free') return price(free);
  const amount = formatPrice(currencies, applyCoupon(plan.amount ?? 0, coupon), plan.currency);
  return price([amount, periodOf(plan)].filter(Boolean).join(' / '));
};
