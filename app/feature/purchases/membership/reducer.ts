import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import {
  appendMembershipPlans,
  forgetMembership,
  saveCreditCardForDuesToday,
  saveCreditCardForRecurringPayments,
  saveMemberCancel,
  saveMembership,
  saveMembershipPlans,
  savePromoCode,
  saveSelfFreezeConfirmation,
  saveSelfFreezeDetails,
  saveUnfreezeConfirmationDetails,
  toggleLoading,
  toggleMoreLoading,
} from '@/feature/purchases/membership/actions';
import type { MembershipState } from '@/feature/purchases/membership/types';

export const persist: SlicePersistence<MembershipState> = { blacklist: ['inProgress', 'morePlansInProgress'] };

const initialState: MembershipState = {
  data: null,
  isKnown: false,
  inProgress: false,
  selfFreezeDetails: null,
  selfFreezeConfirmation: null,
  unfreezeDetails: null,
  cancellationData: null,
  membershipPlans: [],
  currentMembershipPlan: null,
  hasMoreMembershipPlans: false,
  morePlansInProgress: false,
  selectedCreditCardForDuesToday: null,
  selectedCreditCardForRecurringPayments: null,
};

/** Copies the payload into the state. For actions whose payload has the same fields as the state. */
const assignPayload = (
  state: MembershipState,
  { payload }: { payload: Partial<MembershipState> },
): MembershipState => ({
  ...state,
  ...payload,
});

export const membershipReducer = createReducer(initialState, (on) => {
  on.addCase(saveMembership, (state, { payload }) => {
    // For a user without a membership the server sends an empty record.
    state.data = Object.keys(payload.membership).length ? payload.membership : null;
    state.isKnown = true;
    state.lastOverdue = undefined;
  })
    .addCase(forgetMembership, (state) => {
      if (state.data) state.lastOverdue = state.data.overdueAmount ?? 0;
      state.data = null;
      state.isKnown = false;
    })
    .addCase(saveMembershipPlans, (state, { payload: { plansData } }) => {
      state.membershipPlans = plansData.plans;
      state.currentMembershipPlan = plansData.currentMembership ?? null;
      state.hasMoreMembershipPlans = plansData.hasMore;
    })
    .addCase(appendMembershipPlans, (state, { payload: { plansData } }) => {
      state.membershipPlans.push(...plansData.plans);
      state.currentMembershipPlan = plansData.currentMembership ?? null;
      state.hasMoreMembershipPlans = plansData.hasMore;
    })
    .addCase(saveCreditCardForDuesToday, (state, { payload }) => {
      state.selectedCreditCardForDuesToday = payload.creditCard ?? null;
    })
    .addCase(saveCreditCardForRecurringPayments, (state, { payload }) => {
      state.selectedCreditCardForRecurringPayments = payload.creditCard ?? null;
    })
    .addCase(saveMemberCancel, (state, { payload }) => {
      state.cancellationData = payload.memberCancelData;
    })
    .addCase(toggleLoading, assignPayload)
    .addCase(toggleMoreLoading, assignPayload)
    .addCase(savePromoCode, assignPayload)
    .addCase(saveSelfFreezeDetails, assignPayload)
    .addCase(saveSelfFreezeConfirmation, assignPayload)
    .addCase(saveUnfreezeConfirmationDetails, assignPayload);
});
