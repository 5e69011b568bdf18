import { filter, map, switchMap } from 'rxjs';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import type { Generation } from '@/feature/schedule/classes/generations';

export const buildLocationsEpic =
  ({ actions }: Generation): Epic =>
  (stream, { getState }, { findAClassService, Group }) =>
    stream.pipe(
      ofType(actions.fetchConnectedLocations),
      filter(() => Group.isXolReferralEnabled(getState())),
      switchMap(() =>
        findAClassService.getConnectedLocations().pipe(
          map(({ locations }) => actions.setConnectedLocationsAction(locations)),
          catchFailure(),
          startWithEndWith<Action>(actions.toggleLoadingAction(true), actions.toggleLoadingAction(false)),
        ),
      ),
    );
