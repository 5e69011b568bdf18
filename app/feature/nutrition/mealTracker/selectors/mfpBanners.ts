import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { mealTrackingTypes } from '@/feature/progress/goals/types';

/** Can the signed-in client be offered the partner's paid plan, where the account is connected? */
export const showMFPUpsellBanner = ({ mealTracker: { mfpUpsellBanner: banner } }: RootState) =>
  banner.isEligibleLocation && !banner.isPremium && banner.connectBanner && !banner.hideTempConnectUpsellBanner;

/** The client's meals come from the partner, whose account was connected once and isn't any more. */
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
