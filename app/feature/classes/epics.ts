import { filter, map, switchMap } from 'rxjs';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { fetchConnectedLocations, setConnectedLocationsAction, toggleLoadingAction } from '@/feature/classes/actions';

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

export const findAClassEpics = combineEpics(fetchConnectedLocationsEpic);
