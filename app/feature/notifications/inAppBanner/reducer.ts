import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { setBannerContent, toggleLoading } from '@/feature/notifications/inAppBanner/actions';
import type { XolInAppBannerState } from '@/feature/notifications/inAppBanner/types';

export const persist: SlicePersistence<XolInAppBannerState> = { blacklist: ['inProgress'] };

const initialState: XolInAppBannerState = { content: null, inProgress: false };

export const xolInAppBannerReducer = createReducer(initialState, (on) => {
  on.addCase(setBannerContent, (state, { payload }) => {
    state.content = payload;
  }).addCase(toggleLoading, (state, { payload }) => {
    state.inProgress = payload;
  });
});
