import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { qlUsageThrowEvent } from '@/core/usage/actions';

/** Leads to where members pay the club. The usage event tells which way they came. */
export const useGoToPayment = (event?: string) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  return () => {
    dispatch(navigateTo(allowTotalRedesign ? RouteNames.MakePaymentReimagine : RouteNames.MakePayment));
    if (event) dispatch(qlUsageThrowEvent(event));
  };
};
