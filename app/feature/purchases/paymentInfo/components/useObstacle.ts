import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { canPay, isCreditCard } from '@/feature/purchases/paymentInfo/cards';
import { areMethodsMissing, areMethodsOutdated } from '@/feature/purchases/paymentInfo/selectors';
import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';

const { addToPay, expiredToPay, notLoaded, onlyCardsToPay } = strings.paymentInfoXOL;

/**
 * Returns the text that says why the member can't pay with this payment method. `undefined` if they can, or while the payment
 * methods aren't loaded.
 */
export const useObstacle = (method?: StoredPaymentMethod, takesBankAccounts = false) => {
  const isMissing = useAppSelector(areMethodsMissing);
  const isOutdated = useAppSelector(areMethodsOutdated);
  if (isOutdated) return notLoaded;
  if (!method) return isMissing ? undefined : addToPay;
  if (canPay(method, takesBankAccounts)) return undefined;
  return isCreditCard(method) ? expiredToPay : onlyCardsToPay;
};
