/*
 * Gives components read access to the sign-up state without exposing its layout. The functions
 * return either a stored value or a boolean and build no new objects, so unchanged state gives an
 * identical result.
 */
import { FeaturePresets } from '@/common/group/types';
import { isProspectUser } from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';

/**
 * Keep that property when adding a selector: one that returns a fresh array, for example from
 * `filter`, looks changed at every comparison by reference.
 */
export const prospectSignUpSelectors = {
  checkProspectSignUpEnabled: ({ prospectSignUp }: RootState) => prospectSignUp.isProspectSignUpEnabled,
  checkProspectSignUpProgress: ({ prospectSignUp }: RootState) => prospectSignUp.inProgress,
  // `undefined` until a guest link is confirmed. `useClubChoice` falls back to it if the route has
  // no email address.
  getProspectSignUpEmail: ({ prospectSignUp }: RootState) => prospectSignUp.email,
  getProspectSignUpAuthKey: ({ prospectSignUp }: RootState) => prospectSignUp.authKey,
  checkProspectLocationsLoading: ({ prospectSignUp }: RootState) => prospectSignUp.locationsLoading,
  getProspectLocations: ({ prospectSignUp }: RootState) => prospectSignUp.locations,
  getProspectDistanceUnitName: ({ prospectSignUp }: RootState) => prospectSignUp.distanceUnitName,
  getCampaigns: ({ prospectSignUp }: RootState) => prospectSignUp.campaigns,
  checkCampaignsLoading: ({ prospectSignUp }: RootState) => prospectSignUp.campaignsLoading,
  // `null` means not loaded, which differs from an empty list.
  getProspectClubTerms: ({ prospectSignUp }: RootState) => prospectSignUp.prospectClubTermsObj,
  /** True if the user is still a guest, and their pass has expired. */
  getProspectExpirationStatus: (state: RootState) => isProspectUser(state) && state.prospectSignUp.isProspectExpired,
  /** True if the sign-up has the redesigned look. */
  isProspectFeaturePresetRedesigned: ({ prospectSignUp }: RootState) =>
    prospectSignUp.featurePreset === FeaturePresets.XolConnect,
};
