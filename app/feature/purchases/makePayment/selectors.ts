import type { RootState } from '@/core/store/state';
import { toCents } from '@/feature/purchases/makePayment/amount';
import { getMembership } from '@/feature/purchases/membership/selectors';
import { getPayingMethod } from '@/feature/purchases/paymentInfo/selectors';
import { toSafeNumber } from '@/feature/purchases/recurringServices/recurringServiceHelpers';
import { getClubAccountInvoiceDetails } from '@/feature/purchases/recurringServices/selectors';

/** What pays for the membership. Only cards do. */
export const getMakePaymentCreditCard = (state: RootState) =>
  getPayingMethod(state, { namedFor: 'isPrimary' }, state.makePayment.selectedCreditCard);
/** What pays for all else that the member owes the club. */
export const getCardForClubAccount = (state: RootState) =>
  getPayingMethod(state, { namedFor: 'isCardOnFile' }, state.makePayment.selectedCreditCard);
export const getMakePaymentIsProcessing = ({ makePayment }: RootState) => makePayment.isProcessingPayment;

/** In cents: what is overdue, else what comes next, which can be paid ahead. */
export const getDues = (state: RootState) => {
  const { overdueAmount, nextPayment } = getMembership(state) ?? {};
  return toCents(overdueAmount) || toCents(nextPayment);
};
/** What is overdue on the club account, in cents. Nothing until it is known. */
export const getClubAccountDue = (state: RootState) => {
  const details = getClubAccountInvoiceDetails(state);
  return details && toCents(toSafeNumber(details.PASAmount));
};
