import { createAction } from '@/core/store/action';
import type {
  FreezeConfirmationDetails,
  FreezeReason,
  MemberCancelDetails,
  MembershipDetails,
  MembershipPlanPage,
  SelfFreezeDetails,
  UnfreezeDetails,
} from '@/feature/purchases/membership/types';
import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';

/**
 * Loads the membership, then sends the usage event `throwEvent`. Dispatch it with `inPlace` if the membership is already on
 * screen, and with `isOpening` if a screen opens without it. Use neither after a change of the membership: if the load fails
 * then, the stored membership is removed, because it is outdated.
 */
export const getMembership = createAction(
  'GET_MEMBERSHIP',
  (options?: { throwEvent?: string; isOpening?: boolean }) => ({ payload: options }),
);
export const downloadMembershipPdf = createAction('DOWNLOAD_MEMBERSHIP_PDF');

export const goToSelfFreezeScreen = createAction('XOL_NAVIGATE_SELF_FREEZE');
/** `duration` is a whole number of invoices or billing periods. */
export const goToSelfFreezeConfirmation = createAction(
  'XOL_NAVIGATE_SELF_FREEZE_CONFIRMATION',
  (duration: string, reason: FreezeReason) => ({ payload: { duration, reason } }),
);
export const selfFreezeMembership = createAction(
  'XOL_SELF_FREEZE_MEMBERSHIP',
  (freezeReasonCode: string, duration: string) => ({ payload: { freezeReasonCode, duration } }),
);
export const goToUnfreezeMembershipScreen = createAction('XOL_GO_TO_UNFREEZE_MEMBERSHIP_SCREEN');
export const unfreezeMembership = createAction('XOL_UNFREEZE_MEMBERSHIP');

export const getMemberCancelDetails = createAction('GET_MEMBER_CANCEL_DETAILS');
/**
 * Cancels the membership. `accountInfoId` is the payment method for the amount due. It is `null` if the member doesn't pay that
 * amount now.
 */
export const selfCancel = createAction(
  'SELF_CANCEL_MEMBER',
  (cancelCodeId: string, accountInfoId: string | null, cancellationType: string, isTotalDueAmountPaidUp: boolean) => ({
    payload: { cancelCodeId, accountInfoId, cancellationType, isTotalDueAmountPaidUp },
  }),
);
export const cancelAutoRenewMembershipAction = createAction('XOL_CANCEL_AUTO_RENEW_MEMBERSHIP');

export const getMembershipPlansAction = createAction('GET_MEMBERSHIP_PLANS', (promoCode?: string) => ({
  payload: { promoCode },
}));
export const fetchMoreMembershipPlansAction = createAction('FETCH_MORE_MEMBERSHIP_PLANS');
/**
 * `draftAccountInfoId` is the payment method for the recurring payments, if there are any. `cardOnFileAccountInfoId` is the
 * card for the amount due today.
 */
export const checkoutMembershipPlan = createAction(
  'CHECKOUT_MEMBERSHIP_PLAN',
  (planId: string, draftAccountInfoId: string | undefined, cardOnFileAccountInfoId: string) => ({
    payload: { planId, draftAccountInfoId, cardOnFileAccountInfoId },
  }),
);

// Actions that change the slice

export const saveMembership = createAction('SAVE_MEMBERSHIP_DATA', (membership: MembershipDetails) => ({
  payload: { membership },
}));
export const forgetMembership = createAction('FORGET_MEMBERSHIP');
export const toggleLoading = createAction('MEMBERSHIP_LOADING', (inProgress: boolean) => ({ payload: { inProgress } }));

const withPage = (plansData: MembershipPlanPage) => ({ payload: { plansData } });
export const saveMembershipPlans = createAction('SAVE_MEMBERSHIP_PLANS', withPage);
export const appendMembershipPlans = createAction('APPEND_MEMBERSHIP_PLANS', withPage);
export const toggleMoreLoading = createAction('TOGGLE_MORE_LOADING', (morePlansInProgress: boolean) => ({
  payload: { morePlansInProgress },
}));
export const savePromoCode = createAction('XOL_SAVE_PROMO_CODE', (promoCode?: string) => ({ payload: { promoCode } }));

const withCard = (creditCard?: StoredPaymentMethod) => ({ payload: { creditCard } });
export const saveCreditCardForDuesToday = createAction('SAVE_CREDIT_CARD_FOR_DUES_TODAY', withCard);
export const saveCreditCardForRecurringPayments = createAction('SAVE_CREDIT_CARD_FOR_RECURRING_PAYMENTS', withCard);

export const saveMemberCancel = createAction('SAVE_MEMBER_CANCEL_DATA', (memberCancelData: MemberCancelDetails) => ({
  payload: { memberCancelData },
}));
export const saveSelfFreezeDetails = createAction(
  'XOL_SAVE_SELF_FREEZE_DETAILS',
  (selfFreezeDetails: SelfFreezeDetails) => ({ payload: { selfFreezeDetails } }),
);
export const saveSelfFreezeConfirmation = createAction(
  'XOL_SAVE_SELF_FREEZE_CONFIRMATION',
  (selfFreezeConfirmation: FreezeConfirmationDetails) => ({ payload: { selfFreezeConfirmation } }),
);
export const saveUnfreezeConfirmationDetails = createAction(
  'XOL_SAVE_UNFREEZE_CONFIRMATION_DETAILS',
  (unfreezeDetails: UnfreezeDetails) => ({ payload: { unfreezeDetails } }),
);
