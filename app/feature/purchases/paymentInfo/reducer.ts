import { createReducer } from '@/core/store/reducer';
import { savePurchaseList } from '@/feature/purchases/paymentInfo/actions';
import type { PaymentInfoState } from '@/feature/purchases/paymentInfo/types';

export const paymentInfoReducer = createReducer<PaymentInfoState>({ purchaseList: [] }, (on) => {
  on.addCase(savePurchaseList, (state, { payload }) => {
    state.purchaseList = payload;
  });
});
