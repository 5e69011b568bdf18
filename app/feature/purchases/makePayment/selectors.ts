import type { RootState } from '@/core/store/state';
import { toCents } from '@/feature/purchases/makePayment/amount';
import { getMembership } from '@/feature/purchases/membership/selectors';
import { getPayingMethod } from '@/feature/purchases/paymentInfo/selectors';
import { toSafeNumber } from '@/feature/purchases/recurringServices/recurringServiceHelpers';
import { getClubAccountInvoiceDetails } from '@/feature/purchases/recurringServices/selectors';

/** The card that pays for the membership. Bank accounts can't be used here. */
export const getMakePaymentCreditCard = (state: RootState) =>
  getPayingMethod(state, { namedFor: 'isPrimary' }, state.makePayment.selectedCreditCard);
/** The card that pays the club account. */
export const getCardForClubAccount = (state: RootState) =>
  getPayingMethod(state, { namedFor: 'isCardOnFile' }, state.makePayment.selectedCreditCard);
export const getMakePaymentIsProcessing = ({ makePayment }: RootState) => makePayment.isProcessingPayment;

/** The overdue amount in cents. If nothing is overdue, the next payment, which can be paid in advance. */
export const getDues = (state: RootState) => {
  const { overdueAmount, nextPayment } = getMembership(state) ?? {};
  return toCents(overdueAmount) || toCents(nextPayment);
};
/** The overdue amount of the club account, in cents. `undefined` until it is loaded. */
export const getClubAccountDue = (state: RootState) => {
  const details = getClubAccountInvoiceDetails(state);
  return details && toCents(toSafeNumber(details.PASAmount));
};
