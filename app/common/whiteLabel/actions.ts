import type { BrandingSettings } from '@/common/whiteLabel/types';
import { createAction } from '@/core/store/action';

/** Copies the branding out of the business's settings document. */
export const updateBranding = createAction('BRANDING_UPDATE');
/** Fetches the branding's pictures. */
export const updateBrandingAssets = createAction('BRANDING_UPDATE_ASSETS');
export const saveBrandingSettings = createAction('SAVE_BRANDING_SETTINGS', (settings: Partial<BrandingSettings>) => ({
  payload: settings,
}));
