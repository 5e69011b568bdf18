import type { FeaturePresets } from '@/common/group/types';

/** A club that a guest can select. */
export type ProspectLocation = {
  locationID: number;
  /** The club's id in the parent company's club system. Requests for campaigns and terms need it. */
  externalApplicationID: string;
  locationName: string;
  address1?: string | null;
  address2?: string | null;
  city?: string | null;
  zipCode?: string | null;
  state?: string | null;
  country?: string | null;
  /** The distance from the guest's position, if the request contained one. Its unit is `distanceUnitName` in the state. */
  distance?: number | null;
};

/** A choice for how the guest heard of the club. */
export type Campaign = { id: number; name: string };
/** A part of the club's terms, as HTML. */
export type ClubTerm = { Term: string };

export type ProspectCredentials = { email: string; authKey: string };
export type ChosenClub = { externalApplicationID: string; email: string; locationID: number };

export type ProspectDetails = {
  firstName: string;
  lastName: string;
  email: string;
  /** Ten digits without other characters. */
  phoneNumber: string;
  /** The name of a campaign. */
  sourceOfAcquaintance: string;
};
export type ProspectSubmission = ProspectDetails & {
  externalApplicationID: string;
  /** True if the guest has agreed to calls and messages. */
  marketingPreferences: boolean;
};

/** The state of the sign-up for a guest pass. `isProspectExpired` says whether the current guest's pass has expired. */
export type ProspectSignUpState = {
  /** True if guests can sign up in this edition of the app. */
  isProspectSignUpEnabled: boolean;
  inProgress: boolean;
  /** The email address and key from the guest link, after the server has confirmed them. */
  email?: string;
  authKey?: string;
  locationsLoading: boolean;
  distanceUnitName?: string;
  locations: ProspectLocation[];
  /** The campaigns of the selected club. */
  campaigns: Campaign[];
  campaignsLoading: boolean;
  /** The terms of the selected club. `null` until they are loaded. */
  prospectClubTermsObj: ClubTerm[] | null;
  isProspectExpired: boolean;
  /** The feature preset of the business to which this edition of the app belongs. It decides which look the sign-up has. */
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
