import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { showPromt } from '@/core/requests/actions';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getMemberCancelDetails } from '@/feature/purchases/membership/actions';
import { getMembership } from '@/feature/purchases/membership/selectors';

const { cancel, yes } = strings.dialogs;

/** What an entry that cancels the membership does: whoever owes something pays first, unless the agreement has no end. */
export const useMembershipOverDue = () => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const membership = useAppSelector(getMembership);
  const mustPay = (membership?.overdueAmount ?? 0) > 0 && membership?.agreementTerm !== 'Open';
  const pay = () => dispatch(navigateTo(allowTotalRedesign ? RouteNames.MakePaymentReimagine : RouteNames.MakePayment));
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
