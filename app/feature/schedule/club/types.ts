import type { FetchStatus } from '@/core/requests/fetchStatus';

export type ClubOccupancy = { currentOccupancy: number; maxOccupancy: number };

/** The hours of a weekday, "Monday", as "06:30". A day without hours isn't known. */
export type ClubDay = { weekDay: string; isClose?: boolean; openTime?: string; closeTime?: string };
/** A day with the text that tells its hours. */
export type ClubWorkDay = ClubDay & { hours: string };

/** A place of the business. Only those of the type "physical" can be visited. */
export type ClubLocation = {
  id: number;
  name: string;
  type?: string;
  address1?: string;
  address2?: string;
  city?: string;
  zipCode?: string;
  state?: string;
  country?: string;
  lat?: number;
  lng?: number;
  phone?: string;
  email?: string;
  /** From the position that was sent with the request, in the member's unit. */
  distance?: number;
  isFavorite?: boolean;
  workingHours?: ClubDay[];
  /** How many people are there. It is asked for on its own. */
  occupancy?: ClubOccupancy;
};

/** The business's places, as the server orders them. */
type ClubLocations = { allIds: number[]; locationById: Record<number, ClubLocation> };

export type Position = { latitude: number; longitude: number };

export type ClubState = {
  /** The places of each business, by its id, once they are loaded. */
  byGroup: Record<number, ClubLocations>;
  /** Of the last request for them. */
  status: FetchStatus;
  /** Where the member was when they last looked for a club. Nothing as long as the device hasn't told. */
  location?: Position;
};

declare module '@/core/store/state' {
  interface RootState {
    club: ClubState;
  }
}
