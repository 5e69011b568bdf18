import type { RootState } from '@/core/store/state';
import { toCents } from '@/feature/purchases/makePayment/amount';
import { getMembership } from '@/feature/purchases/membership/selectors';
import type { MembershipDetails } from '@/feature/purchases/membership/types';
import { getChosenMethod, getOneTimeCard } from '@/feature/purchases/paymentInfo/selectors';
import { toSafeNumber } from '@/feature/purchases/recurringServices/recurringServiceHelpers';
import { getClubAccountInvoiceDetails } from '@/feature/purchases/recurringServices/selectors';

/** What the next payment is charged to: the chosen card, else the one for purchases in the club. */
export const getMakePaymentCreditCard = (state: RootState) =>
  getChosenMethod(state, state.makePayment.selectedCreditCard) ?? getOneTimeCard(state);
export const getMakePaymentIsProcessing = ({ makePayment }: RootState) => makePayment.isProcessingPayment;

/** In cents: what is overdue, else what comes next, which can be paid ahead. */
export const duesOf = ({ overdueAmount, nextPayment }: Partial<MembershipDetails> = {}) =>
  toCents(overdueAmount) || toCents(nextPayment);
export const getDues = (state: RootState) => duesOf(getMembership(state) ?? {});
/** What is overdue on the club account, in cents. Nothing until it is known. */
export const getClubAccountDue = (state: RootState) => {
  const details = getClubAccountInvoiceDetails(state);
  return details && toCents(toSafeNumber(details.PASAmount));
};
