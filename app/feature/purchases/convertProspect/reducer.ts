/*
 * Keeps what a guest has entered and chosen while joining: answers, payment details and the
 * agreement, next to the questions of one plan. A fetch first stores only the plan's id, and the
 * questions that arrive later are checked in with that entry and their own plan id. The end of
 * joining resets everything at once.
 */
import type { SlicePersistence } from '@/core/persistence/types';
import { answerOpened } from '@/core/requests/opened';
import { createReducer } from '@/core/store/reducer';
import {
  agreeToPlan,
  endJoining,
  enterAnswers,
  fetchDemographicFieldsAction,
  setConvertProspectForm,
  setDemographicFields,
  setDueTodayPaymentDetails,
  setRecurringPaymentDetails,
  toggleLoadingDemographic,
} from '@/feature/purchases/convertProspect/actions';
import type { ConvertProspectState } from '@/feature/purchases/convertProspect/types';

/**
 * A saved `inProgress` could be `true` after a restart, with no request left to end it.
 */
export const persist: SlicePersistence<ConvertProspectState> = { blacklist: ['demographicFields', 'inProgress'] };

const initialState: ConvertProspectState = { inProgress: false, entered: {}, convertProspectForm: null };

export const convertProspectReducer = createReducer(initialState, (on) => {
  on.addCase(fetchDemographicFieldsAction, (state, { payload }) => {
    // Replaces the whole entry, so the questions of the previous plan are gone before the new ones
    // arrive.
    state.demographicFields = { id: payload.paymentPlanId };
  })
    .addCase(setDemographicFields, (state, { payload: { data, paymentPlanId } }) => {
      state.demographicFields = answerOpened(state.demographicFields, paymentPlanId, data);
    })
    .addCase(toggleLoadingDemographic, (state, { payload }) => {
      state.inProgress = payload.inProgress;
    })
    .addCase(setDueTodayPaymentDetails, (state, { payload }) => {
      state.dueTodayPaymentDetails = payload.data;
    })
    .addCase(setRecurringPaymentDetails, (state, { payload }) => {
      state.recurringPaymentDetails = payload.data;
    })
    .addCase(setConvertProspectForm, (state, { payload }) => {
      state.convertProspectForm = payload.data;
    })
    .addCase(enterAnswers, (state, { payload }) => {
      // Merges, so answers that aren't in this payload stay. An empty text still overwrites an
      // earlier answer.
      Object.assign(state.entered, payload.answers);
    })
    .addCase(agreeToPlan, (state, { payload }) => {
      state.agreed = payload;
    })
    .addCase(endJoining, () => initialState);
});
