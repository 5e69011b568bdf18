import { filter, map, switchMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  fetchConnectedLocations,
  openClassAction,
  setConnectedLocationsAction,
  toggleLoadingAction,
} from '@/feature/schedule/classes/actions';

export const fetchConnectedLocationsEpic: Epic = (actions, { getState }, { findAClassService, Group }) =>
  actions.pipe(
    ofType(fetchConnectedLocations),
    filter(() => Group.isXolReferralEnabled(getState())),
    switchMap(() =>
      findAClassService.getConnectedLocations().pipe(
        map(({ locations }) => setConnectedLocationsAction(locations)),
        catchFailure(),
        startWithEndWith<Action>(toggleLoadingAction(true), toggleLoadingAction(false)),
      ),
    ),
  );

const openClassEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openClassAction),
    map(({ payload }) => navigateTo(RouteNames.AvailableClassDetails, payload, `class/${payload.eventID}`)),
  );

export const findAClassEpics = combineEpics(fetchConnectedLocationsEpic, openClassEpic);
