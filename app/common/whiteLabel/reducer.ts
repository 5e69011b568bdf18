/*
 * Holds the business's branding, starting from the app's own values. A save replaces only the
 * fields it contains, so saving `assetsVersion` alone keeps the colours and the name.
 */
import { saveBrandingSettings } from '@/common/whiteLabel/actions';
import type { BrandingSettings } from '@/common/whiteLabel/types';
import { createReducer } from '@/core/store/reducer';

export const initialState: BrandingSettings = {
  isAppCustom: false,
  hasLogo: false,
  groupLogoUri: '',
  splashBackground: '#000',
  groupName: '',
  topBarColor: null,
  assetsVersion: null,
};

export const brandingReducer = createReducer(initialState, (on) => {
  on.addCase(saveBrandingSettings, (state, { payload }) => ({ ...state, ...payload }));
});
