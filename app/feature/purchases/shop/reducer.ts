import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { resetXolShopServicesFilter, setXolShopServicesFilter } from '@/feature/purchases/shop/actions';
import type { XolShopState } from '@/feature/purchases/shop/types';

export const persist: SlicePersistence<XolShopState> = { notPersisted: true };

const initialState: XolShopState = {};

export const xolShopReducer = createReducer(initialState, (on) => {
  on.addCase(setXolShopServicesFilter, (state, { payload }) => {
    state.shopServicesFilter = payload.data;
  });
  on.addCase(resetXolShopServicesFilter, (state) => {
    delete state.shopServicesFilter;
  });
});
