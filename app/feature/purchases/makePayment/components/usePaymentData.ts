import { useAppSelector } from '@/core/store/select';
import { xolMakeClubAccountPaymentAction, xolMakePaymentAction } from '@/feature/purchases/makePayment/actions';
import { toCents } from '@/feature/purchases/makePayment/amount';
import { getMembership } from '@/feature/purchases/membership/selectors';

/** What is due, in cents, and how it is paid: to the club account when the screen was opened for that, else for the membership. */
export const usePaymentData = (overdueAmount?: number) => {
  const due = useAppSelector((state) => toCents(getMembership(state)?.overdueAmount));
  return overdueAmount
    ? { due: Math.round(overdueAmount), paymentAction: xolMakeClubAccountPaymentAction }
    : { due, paymentAction: xolMakePaymentAction };
};
