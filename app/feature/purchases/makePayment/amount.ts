import { formatCurrencyValue } from '@/common/money/money';
import { strings } from '@/core/strings/strings';

/* All amounts here are whole cents, because calculations with a number like 19.99 have rounding errors. */

const MIN_PAYMENT_AMOUNT = 1;
export const MAX_PAYMENT_AMOUNT = 500_000;

/** The maximum amount of a payment, in cents. `isHigher` is for a member who owes more than the usual maximum. */
const getMaxPaymentAmount = (isHigher: boolean) => (isHigher ? 10_000_000 : MAX_PAYMENT_AMOUNT);

export const toCents = (dollars = 0) => Math.round(dollars * 100);

/** 123456 as "1,234.56" */
export const formatPrice = (cents: number) => formatCurrencyValue(cents / 100);

/** Reads a typed amount as cents: the last two digits are the cents. `undefined` if the text has no digits. */
export const readAmount = (text: string) => {
  const digits = text.replace(/\D/g, '');
  return digits ? Number(digits) : undefined;
};

/** The error message for an amount, or an empty text if the amount is valid. */
export const buildErrorText = (cents?: number, isHigher = false) => {
  const { noValue, notInRange } = strings.makePayment.error;
  if (cents === undefined || Number.isNaN(cents)) return noValue;
  const highest = getMaxPaymentAmount(isHigher);
  return cents < MIN_PAYMENT_AMOUNT || cents > highest ? notInRange(MIN_PAYMENT_AMOUNT / 100, highest / 100) : '';
};
