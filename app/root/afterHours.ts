import { filter, map, merge, mergeMap, pairwise, switchMap } from 'rxjs';
import { getFeatureFlag } from '@/common/group/actions';
import { isBeingFilled } from '@/common/navigation/unsaved';
import { fullRefreshApp } from '@/core/appState/actions';
import { connectivityChange } from '@/core/connectivity/actions';
import { loadAnew } from '@/core/requests/actions';
import { type Epic, ofType } from '@/core/store/epics';
import { checkProgressRoute } from '@/root/links/checkProgressRoute';

/**
 * People stay signed in for months, and leave the app for hours. At each start, and after such a while, it is asked anew which
 * features they have; whoever comes back also finds what is so by now on each screen that was left open. Nobody is disturbed who
 * is filling in a form, or in the midst of a workout or a call: for them it waits until they have left that. What was opened
 * without reception is asked for in the same way once there is some.
 */
export const afterHoursEpic: Epic = (actions, { getState }, { NavigationService: { selectors, whenOpen$ }, User }) => {
  const isBusy = () =>
    checkProgressRoute(getState()) || isBeingFilled(selectors.getSnapshot()?.routes.at(-1)?.key ?? '');
  const returned$ = actions.pipe(
    ofType(fullRefreshApp),
    switchMap(({ payload }) =>
      whenOpen$(() => !isBusy()).pipe(
        // At a start each screen loads by itself.
        mergeMap(() => (payload.nextAppState ? [getFeatureFlag(), loadAnew()] : [getFeatureFlag()])),
      ),
    ),
  );
  const regained$ = actions.pipe(
    ofType(connectivityChange),
    pairwise(),
    filter(([before, now]) => !before.payload && now.payload && User.isSignedIn(getState())),
    switchMap(() => whenOpen$(() => !isBusy())),
    map(() => loadAnew()),
  );
  return merge(returned$, regained$);
};
