/*
 * Stores what the meal tracker knows about partner apps, in two reducers that share no state. One
 * remembers the last conflict for each kind of operation, the other holds the account data and the
 * flags of the banners. Every case copies the state and replaces only its own fields, so new
 * account data doesn't bring back a hidden banner.
 */
import { createReducer } from '@/core/store/reducer';
import { setMfpUpsellData, setPartnerConflictData } from '@/feature/nutrition/mealTracker/actions/conflicts';
import {
  setHideDashReauthBanner,
  setHideDiaryReauthBanner,
  setHideTempConnectUpsellBanner,
  setHideTempDashReauthBanner,
  setHideTempDiaryReauthBanner,
  setShowMfpUpsellConnectBanner,
} from '@/feature/nutrition/mealTracker/actions/mfpBanners';
import type { MfpBannerState, PartnerConflictsState } from '@/feature/nutrition/mealTracker/types';

/**
 * The keys are the values that `payload.type` can have, and null means that no conflict is stored.
 */
const noConflicts: PartnerConflictsState = {
  trackMeals: null,
  copyMeal: null,
  copyMultipleMeal: null,
  addMeal: null,
  addMealMultiple: null,
};

export const partnerConflictsReducer = createReducer(noConflicts, (on) => {
  // A conflict of type `copyMeal` replaces only the field `copyMeal`; the other conflicts stay.
  on.addCase(setPartnerConflictData, (state, { payload }) => ({ ...state, [payload.type]: payload }));
});

const allBanners: MfpBannerState = {
  upsellCode: '',
  isPremium: false,
  isEligibleLocation: false,
  mfpUser: null,
  connectBanner: true,
  hideTempConnectUpsellBanner: false,
  hideDiaryReauthBanner: false,
  hideTempDiaryReauthBanner: false,
  hideDashReauthBanner: false,
  hideTempDashReauthBanner: false,
};

/**
 * Fields that are missing from the payload of `setMfpUpsellData` go back to their defaults and
 * don't keep the previous value: without `isMFPPremium`, `isPremium` becomes false even if it was
 * true.
 */
export const mfpUpsellReducer = createReducer(allBanners, (on) =>
  on
    .addCase(
      setMfpUpsellData,
      (state, { payload: { mfpCode = '', isMFPPremium = false, isEligibleLocation = false, mfpUser = null } }) => ({
        ...state,
        upsellCode: mfpCode,
        isPremium: isMFPPremium,
        isEligibleLocation,
        mfpUser,
      }),
    )
    .addCase(setShowMfpUpsellConnectBanner, (state, { payload }) => ({ ...state, connectBanner: payload }))
    .addCase(setHideTempConnectUpsellBanner, (state, { payload }) => ({
      ...state,
      hideTempConnectUpsellBanner: payload,
    }))
    .addCase(setHideDiaryReauthBanner, (state, { payload }) => ({ ...state, hideDiaryReauthBanner: payload }))
    .addCase(setHideTempDiaryReauthBanner, (state, { payload }) => ({ ...state, hideTempDiaryReauthBanner: payload }))
    .addCase(setHideDashReauthBanner, (state, { payload }) => ({ ...state, hideDashReauthBanner: payload }))
    .addCase(setHideTempDashReauthBanner, (state, { payload }) => ({ ...state, hideTempDashReauthBanner: payload })),
);
