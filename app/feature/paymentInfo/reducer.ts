import { createReducer } from '@/core/store/reducer';
import { savePurchaseList } from '@/feature/paymentInfo/actions';
import type { PaymentInfoState } from '@/feature/paymentInfo/types';

export const paymentInfoReducer = createReducer<PaymentInfoState>({ purchaseList: [] }, (on) => {
  on.addCase(savePurchaseList, (state, { payload }) => {
    state.purchaseList = payload;
  });
});
