import type { SlicePersistence } from '@/core/persistence/types';
import { answerOpened } from '@/core/requests/opened';
import { createReducer } from '@/core/store/reducer';
import {
  fetchDemographicFieldsAction,
  setConvertProspectForm,
  setDemographicFields,
  setDueTodayPaymentDetails,
  setRecurringPaymentDetails,
  toggleLoadingDemographic,
} from '@/feature/purchases/convertProspect/actions';
import type { ConvertProspectState } from '@/feature/purchases/convertProspect/types';

/** Birth date, address and driver's licence aren't written to the phone. */
export const persist: SlicePersistence<ConvertProspectState> = { notPersisted: true };

const initialState: ConvertProspectState = { inProgress: false, convertProspectForm: null };

export const convertProspectReducer = createReducer(initialState, (on) => {
  on.addCase(fetchDemographicFieldsAction, (state, { payload }) => {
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
    });
});
