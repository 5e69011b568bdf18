import type { FetchStatus } from '@/core/requests/fetchStatus';

export type ClubOccupancy = { currentOccupancy: number; maxOccupancy: number };

/** The opening hours of a weekday such as "Monday", in the format "06:30". Missing hours are unknown. */
export type ClubDay = { weekDay: string; isClose?: boolean; openTime?: string; closeTime?: string };
/** A day with its opening hours as text. */
export type ClubWorkDay = ClubDay & { hours: string };

/** A location of the business. Members can visit only those of the type "physical". */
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
  /** The distance from the position in the request, in the member's unit. */
  distance?: number;
  isFavorite?: boolean;
  workingHours?: ClubDay[];
  /** The number of people in the club. It is loaded separately. */
  occupancy?: ClubOccupancy;
};

/** The locations of a business, in the server's order. */
type ClubLocations = { allIds: number[]; locationById: Record<number, ClubLocation> };

export type Position = { latitude: number; longitude: number };

export type ClubState = {
  /** The loaded locations of each business, by the id of the business. */
  byGroup: Record<number, ClubLocations>;
  /** The status of the last request for the locations. */
  status: FetchStatus;
  /** The member's last known position. Missing until the device has reported one. */
  location?: Position;
};

declare module '@/core/store/state' {
  interface RootState {
    club: ClubState;
  }
}
