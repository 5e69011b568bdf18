import type { BrandingSettings } from '@/common/whiteLabel/types';
import { createAction } from '@/core/store/action';

/** Updates the branding from the business's settings. */
export const updateBranding = createAction('BRANDING_UPDATE');
/** Fetches the images of the branding. */
export const updateBrandingAssets = createAction('BRANDING_UPDATE_ASSETS');
export const saveBrandingSettings = createAction('SAVE_BRANDING_SETTINGS', (settings: Partial<BrandingSettings>) => ({
  payload: settings,
}));
