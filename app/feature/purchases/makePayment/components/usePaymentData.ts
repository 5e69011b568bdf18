import { useAppSelector } from '@/core/store/select';
import { xolMakeClubAccountPaymentAction, xolMakePaymentAction } from '@/feature/purchases/makePayment/actions';
import { toCents } from '@/feature/purchases/makePayment/amount';
import { getClubAccountDue, getDues } from '@/feature/purchases/makePayment/selectors';
import { getMembership } from '@/feature/purchases/membership/selectors';

/**
 * Returns the amount due and the overdue part of it, in cents, and the action that pays. If the screen was opened with an
 * `overdueAmount`, the payment is for the club account, and otherwise for the membership. The given amount is used only until
 * the server's amount is loaded.
 */
export const usePaymentData = (overdueAmount = 0) => {
  const clubAccount = useAppSelector(getClubAccountDue) ?? Math.round(overdueAmount);
  const dues = useAppSelector(getDues);
  const overdueDues = useAppSelector((state) => toCents(getMembership(state)?.overdueAmount));
  return overdueAmount
    ? { due: clubAccount, pastDue: clubAccount, paymentAction: xolMakeClubAccountPaymentAction }
    : { due: dues, pastDue: overdueDues, paymentAction: xolMakePaymentAction };
};
