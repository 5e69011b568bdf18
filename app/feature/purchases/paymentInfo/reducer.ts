import type { SlicePersistence } from '@/core/persistence/types';
import { configFetchStatus, defaultFetchStatus, Status } from '@/core/requests/fetchStatus';
import { createReducer } from '@/core/store/reducer';
import { getPurchaseList, purchaseListFailed, savePurchaseList } from '@/feature/purchases/paymentInfo/actions';
import type { PaymentInfoState } from '@/feature/purchases/paymentInfo/types';

export const persist: SlicePersistence<PaymentInfoState> = { blacklist: ['purchaseStatus'] };

export const paymentInfoReducer = createReducer<PaymentInfoState>(
  { purchaseList: [], purchaseStatus: defaultFetchStatus },
  (on) => {
    on.addCase(savePurchaseList, (state, { payload }) => {
      state.purchaseList = payload;
      state.purchaseStatus = configFetchStatus(Status.Success);
    })
      .addCase(getPurchaseList, (state) => {
        state.purchaseStatus = configFetchStatus(Status.Loading);
      })
      .addCase(purchaseListFailed, (state, { payload }) => {
        state.purchaseStatus = configFetchStatus(Status.Error, payload.errorCode);
      });
  },
);
