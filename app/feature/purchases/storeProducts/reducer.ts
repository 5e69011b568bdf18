import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import {
  showActivityIndicator,
  showActivityIndicatorCouponList,
  showActivityIndicatorPlanList,
  storeGetCouponListSuccess,
  storeGetPlanListSuccess,
} from '@/feature/purchases/storeProducts/actions';
import type { StoreProductsState } from '@/feature/purchases/storeProducts/types';

export const persist: SlicePersistence<StoreProductsState> = { notPersisted: true };

const initialState: StoreProductsState = {
  inProgress: false,
  plans: [],
  // `true` from the start, so that the first offer shows a loading indicator and not an empty list.
  isPlanListLoading: true,
  hasPlanListFailed: false,
  coupons: [],
  isCouponListLoading: false,
};

export const productReducer = createReducer(initialState, (on) => {
  on.addCase(storeGetPlanListSuccess, (state, { payload }) => {
    state.plans = payload.plans;
  })
    .addCase(storeGetCouponListSuccess, (state, { payload }) => {
      state.coupons = payload.coupons;
    })
    .addCase(showActivityIndicatorPlanList, (state, { payload }) => {
      state.isPlanListLoading = payload.inProgress;
      state.hasPlanListFailed = payload.hasFailed;
    })
    .addCase(showActivityIndicatorCouponList, (state, { payload }) => {
      state.isCouponListLoading = payload.inProgress;
    })
    .addCase(showActivityIndicator, (state, { payload }) => {
      state.inProgress = payload.inProgress;
    });
});
