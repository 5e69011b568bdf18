/*
 * Turns requests for a location into `addLocation` actions. Both epics share one fetch and differ
 * only in the source of the ids: the state or the action's payload.
 */
import { map, mergeMap } from 'rxjs';
import { addLocation, getLocation, getLocationById } from '@/common/locations/actions';
import { catchFailure } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';

/**
 * The server gets only `locationID`; `userID` just decides where the answer is stored.
 * `catchFailure` belongs on this inner stream: an error that reached the outer one would end the
 * epic, and later actions would go unanswered.
 */
const fetchLocation = ({ locationService }: Services, userID: number, locationID?: number) =>
  locationService.get$(locationID).pipe(
    map((location) => addLocation(userID, location)),
    catchFailure(),
  );

export const getLocationEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(getLocation),
    mergeMap(() => {
      const { User } = services;
      return fetchLocation(services, User.id(getState(), true), User.getLocationFromProfile(getState()));
    }),
  );

export const getLocationByIdEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(getLocationById),
    mergeMap(({ payload }) => fetchLocation(services, payload.userId, payload.locationID)),
  );

export const locationEpics = combineEpics(getLocationEpic, getLocationByIdEpic);
