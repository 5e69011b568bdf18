import { useDispatch } from 'react-redux';
import { showPromt } from '@/core/requests/actions';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { cancelAutoRenewMembershipAction } from '@/feature/purchases/membership/actions';
import { getMembership } from '@/feature/purchases/membership/selectors';

const { cancel, yes } = strings.dialogs;

/** Whether the member can cancel the automatic renewal, and the function that does so after a confirmation. */
export const useCancelAutoRenewMembership = () => {
  const dispatch = useDispatch();
  const isCancelAutoRenewButtonVisible = useAppSelector((state) => getMembership(state)?.autoRenewCancellable === true);
  return {
    isCancelAutoRenewButtonVisible,
    action: () =>
      dispatch(
        showPromt('', strings.membership.cancelAutoRenewDescription, [
          { text: cancel, style: 'cancel' },
          { text: yes, onPress: () => dispatch(cancelAutoRenewMembershipAction()) },
        ]),
      ),
  };
};
