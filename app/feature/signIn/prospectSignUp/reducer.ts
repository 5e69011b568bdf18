/*
 * Holds the guest sign-up state and decides which part of it stays on the device. Each listed
 * action carries its change as a payload that is copied over the state, so one handler serves them
 * all.
 */
import { isAnyOf } from '@reduxjs/toolkit';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import {
  setClubOnlineCampaignsLoading,
  setProspectCampaigns,
  setProspectClubTerms,
  setProspectExpirationStatus,
  setProspectLocations,
  setProspectLocationsLoading,
  setProspectSignUpCredentials,
  setProspectSignUpPreset,
  setProspectSignUpStatus,
  showProspectSignUpProgress,
} from '@/feature/signIn/prospectSignUp/actions';
import type { ProspectSignUpState } from '@/feature/signIn/prospectSignUp/types';

/** `authKey` comes from the guest link and can create an account, so it isn't stored on the device. */
export const persist: SlicePersistence<ProspectSignUpState> = {
  blacklist: ['authKey', 'inProgress', 'locationsLoading', 'campaignsLoading'],
};

/**
 * `authKey` has no entry here, so it is undefined until a payload brings it.
 */
const initialState: ProspectSignUpState = {
  isProspectSignUpEnabled: false,
  inProgress: false,
  locationsLoading: false,
  locations: [],
  campaigns: [],
  campaignsLoading: false,
  prospectClubTermsObj: null,
  isProspectExpired: false,
};

const isChange = isAnyOf(
  setProspectSignUpStatus,
  showProspectSignUpProgress,
  setProspectSignUpCredentials,
  setProspectLocationsLoading,
  setProspectLocations,
  setProspectCampaigns,
  setClubOnlineCampaignsLoading,
  setProspectExpirationStatus,
  setProspectClubTerms,
  setProspectSignUpPreset,
);

export const prospectSignUpReducer = createReducer(initialState, (on) => {
  // The merge is shallow: payload keys must be state field names, a new `locations` array replaces
  // the old one, and a key present with the value undefined overwrites what was there.
  on.addMatcher(isChange, (state, { payload }) => ({ ...state, ...payload }));
});
