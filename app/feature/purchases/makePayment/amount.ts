import { formatCurrencyValue } from '@/common/money/money';
import { strings } from '@/core/strings/strings';

/* Amounts are whole cents here: 19.99 dollars are no number that could be reckoned with. */

const MIN_PAYMENT_AMOUNT = 1;
export const MAX_PAYMENT_AMOUNT = 500_000;

/** The higher limit is for those who owe more than the ordinary one. */
const getMaxPaymentAmount = (isHigher: boolean) => (isHigher ? 10_000_000 : MAX_PAYMENT_AMOUNT);

export const toCents = (dollars = 0) => Math.round(dollars * 100);

/** 123456 as "1,234.56" */
export const formatPrice = (cents: number) => formatCurrencyValue(cents / 100);

/** What was typed, whose last two digits are the cents. Nothing when there are no digits. */
export const readAmount = (text: string) => {
  const digits = text.replace(/\D/g, '');
  return digits ? Number(digits) : undefined;
};

/** What is wrong with the amount; an empty text when it can be paid. */
export const buildErrorText = (cents?: number, isHigher = false) => {
  const { noValue, notInRange } = strings.makePayment.error;
  if (cents === undefined || Number.isNaN(cents)) return noValue;
  const highest = getMaxPaymentAmount(isHigher);
  return cents < MIN_PAYMENT_AMOUNT || cents > highest ? notInRange(MIN_PAYMENT_AMOUNT / 100, highest / 100) : '';
};
