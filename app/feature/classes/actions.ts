import { createAction } from '@/core/store/action';
import type { ConnectedLocation } from '@/feature/classes/types';

export const fetchConnectedLocations = createAction('FETCH_CONNECTED_LOCATIONS');
export const setConnectedLocationsAction = createAction(
  'SET_CONNECTED_LOCATIONS',
  (locations: ConnectedLocation[]) => ({ payload: { locations } }),
);
export const toggleLoadingAction = createAction('TOGGLE_LOADING', (inProgress: boolean) => ({
  payload: { inProgress },
}));
export const selectLocationAction = createAction('SELECT_LOCATION', (location: ConnectedLocation) => ({
  payload: { location },
}));
export const selectLocationByID = createAction('SELECT_LOCATION_BY_ID', (externalApplicationID: string) => ({
  payload: { externalApplicationID },
}));
