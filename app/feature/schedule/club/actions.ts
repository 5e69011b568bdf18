import type { FetchStatus } from '@/core/requests/fetchStatus';
import { createAction } from '@/core/store/action';
import type { ClubLocation, ClubOccupancy, Position } from '@/feature/schedule/club/types';

/** Loads how many people are in a club, by default in the member's own. */
export const getClubOccupancy = createAction('GET_CLUB_OCCUPANCY', (locationID?: number) => ({
  payload: { locationID },
}));
/** `occupancy` is missing if it couldn't be loaded. */
export const saveClubOccupancy = createAction(
  'SAVE_CLUB_OCCUPANCY',
  (groupID: number, id: number, occupancy?: ClubOccupancy) => ({ payload: { groupID, id, occupancy } }),
);

/** Loads the locations of the business. They include distances if the position is given. */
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
/** Sets the member's current position. */
export const setClubUserLocation = createAction('SET_CLUB_USER_LOCATION', (location: Position) => ({
  payload: { location },
}));

/** `isFavorite` tells whether the club was a favorite before the user pressed the button. */
export const toggleFavoriteLocation = createAction(
  'TOGGLE_FAVORITE_LOCATION',
  (locationID: number, isFavorite: boolean) => ({ payload: { locationID, isFavorite } }),
);
/** Changes only the favorite. Reloading the whole list without a position would remove the distances. */
export const setFavoriteLocation = createAction(
  'SET_FAVORITE_LOCATION',
  (groupID: number, id: number, isFavorite: boolean) => ({ payload: { groupID, id, isFavorite } }),
);
