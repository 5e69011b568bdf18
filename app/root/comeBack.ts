import { filter, map, merge, switchMap, tap } from 'rxjs';
import { getFeatureFlag } from '@/common/group/actions';
import { isBeingFilled } from '@/common/navigation/unsaved';
import { fullRefreshApp, resumeApp } from '@/core/appState/actions';
import { connectionFound } from '@/core/connectivity/actions';
import { loadAnew } from '@/core/requests/actions';
import { reception } from '@/core/server/reception';
import { type Epic, ofType } from '@/core/store/epics';
import { webSocketReopened } from '@/feature/community/messenger/actions/socket';
import { checkProgressRoute } from '@/root/links/checkProgressRoute';

/**
 * People stay signed in for months, leave the app for hours, and train in cellars. Whoever comes back, or has reception again,
 * finds what is so by now on each screen that is open. Nobody is disturbed who is filling in a form, or in the midst of a workout
 * or a call: for them it waits until they have left that. At a start each screen loads by itself. Then and after hours it is also
 * asked anew which features they have.
 */
export const comeBackEpic: Epic = (actions, { getState }, { NavigationService: { selectors, whenOpen$ }, User }) => {
  const isBusy = () =>
    checkProgressRoute(getState()) || isBeingFilled(selectors.getSnapshot()?.routes.at(-1)?.key ?? '');
  const whenFree$ = () => whenOpen$(() => !isBusy());

  let askedAt = Date.now();
  const returned$ = actions.pipe(
    ofType(fullRefreshApp, resumeApp),
    tap(() => {
      askedAt = Date.now();
    }),
    filter((action) => resumeApp.match(action) || Boolean(action.payload.nextAppState)),
    switchMap(whenFree$),
    map(() => loadAnew(true)),
  );
  /**
   * What was asked for without reception is missing. Where that was all of it, it is as after hours. A phone can tell of a
   * connection that reaches nobody: then the socket is the first that does again.
   */
  const regained$ = actions.pipe(
    ofType(connectionFound, webSocketReopened),
    filter(() => User.isSignedIn(getState()) && reception.missedAt >= askedAt),
    map(() => (reception.answeredAt < askedAt ? fullRefreshApp('active') : resumeApp('active'))),
  );
  const features$ = actions.pipe(
    ofType(fullRefreshApp),
    switchMap(whenFree$),
    map(() => getFeatureFlag()),
  );
  return merge(features$, returned$, regained$);
};
