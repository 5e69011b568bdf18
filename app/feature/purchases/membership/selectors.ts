import { getToday } from '@/common/today/selectors';
import type { RootState } from '@/core/store/state';
import { type MembershipDetails, MembershipStatus } from '@/feature/purchases/membership/types';
import { getPayingMethod } from '@/feature/purchases/paymentInfo/selectors';

/** Nothing until it has been loaded, and for who has none. */
export const getMembership = ({ membership }: RootState) => membership.data;
export const isMembershipKnown = ({ membership }: RootState) => membership.isKnown;
export const inProgress = ({ membership }: RootState) => membership.inProgress;

/**
 * The plans on the phone, if they can be shown again before they are loaded. The plans of a promo code can't, nor can those that were
 * loaded before the member changed to another plan.
 */
export const getHeldPlans = ({ membership }: RootState) => {
  const { currentMembershipPlan, data, membershipPlans, promoCode } = membership;
  const isCurrent = currentMembershipPlan?.membershipType === data?.membershipType;
  return membershipPlans.length && !promoCode && isCurrent ? membershipPlans : undefined;
};
export const getPlanById = ({ membership }: RootState, planId: string) =>
  membership.membershipPlans.find((plan) => plan.planId === planId);
/** What a change of plan is paid with today. Only cards do. */
export const getCardForDuesToday = (state: RootState) =>
  getPayingMethod(state, { namedFor: 'isCardOnFile' }, state.membership.selectedCreditCardForDuesToday);
/** And what pays for it from then on. */
export const getCardForRecurringPayments = (state: RootState) =>
  getPayingMethod(
    state,
    { namedFor: 'isPrimary', takesBankAccounts: true },
    state.membership.selectedCreditCardForRecurringPayments,
  );

export const selfFreezeDetails = ({ membership }: RootState) => membership.selfFreezeDetails;
export const selfFreezeConfirmationDetails = ({ membership }: RootState) => membership.selfFreezeConfirmation;
export const unfreezeDetails = ({ membership }: RootState) => membership.unfreezeDetails;
export const cancellationData = ({ membership }: RootState) => membership.cancellationData;

/** What was read days ago may have ended since. */
export const isFrozen = (state: RootState) => {
  const { isFrozen: wasFrozen, freezeEndDate } = getMembership(state) ?? {};
  return wasFrozen === true && !(freezeEndDate && freezeEndDate.slice(0, 'YYYY-MM-DD'.length) < getToday(state));
};

// What the member may do. Whoever pays decides about the membership, everyone about their own freeze.

const isActive = (state: RootState) => getMembership(state)?.membershipStatus === MembershipStatus.Active;
const isPrimary = (state: RootState) => getMembership(state)?.isPrimaryMember === true;
const canManageFreeze = (state: RootState) => getMembership(state)?.isFreezeManagementEnabled === true;

/** It is paid for, and begins another day. */
export const isFreezeComing = (membership: MembershipDetails | null, state: RootState) =>
  (membership?.freezeStartDate ?? '') > getToday(state);

export const showFreezeMembershipScreen = (state: RootState) =>
  isActive(state) && !isFrozen(state) && !isFreezeComing(getMembership(state), state) && canManageFreeze(state);
export const showUnfreezeMembershipScreen = (state: RootState) => isFrozen(state) && canManageFreeze(state);
export const showSelfCancelScreen = (state: RootState) => isActive(state) && isPrimary(state);
export const isChangeMembershipPlanAllowed = showSelfCancelScreen;
export const showOverdueAmount = (state: RootState) =>
  isPrimary(state) && (getMembership(state)?.overdueAmount ?? 0) > 0;
