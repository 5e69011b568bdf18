import { createAction } from '@/core/store/action';
import type { ConnectedLocation } from '@/feature/schedule/classes/types';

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

/** Opens a class. `notificationType` says which kind of notification has led there, if one has. */
export const openClassAction = createAction(
  'OPEN_CLASS',
  (eventID: number | string, externalApplicationID: number | string, notificationType?: string) => ({
    payload: { eventID, externalApplicationID, notificationType },
  }),
);

/** Loads the classes that a club's member has booked next. */
export const fetchUpcomingClassesAction = createAction('FETCH_UPCOMING_CLASSES');
/** Loads the classes that clients can book with their trainers, for both rows of a home. */
export const fetchAllCarouselClassOffering = createAction('FETCH_ALL_CAROUSEL_CLASS_OFFERING');
/** A club's member cancels the booking of a class, which the calendar has as an appointment of this id. */
export const cancelClassAction = createAction('XOL_CANCEL_CLASS', (classID: number) => ({ payload: { classID } }));
