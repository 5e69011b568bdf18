import { filter, map, switchMap } from 'rxjs';
import { inPlaceOf } from '@/core/requests/inPlace';
import { type Epic, ofType } from '@/core/store/epics';
import type { Generation } from '@/feature/schedule/classes/generations';
import { ClassLoad } from '@/feature/schedule/classes/types';

/** Reloads the clubs. A screen that shows a club reloads them with `inPlace`, so that it has no loading indicator. */
export const buildLocationsEpic =
  ({ actions, select }: Generation): Epic =>
  (stream, { getState }, { findAClassService, Group }) =>
    stream.pipe(
      ofType(actions.fetchConnectedLocations),
      filter(() => Group.isXolReferralEnabled(getState())),
      switchMap((asked) =>
        findAClassService.getConnectedLocations().pipe(
          map(({ locations }) => actions.setConnectedLocationsAction(locations)),
          inPlaceOf(asked, select.connectedLocations(getState()).length, {
            progress: (isLoading) => actions.toggleLoadingAction(ClassLoad.clubs, isLoading),
            fail: () => [],
          }),
        ),
      ),
    );
