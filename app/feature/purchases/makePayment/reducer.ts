import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { selectMakePaymentCreditCard, setMakePaymentIsProcessing } from '@/feature/purchases/makePayment/actions';
import type { MakePaymentState } from '@/feature/purchases/makePayment/types';

export const persist: SlicePersistence<MakePaymentState> = { notPersisted: true };

const initialState: MakePaymentState = { isProcessingPayment: false };

export const makePaymentReducer = createReducer(initialState, (on) => {
  on.addCase(setMakePaymentIsProcessing, (state, { payload }) => {
    state.isProcessingPayment = payload.isProcessing;
  }).addCase(selectMakePaymentCreditCard, (state, { payload }) => {
    state.selectedCreditCard = payload.creditCard;
  });
});
