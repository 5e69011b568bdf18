import { createAction } from '@/core/store/action';

/* Banners of the partner that keeps food diaries: whether they show, for good or until the next start. */

export const setShowMfpUpsellConnectBanner = createAction<boolean>('mfpUpsell/setShowMfpUpsellConnectBanner');
export const setHideTempConnectUpsellBanner = createAction<boolean>('mfpUpsell/setHideTempConnectUpsellBanner');
export const setHideDiaryReauthBanner = createAction<boolean>('mfpUpsell/setHideDiaryReauthBanner');
export const setHideTempDiaryReauthBanner = createAction<boolean>('mfpUpsell/setHideTempDiaryReauthBanner');
export const setHideDashReauthBanner = createAction<boolean>('mfpUpsell/setHideDashReauthBanner');
export const setHideTempDashReauthBanner = createAction<boolean>('mfpUpsell/setHideTempDashReauthBanner');
