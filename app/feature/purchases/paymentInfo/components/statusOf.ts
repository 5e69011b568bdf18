import { strings } from '@/core/strings/strings';
import { isCardExpired, isCreditCard } from '@/feature/purchases/paymentInfo/cards';
import { CardExpirationStatus, type StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';

const { cardExpired, cardSoonBeExpired, paymentFailed: failed } = strings.paymentInfoXOL;

const messages = {
  [CardExpirationStatus.EXPIRED]: cardExpired,
  [CardExpirationStatus.SOON_BE_EXPIRED]: cardSoonBeExpired,
  [CardExpirationStatus.VALID]: undefined,
};

/** Whether the method can be charged, and the message if it can't. A failed payment has priority over an expiry date. */
export const statusOf = (method: StoredPaymentMethod, paymentFailed = false) => {
  const status = isCreditCard(method) ? isCardExpired(method.expYear, method.expMonth) : CardExpirationStatus.VALID;
  return { status, message: paymentFailed ? failed : messages[status] };
};
