import { strings } from '@/core/strings/strings';
import type { ShopServicePackage } from '@/feature/purchases/selfRecharge/types';

const { doesNotExpire, selfRechargeItemSubtitle } = strings.selfRechargeStrings;

/** The total price of all sessions in dollars, rounded to cents. Unlimited sessions have a single price. */
export const getTotal = ({ price, count }: { price: number; count: number }) =>
  Math.round(price * (count || 1) * 100) / 100;

/** "4 Sessions, 3 Months, Virtual" */
export const describeService = ({ defaultQuantity, expiresInMonths, isVirtual = false }: ShopServicePackage) => {
  const expiry = expiresInMonths ? `${expiresInMonths} Month${expiresInMonths > 1 ? 's' : ''}` : doesNotExpire;
  return selfRechargeItemSubtitle(defaultQuantity, isVirtual, expiry);
};
