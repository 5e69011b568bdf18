/*
 * Decides what happens when a plan is selected. An overdue amount comes first: it leads to a
 * dialog, and the selection ends there. Otherwise the user is taken to the next screen with the id
 * of the plan, and a usage event with its name is sent. The screen depends on whether the user is
 * a guest and on `allowTotalRedesign`, so there are four possible routes.
 */
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import * as User from '@/common/user/selectors';
import { showPromt } from '@/core/requests/actions';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { useGoToPayment } from '@/feature/purchases/makePayment/components/useGoToPayment';
import { getMembership } from '@/feature/purchases/membership/selectors';
import type { MembershipPlan } from '@/feature/purchases/membership/types';

const { outStandingDues, outStandingDuesMessage } = strings.membershipPlanManagement;
const { cancel, pay } = strings.dialogs;

/**
 * Returns a function that opens the checkout for a member, and the form with the club's questions for a guest. A member with an
 * overdue payment must pay that first.
 */
export const useSelectPlan = () => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const isProspect = useAppSelector(User.isProspectUser);
  // If there is no membership, or it has no overdue amount, 0 is used and the selection goes
  // ahead.
  const overdueAmount = useAppSelector((state) => getMembership(state)?.overdueAmount ?? 0);
  const goToPayment = useGoToPayment();
  // The dialog doesn't remember the plan. Whether the user cancels or goes to the payment, the
  // plan must be selected again afterwards.
  const payFirst = () =>
    dispatch(
      showPromt(outStandingDues, outStandingDuesMessage, [
        { text: cancel, style: 'cancel' },
        { text: pay, onPress: goToPayment },
      ]),
    );
  // Only names the route. The navigation itself happens in the returned function.
  const next = () => {
    if (isProspect) return allowTotalRedesign ? RouteNames.DemographicFormReimagine : RouteNames.DemographicForm;
    return allowTotalRedesign
      ? RouteNames.CheckoutMembershipPlanScreenReimagine
      : RouteNames.CheckoutMembershipPlanScreen;
  };
  return ({ planId, planName }: MembershipPlan) => {
    // This check stands before the one for guests, so it applies to them too. Because of the early
    // return, neither the navigation nor the usage event happens.
    if (overdueAmount > 0) return payFirst();
    dispatch(navigateTo(next(), { planId }));
    dispatch(qlUsageThrowEvent(EVENT_ACTION.MEMBERSHIP_MODIFY_REQUEST_DETAILS, { planName }));
  };
};
