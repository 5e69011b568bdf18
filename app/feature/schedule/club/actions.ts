import type { FetchStatus } from '@/core/requests/fetchStatus';
import { createAction } from '@/core/store/action';
import type { ClubLocation, ClubOccupancy, Position } from '@/feature/schedule/club/types';

/** Asks how many people are in a club; in the member's own when none is named. */
export const getClubOccupancy = createAction('GET_CLUB_OCCUPANCY', (locationID?: number) => ({
  payload: { locationID },
}));
/** Nothing where it can't be found out. */
export const saveClubOccupancy = createAction(
  'SAVE_CLUB_OCCUPANCY',
  (groupID: number, id: number, occupancy?: ClubOccupancy) => ({ payload: { groupID, id, occupancy } }),
);

/** Asks for the business's places; with distances when it is told where the member is. */
export const getLocations = createAction('GET_LOCATIONS', (latitude?: number, longitude?: number) => ({
  payload: { latitude, longitude },
}));
export const saveLocations = createAction(
  'SAVE_LOCATIONS',
  (groupID: number, { locations }: { locations: ClubLocation[] }) => ({ payload: { groupID, locations } }),
);
export const setLocationsStatus = createAction('SET_LOCATIONS_STATUS', (status: FetchStatus) => ({
  payload: { status },
}));
/** Where the member is now. */
export const setClubUserLocation = createAction('SET_CLUB_USER_LOCATION', (location: Position) => ({
  payload: { location },
}));

/** `isFavorite` is what the heart says before the tap. */
export const toggleFavoriteLocation = createAction(
  'TOGGLE_FAVORITE_LOCATION',
  (locationID: number, isFavorite: boolean) => ({ payload: { locationID, isFavorite } }),
);
/** Only the heart changes: a list that is loaded anew without a position loses its distances. */
export const setFavoriteLocation = createAction(
  'SET_FAVORITE_LOCATION',
  (groupID: number, id: number, isFavorite: boolean) => ({ payload: { groupID, id, isFavorite } }),
);
