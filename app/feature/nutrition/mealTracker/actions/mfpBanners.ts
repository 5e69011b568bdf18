import { createAction } from '@/core/store/action';

/* Actions for the banners about the connected food diary app. Each banner can be hidden permanently or until the next restart. */

export const setShowMfpUpsellConnectBanner = createAction<boolean>('mfpUpsell/setShowMfpUpsellConnectBanner');
export const setHideTempConnectUpsellBanner = createAction<boolean>('mfpUpsell/setHideTempConnectUpsellBanner');
export const setHideDiaryReauthBanner = createAction<boolean>('mfpUpsell/setHideDiaryReauthBanner');
export const setHideTempDiaryReauthBanner = createAction<boolean>('mfpUpsell/setHideTempDiaryReauthBanner');
export const setHideDashReauthBanner = createAction<boolean>('mfpUpsell/setHideDashReauthBanner');
export const setHideTempDashReauthBanner = createAction<boolean>('mfpUpsell/setHideTempDashReauthBanner');
