/*
 * Defines the Redux actions of the guest sign-up in two groups. The first group starts work with
 * the server and carries what a request needs; the second carries results and loading flags into
 * the store. Where a creator has a second argument, that function turns the call's arguments into
 * a named payload, while the others take the payload itself as their argument. A flow begins with
 * an action of the first group, and the epics answer it with actions of the second, for example
 * with the loaded clubs and then the end of their loading state.
 */
import type { FeaturePresets } from '@/common/group/types';
import { createAction } from '@/core/store/action';
import type {
  Campaign,
  ChosenClub,
  ClubTerm,
  ProspectCredentials,
  ProspectLocation,
  ProspectSubmission,
} from '@/feature/signIn/prospectSignUp/types';
import type { Position } from '@/platform/location/location';

// Actions that send requests

export const checkProspectSignUpStatus = createAction('CHECK_PROSPECT_SIGN_UP_STATUS');
/** Dispatched when a guest opens the link from the email. */
export const openProspectSetUp = createAction<ProspectCredentials>('OPEN_PROSPECT_SET_UP');
/** Loads the clubs. With a position, the response contains the distance to each club. */
export const getProspectLocations = createAction<Position | undefined>('GET_PROSPECT_LOCATIONS');
/** Loads the club's campaigns, then opens the form for the guest's details. */
export const getClubOnlineCampaigns = createAction<ChosenClub>('GET_ClUB_ON_LINE_CAMPAIGNS');
export const submitProspectUserDetails = createAction<ProspectSubmission>('SUBMIT_PROSPECT_USER_DETAILS');
/**
 * The caller passes a plain ID and the function wraps it, so `fetchProspectClubTerms('HC-1')` has
 * the payload `{ externalApplicationID: 'HC-1' }`.
 */
export const fetchProspectClubTerms = createAction('FETCH_PROSPECT_CLUB_TERMS', (externalApplicationID: string) => ({
  payload: { externalApplicationID },
}));
/** Deletes the current user's guest account. */
export const deleteProspect = createAction('DELETE_PROSPECT');
export const checkProspectExpirationStatus = createAction('CHECK_PROSPECT_EXPIRATION_STATUS');
/**
 * Both arguments are booleans, so the compiler doesn't notice if they are swapped. The use of the
 * app comes first, the change to a membership second.
 */
export const checkProspectStatus = createAction(
  'CHECK_PROSPECT_STATUS',
  (isProspectInAppExperienceEnabled: boolean, isConvertProspectToMemberEnabled: boolean) => ({
    payload: { isProspectInAppExperienceEnabled, isConvertProspectToMemberEnabled },
  }),
);

// Actions that only change the store

export const setProspectSignUpStatus = createAction(
  'SET_PROSPECT_SIGN_UP_STATUS',
  (isProspectSignUpEnabled: boolean) => ({ payload: { isProspectSignUpEnabled } }),
);
export const showProspectSignUpProgress = createAction('SHOW_PROSPECT_SIGN_UP_PROGRESS', (inProgress: boolean) => ({
  payload: { inProgress },
}));
/**
 * Picks the two fields by name, so further properties of the passed object don't reach the store.
 */
export const setProspectSignUpCredentials = createAction(
  'SET_PROSPECT_SIGN_UP_CREDENTIALS',
  ({ email, authKey }: ProspectCredentials) => ({ payload: { email, authKey } }),
);
export const setProspectLocationsLoading = createAction(
  'SET_PROSPECT_LOCATION_LOADING',
  (locationsLoading: boolean) => ({ payload: { locationsLoading } }),
);
/**
 * The unit comes first and can be undefined, for a response that names none.
 */
export const setProspectLocations = createAction(
  'SET_PROSPECT_LOCATIONS',
  (distanceUnitName: string | undefined, locations: ProspectLocation[]) => ({
    payload: { distanceUnitName, locations },
  }),
);
export const setProspectCampaigns = createAction('SET_PROSPECT_CAMPAIGNS', (campaigns: Campaign[]) => ({
  payload: { campaigns },
}));
export const setClubOnlineCampaignsLoading = createAction(
  'SET_CLUB_ONLINE_CAMPAIGNS_LOADING',
  (campaignsLoading: boolean) => ({ payload: { campaignsLoading } }),
);
export const setProspectExpirationStatus = createAction(
  'SET_PROSPECT_EXPIRATION_STATUS',
  (isProspectExpired: boolean) => ({ payload: { isProspectExpired } }),
);
/**
 * Null clears the terms. The agreements use this before they request the terms of the selected
 * club.
 */
export const setProspectClubTerms = createAction(
  'SET_PROSPECT_CLUB_TERMS',
  (prospectClubTermsObj: ClubTerm[] | null) => ({
    payload: { prospectClubTermsObj },
  }),
);
export const setProspectSignUpPreset = createAction(
  'SET_PROSPECT_SIGN_UP_PRESET',
  (featurePreset: FeaturePresets | undefined) => ({ payload: { featurePreset } }),
);
