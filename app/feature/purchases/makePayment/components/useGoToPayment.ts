import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { qlUsageThrowEvent } from '@/core/usage/actions';

/** Returns a function that opens the payment screen. `event` is a usage event that says where the user came from. */
export const useGoToPayment = (event?: string) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  return () => {
    dispatch(navigateTo(allowTotalRedesign ? RouteNames.MakePaymentReimagine : RouteNames.MakePayment));
    if (event) dispatch(qlUsageThrowEvent(event));
  };
};
