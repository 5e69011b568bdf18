import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { canPay, isCreditCard } from '@/feature/purchases/paymentInfo/cards';
import { areMethodsMissing, areMethodsOutdated } from '@/feature/purchases/paymentInfo/selectors';
import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';

const { addToPay, expiredToPay, notLoaded, onlyCardsToPay } = strings.paymentInfoXOL;

/**
 * Why the member can't pay with the method from `getPayingMethod`. `undefined` if they can, or while the methods aren't loaded.
 */
export const useObstacle = (method?: StoredPaymentMethod, takesBankAccounts = false) => {
  const isMissing = useAppSelector(areMethodsMissing);
  const isOutdated = useAppSelector(areMethodsOutdated);
  if (isOutdated) return notLoaded;
  if (!method) return isMissing ? undefined : addToPay;
  if (canPay(method, takesBankAccounts)) return undefined;
  return isCreditCard(method) ? expiredToPay : onlyCardsToPay;
};
