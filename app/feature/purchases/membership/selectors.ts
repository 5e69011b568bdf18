import type { RootState } from '@/core/store/state';
import { MembershipStatus } from '@/feature/purchases/membership/types';
import { getChosenMethod } from '@/feature/purchases/paymentInfo/selectors';

/** Nothing until it has been loaded. */
export const getMembership = ({ membership }: RootState) => membership.data;
export const inProgress = ({ membership }: RootState) => membership.inProgress;

export const getPlanById = ({ membership }: RootState, planId: string) =>
  membership.membershipPlans.find((plan) => plan.planId === planId);
/** What a change of plan is paid with today, and then regularly. */
export const getMakePaymentCreditCardToday = (state: RootState) =>
  getChosenMethod(state, state.membership.selectedCreditCardForDuesToday);
export const getCardForRecurringPayments = (state: RootState) =>
  getChosenMethod(state, state.membership.selectedCreditCardForRecurringPayments);

export const selfFreezeDetails = ({ membership }: RootState) => membership.selfFreezeDetails;
export const selfFreezeConfirmationDetails = ({ membership }: RootState) => membership.selfFreezeConfirmation;
export const unfreezeDetails = ({ membership }: RootState) => membership.unfreezeDetails;
export const cancellationData = ({ membership }: RootState) => membership.cancellationData;

// What the member may do. Whoever pays decides about the membership, everyone about their own freeze.

const isActive = (state: RootState) => getMembership(state)?.membershipStatus === MembershipStatus.Active;
const isPrimary = (state: RootState) => getMembership(state)?.isPrimaryMember === true;
const isFrozen = (state: RootState) => getMembership(state)?.isFrozen === true;
const canManageFreeze = (state: RootState) => getMembership(state)?.isFreezeManagementEnabled === true;

export const showFreezeMembershipScreen = (state: RootState) =>
  isActive(state) && !isFrozen(state) && canManageFreeze(state);
export const showUnfreezeMembershipScreen = (state: RootState) => isFrozen(state) && canManageFreeze(state);
export const showSelfCancelScreen = (state: RootState) => isActive(state) && isPrimary(state);
export const isChangeMembershipPlanAllowed = showSelfCancelScreen;
export const showOverdueAmount = (state: RootState) =>
  isPrimary(state) && (getMembership(state)?.overdueAmount ?? 0) > 0;
