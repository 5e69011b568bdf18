import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { backTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { showInfo } from '@/core/requests/actions';
import { strings } from '@/core/strings/strings';
import { PaymentScreen } from '@/feature/purchases/paymentInfo/components/PaymentScreen';

const { cancelationConfirmAlertSubTitle, cancelationConfirmAlertTitle } = strings.recurringServiceStrings;

/** Confirms a cancellation, says that there may be further costs, and returns to the list of services. */
export const CancelationConfirmScreen = () => {
  const dispatch = useDispatch();
  useEffect(() => {
    const leave = () => dispatch(backTo(RouteNames.ListRecurringServicesScreen));
    dispatch(showInfo(cancelationConfirmAlertTitle, cancelationConfirmAlertSubTitle, leave));
  }, [dispatch]);
  return <PaymentScreen title={strings.moreMenu.recurringServices} />;
};
