import type { FeaturePresets } from '@/common/group/types';

/** A club that a guest can choose. */
export type ProspectLocation = {
  locationID: number;
  /** Its id in the parent firm's club system, by which its campaigns and terms are asked for. */
  externalApplicationID: string;
  locationName: string;
  address1?: string | null;
  address2?: string | null;
  city?: string | null;
  zipCode?: string | null;
  state?: string | null;
  country?: string | null;
  /** From the position that was sent, in the slice's `distanceUnitName`. */
  distance?: number | null;
};

/** One of the answers to how a guest heard of the club. */
export type Campaign = { id: number; name: string };
/** A piece of the club's terms, in HTML. */
export type ClubTerm = { Term: string };

export type ProspectCredentials = { email: string; authKey: string };
export type ChosenClub = { externalApplicationID: string; email: string; locationID: number };

export type ProspectDetails = {
  firstName: string;
  lastName: string;
  email: string;
  /** Ten digits. */
  phoneNumber: string;
  /** The name of a campaign. */
  sourceOfAcquaintance: string;
};
export type ProspectSubmission = ProspectDetails & {
  externalApplicationID: string;
  /** The guest agreed to calls and messages. */
  marketingPreferences: boolean;
};

/**
 * How far someone who isn't a member yet has come with signing up for a guest pass, and whether the pass of the guest who
 * is signed in has ended. Filled by the guest sign-up's epics.
 */
export type ProspectSignUpState = {
  /** The server offers guest sign-up in this app. */
  isProspectSignUpEnabled: boolean;
  inProgress: boolean;
  /** What the guest link brought and the server confirmed. */
  email?: string;
  authKey?: string;
  locationsLoading: boolean;
  distanceUnitName?: string;
  locations: ProspectLocation[];
  /** Those of the chosen club. */
  campaigns: Campaign[];
  campaignsLoading: boolean;
  /** Those of the chosen club; null until they are loaded. */
  prospectClubTermsObj: ClubTerm[] | null;
  isProspectExpired: boolean;
  /** That of the business whose app this is: it decides the look of the sign-up. */
  featurePreset?: FeaturePresets;
};

declare module '@/core/store/state' {
  interface RootState {
    prospectSignUp: ProspectSignUpState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    ProspectFindClub: { email?: string };
    ProspectFindClubReImagine: { email?: string };
    ProspectEmailConfirmation: { email: string };
    ProspectUserSetup: { externalApplicationID: string; email: string };
    ProspectUserSetupReImagine: { externalApplicationID: string; email: string; locationID: number };
  }
}
