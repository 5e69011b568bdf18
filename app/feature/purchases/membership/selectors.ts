import { getToday } from '@/common/today/selectors';
import type { RootState } from '@/core/store/state';
import { type MembershipDetails, MembershipStatus } from '@/feature/purchases/membership/types';
import { getPayingMethod } from '@/feature/purchases/paymentInfo/selectors';

/** `null` until the membership is loaded, and for a user without a membership. */
export const getMembership = ({ membership }: RootState) => membership.data;
export const isMembershipKnown = ({ membership }: RootState) => membership.isKnown;
export const inProgress = ({ membership }: RootState) => membership.inProgress;

/**
 * The stored plans, if they can be shown while the list is loading again. `undefined` if they are for a promo code, or were
 * loaded before the member changed to another plan.
 */
export const getHeldPlans = ({ membership }: RootState) => {
  const { currentMembershipPlan, data, membershipPlans, promoCode } = membership;
  const isCurrent = currentMembershipPlan?.membershipType === data?.membershipType;
  return membershipPlans.length && !promoCode && isCurrent ? membershipPlans : undefined;
};
export const getPlanById = ({ membership }: RootState, planId: string) =>
  membership.membershipPlans.find((plan) => plan.planId === planId);
/** The card that pays the amount due today at a change of plan. Bank accounts can't be used here. */
export const getCardForDuesToday = (state: RootState) =>
  getPayingMethod(state, { namedFor: 'isCardOnFile' }, state.membership.selectedCreditCardForDuesToday);
/** The payment method for the recurring payments after a change of plan. */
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

/** Whether the membership is frozen today. Checks the end date too, because the stored membership may be days old. */
export const isFrozen = (state: RootState) => {
  const { isFrozen: wasFrozen, freezeEndDate } = getMembership(state) ?? {};
  return wasFrozen === true && !(freezeEndDate && freezeEndDate.slice(0, 'YYYY-MM-DD'.length) < getToday(state));
};

// The next selectors decide which actions the user sees. Only the primary member can cancel the membership or change its plan.
// Every member can freeze their own membership.

const isActive = (state: RootState) => getMembership(state)?.membershipStatus === MembershipStatus.Active;
const isPrimary = (state: RootState) => getMembership(state)?.isPrimaryMember === true;
const canManageFreeze = (state: RootState) => getMembership(state)?.isFreezeManagementEnabled === true;

/** Whether a freeze is booked that begins on a later day. */
export const isFreezeComing = (membership: MembershipDetails | null, state: RootState) =>
  (membership?.freezeStartDate ?? '') > getToday(state);

export const showFreezeMembershipScreen = (state: RootState) =>
  isActive(state) && !isFrozen(state) && !isFreezeComing(getMembership(state), state) && canManageFreeze(state);
export const showUnfreezeMembershipScreen = (state: RootState) => isFrozen(state) && canManageFreeze(state);
export const showSelfCancelScreen = (state: RootState) => isActive(state) && isPrimary(state);
export const isChangeMembershipPlanAllowed = showSelfCancelScreen;
export const showOverdueAmount = (state: RootState) =>
  isPrimary(state) && (getMembership(state)?.overdueAmount ?? 0) > 0;
