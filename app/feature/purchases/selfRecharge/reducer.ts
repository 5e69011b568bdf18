import type { SlicePersistence } from '@/core/persistence/types';
import { Status } from '@/core/requests/fetchStatus';
import { answerOpened } from '@/core/requests/opened';
import { createReducer } from '@/core/store/reducer';
import {
  fetchSelfRechargeServices,
  previewPurchaseService,
  savePreviewPurchaseService,
  saveSelfRechargeData,
  selectXolCreditCard,
  toggleIsProcessingSelfRechargePayment,
  toggleSelfRechargeFetchStatus,
  toggleSelfRechargePaymentError,
} from '@/feature/purchases/selfRecharge/actions';
import type { SelfRechargeState } from '@/feature/purchases/selfRecharge/types';

export const persist: SlicePersistence<SelfRechargeState> = { notPersisted: true };

const initialState: SelfRechargeState = {
  services: [],
  fetchStatus: Status.Loading,
  hasError: false,
  isProcessingPayment: false,
};

export const memberSelfRechargeStore = createReducer(initialState, (on) => {
  on.addCase(fetchSelfRechargeServices, (state) => {
    // Removes the services that were loaded for an earlier booking, because they can't pay for this one.
    state.services = [];
    state.fetchStatus = Status.Loading;
  })
    .addCase(saveSelfRechargeData, (state, { payload }) => {
      state.services = payload.services;
    })
    .addCase(toggleSelfRechargeFetchStatus, (state, { payload }) => {
      state.fetchStatus = payload.status;
    })
    .addCase(toggleSelfRechargePaymentError, (state, { payload }) => {
      state.hasError = payload.hasError;
    })
    .addCase(toggleIsProcessingSelfRechargePayment, (state, { payload }) => {
      state.isProcessingPayment = payload.isProcessingPayment;
      // Clears the error of the last payment when a new one starts.
      if (payload.isProcessingPayment) state.hasError = false;
    })
    .addCase(selectXolCreditCard, (state, { payload }) => {
      state.selectedCreditCard = payload.paymentMethod;
    })
    .addCase(previewPurchaseService, (state, { payload }) => {
      state.selectedServicePaymentInformation = { id: payload.data.saleItemID };
      state.hasError = false;
    })
    .addCase(savePreviewPurchaseService, (state, { payload: { selectedService, saleItemID } }) => {
      state.selectedServicePaymentInformation = answerOpened(
        state.selectedServicePaymentInformation,
        saleItemID,
        selectedService,
      );
    });
});
