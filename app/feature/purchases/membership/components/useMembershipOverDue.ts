import { useDispatch } from 'react-redux';
import { showPromt } from '@/core/requests/actions';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { useGoToPayment } from '@/feature/purchases/makePayment/components/useGoToPayment';
import { getMemberCancelDetails } from '@/feature/purchases/membership/actions';
import { getMembership } from '@/feature/purchases/membership/selectors';

const { cancel, yes } = strings.dialogs;

/**
 * Returns the function that starts a cancellation. A member with an overdue payment must pay first, unless the agreement has no
 * end date.
 */
export const useMembershipOverDue = () => {
  const dispatch = useDispatch();
  const membership = useAppSelector(getMembership);
  const mustPay = (membership?.overdueAmount ?? 0) > 0 && membership?.agreementTerm !== 'Open';
  const pay = useGoToPayment();
  return {
    action: () =>
      dispatch(
        mustPay
          ? showPromt('', strings.membership.cancel.overDueAmountWarningText, [
              { text: cancel, style: 'cancel' },
              { text: yes, onPress: pay },
            ])
          : getMemberCancelDetails(),
      ),
  };
};
