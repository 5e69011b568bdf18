import { dayjs } from '@/common/dates/dayjs';
import {
  CardExpirationStatus,
  CardNumberPlaceholder,
  type ClubPaymentMethod,
  PaymentMethodTypes,
  type StoredPaymentMethod,
} from '@/feature/purchases/paymentInfo/types';

/** Converts a payment method from the format of the billing system to the one that screens use. */
export const buildPaymentMethodData = ({
  accountInfoId,
  paymentMethodType,
  paymentSlots = [],
  creditCardInfo: card,
  clubAccountBankAccount: account,
}: ClubPaymentMethod): StoredPaymentMethod => {
  const method = { accountInfoId, paymentMethodType, isPrimary: paymentSlots.includes('ClubBilling') };
  if (paymentMethodType !== PaymentMethodTypes.CREDIT_CARD) {
    return {
      ...method,
      firstName: account?.accountFirstName,
      lastName: account?.accountLastName,
      lastFour: account?.accountNumberLastFour,
      bankName: account?.accountBankName,
    };
  }
  return {
    ...method,
    firstName: card?.creditCardFirstName,
    lastName: card?.creditCardLastName,
    type: card?.creditCardType,
    lastFour: card?.creditCardAccountNumberLastFour,
    expMonth: card?.creditCardExpMonth,
    expYear: card?.creditCardExpYear,
    isCardOnFile: paymentSlots.includes('CardOnFile'),
  };
};

export const isCreditCard = ({ paymentMethodType }: StoredPaymentMethod) =>
  paymentMethodType === PaymentMethodTypes.CREDIT_CARD;

/**
 * Whether a card has expired or will expire soon. It can be used until the end of its month, and the warning begins one month
 * earlier. Some records have the year "27" for 2027.
 */
export const isCardExpired = (year?: string | number, month?: string | number): CardExpirationStatus => {
  const [fullYear, monthNumber] = [Number(year) % 100, Number(month)];
  if (!(monthNumber >= 1 && monthNumber <= 12) || Number.isNaN(fullYear)) return CardExpirationStatus.VALID;
  const now = dayjs();
  const monthsLeft = (2000 + fullYear - now.year()) * 12 + monthNumber - 1 - now.month();
  if (monthsLeft < 0) return CardExpirationStatus.EXPIRED;
  return monthsLeft < 2 ? CardExpirationStatus.SOON_BE_EXPIRED : CardExpirationStatus.VALID;
};

/** Whether the method is a card that hasn't expired. */
export const isCreditCardValid = (method: StoredPaymentMethod) =>
  isCreditCard(method) && isCardExpired(method.expYear, method.expMonth) !== CardExpirationStatus.EXPIRED;

/** Whether the member can pay with this method. A bank account can pay only if `takesBankAccounts` is true. */
export const canPay = (method: StoredPaymentMethod, takesBankAccounts = false) =>
  isCreditCard(method) ? isCreditCardValid(method) : takesBankAccounts;

/** Validates the typed date, such as "2027" and "3" or "03". The card must not be expired. */
export const isValidExpireDate = (typedYear: string, typedMonth: string) => {
  const [year, month] = [typedYear.trim(), typedMonth.trim()];
  const isDate = /^20\d\d$/.test(year) && /^(0?[1-9]|1[0-2])$/.test(month);
  return isDate && isCardExpired(year, month) !== CardExpirationStatus.EXPIRED;
};

/** "•••• 4242" */
export const cardNumberDisplayText = (lastFour = '', placeholder: CardNumberPlaceholder = CardNumberPlaceholder.dot) =>
  `${(placeholder === CardNumberPlaceholder.star ? '*' : '•').repeat(4)} ${lastFour}`;
