import { useAppSelector } from '@/core/store/select';
import { xolMakeClubAccountPaymentAction, xolMakePaymentAction } from '@/feature/purchases/makePayment/actions';
import { toCents } from '@/feature/purchases/makePayment/amount';
import { getClubAccountDue, getDues } from '@/feature/purchases/makePayment/selectors';
import { getMembership } from '@/feature/purchases/membership/selectors';

/**
 * What can be paid, in cents, how much of that is overdue, and how it is paid: to the club account when the screen was opened
 * for that, else for the membership. The amount that the screen was opened with counts only until the club has said another.
 */
export const usePaymentData = (overdueAmount = 0) => {
  const clubAccount = useAppSelector(getClubAccountDue) ?? Math.round(overdueAmount);
  const dues = useAppSelector(getDues);
  const overdueDues = useAppSelector((state) => toCents(getMembership(state)?.overdueAmount));
  return overdueAmount
    ? { due: clubAccount, pastDue: clubAccount, paymentAction: xolMakeClubAccountPaymentAction }
    : { due: dues, pastDue: overdueDues, paymentAction: xolMakePaymentAction };
};
