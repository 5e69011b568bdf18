import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { mealTrackingTypes } from '@/feature/progress/goals/types';

/** Whether to offer the client the paid plan of the connected food diary app. */
export const showMFPUpsellBanner = ({ mealTracker: { mfpUpsellBanner: banner } }: RootState) =>
  banner.isEligibleLocation && !banner.isPremium && banner.connectBanner && !banner.hideTempConnectUpsellBanner;

/** Whether the client tracks meals in another food diary app that is no longer connected. */
const needsReauth = (state: RootState) => {
  const { mfpConnected, nutritionTrackingPerference } = User.settings(state, true);
  return User.isClient(state) && mfpConnected === false && nutritionTrackingPerference === mealTrackingTypes.mfp;
};

export const showsDashReauthBanner = (state: RootState) => {
  const { hideDashReauthBanner, hideTempDashReauthBanner } = state.mealTracker.mfpUpsellBanner;
  return needsReauth(state) && !hideDashReauthBanner && !hideTempDashReauthBanner;
};
export const showsDiaryReauthBanner = (state: RootState) => {
  const { hideDiaryReauthBanner, hideTempDiaryReauthBanner } = state.mealTracker.mfpUpsellBanner;
  return needsReauth(state) && !hideDiaryReauthBanner && !hideTempDiaryReauthBanner;
};
