/*
 * Defines the actions of the stored locations: two request a fetch, which the epics answer with
 * `addLocation`, and the reducer stores that action's location under its `userid`.
 */
import type { BusinessLocation } from '@/common/user/types';
import { createAction } from '@/core/store/action';

/** Fetches the current user's location. */
export const getLocation = createAction('GET_LOCATION');
export const getLocationById = createAction('GET_LOCATION_BY_ID', (userId: number, locationID?: number) => ({
  payload: { userId, locationID },
}));
export const addLocation = createAction('LOCATION', (userid: number, location: BusinessLocation) => ({
  payload: { userid, location },
}));
