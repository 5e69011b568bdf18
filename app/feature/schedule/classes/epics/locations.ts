import { filter, map, switchMap } from 'rxjs';
import { inPlaceOf } from '@/core/requests/inPlace';
import { type Epic, ofType } from '@/core/store/epics';
import type { Generation } from '@/feature/schedule/classes/generations';

/** What is being read of a class stays open to its member while the clubs that are known are loaded anew. */
export const buildLocationsEpic =
  ({ actions, select }: Generation): Epic =>
  (stream, { getState }, { findAClassService, Group }) =>
    stream.pipe(
      ofType(actions.fetchConnectedLocations),
      filter(() => Group.isXolReferralEnabled(getState())),
      switchMap(() =>
        findAClassService.getConnectedLocations().pipe(
          map(({ locations }) => actions.setConnectedLocationsAction(locations)),
          inPlaceOf(select.connectedLocations(getState()).length, {
            progress: actions.toggleLoadingAction,
            fail: () => [],
          }),
        ),
      ),
    );
