import { catchError, concat, filter, map, mergeMap, of, switchMap, take } from 'rxjs';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import * as Units from '@/common/units/units';
import { configFetchStatus, defaultFetchStatus, Status } from '@/core/requests/fetchStatus';
import { answerFailure, catchFailure, getErrorCode, handleServerError, ifConnected } from '@/core/requests/helpers';
import { repeatIf } from '@/core/requests/repeatIf';
import { switchPer } from '@/core/requests/switchPer';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  getClubOccupancy,
  getLocations,
  saveClubOccupancy,
  saveLocations,
  setFavoriteLocation,
  setLocationsStatus,
  toggleFavoriteLocation,
} from '@/feature/schedule/club/actions';
import { currentUserLocation } from '@/feature/schedule/club/selectors';

const getLocationsEpic: Epic = (actions, { getState }, { locationService, User }) =>
  actions.pipe(
    ofType(getLocations),
    switchMap(({ payload }) => {
      const state = getState();
      const groupID = User.groupID(state) ?? 0;
      // Without a position in the action, use the last known one. Otherwise the new list would have no distances.
      const { latitude, longitude } = payload.latitude === undefined ? (currentUserLocation(state) ?? {}) : payload;
      const latlng = latitude === undefined ? '' : `${latitude},${longitude}`;
      return concat(
        of(setLocationsStatus(defaultFetchStatus)),
        locationService.getList$(groupID, latlng, Units.units(state).unitDistance).pipe(
          repeatIf(actions.pipe(ofType(setFavoriteLocation))),
          mergeMap((answer): Action[] => [
            saveLocations(groupID, answer),
            setLocationsStatus(configFetchStatus(Status.Success)),
          ]),
        ),
      ).pipe(answerFailure((failure) => [setLocationsStatus(configFetchStatus(Status.Error, getErrorCode(failure)))]));
    }),
  );

const getClubOccupancyEpic: Epic = (actions, { getState }, { clubService, User }) =>
  actions.pipe(
    ofType(getClubOccupancy),
    map(({ payload }) => payload.locationID || User.profile(getState())?.locationID),
    filter((id) => id !== undefined),
    switchPer(
      (id) => id,
      (id) => {
        const groupID = User.groupID(getState()) ?? 0;
        return clubService.get$(id).pipe(
          // On an error, clear the occupancy, because an old one is useless.
          catchFailure(undefined),
          switchMap((occupancy) => {
            const save = saveClubOccupancy(groupID, id, occupancy);
            // The occupancy is stored with its club, so wait until the clubs are loaded.
            return getState().club.byGroup[groupID]
              ? of(save)
              : actions.pipe(
                  ofType(saveLocations),
                  take(1),
                  map(() => save),
                );
          }),
        );
      },
    ),
  );

const toggleFavoriteLocationEpic: Epic = (actions, { getState }, { clubService, User }) =>
  actions.pipe(
    ofType(toggleFavoriteLocation),
    mergeMap(({ payload: { locationID, isFavorite } }) => {
      const state = getState();
      const groupID = User.groupID(state) ?? 0;
      const request = isFavorite
        ? clubService.removeFavoriteClub$(locationID, User.id(state))
        : clubService.addFavoriteClub$(locationID, User.id(state));
      return request.pipe(
        map(() => setFavoriteLocation(groupID, locationID, !isFavorite)),
        catchError(handleServerError(strings.dialogs.errorSave)),
        ifConnected,
      );
    }),
  );

export const clubEpics = combineEpics(
  getLocationsEpic,
  getClubOccupancyEpic,
  toggleFavoriteLocationEpic,
  reloadEpic([RouteNames.FindClub], () => getLocations()),
);
