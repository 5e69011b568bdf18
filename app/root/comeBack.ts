import { filter, map, merge, switchMap, tap } from 'rxjs';
import { getFeatureFlag } from '@/common/group/actions';
import { isBeingFilled } from '@/common/navigation/unsaved';
import { fullRefreshApp, resumeApp } from '@/core/appState/actions';
import { connectionFound } from '@/core/connectivity/actions';
import { reloadOpenScreens } from '@/core/requests/actions';
import { reception } from '@/core/server/reception';
import { type Epic, ofType } from '@/core/store/epics';
import { webSocketReopened } from '@/feature/community/messenger/actions/socket';
import { checkProgressRoute } from '@/root/links/checkProgressRoute';

/**
 * Reloads all open screens when the user returns to the app or when the connection returns. Waits while the user is
 * filling in a form, doing a workout or in a call. Also reloads the feature flags at the start of the app and after
 * hours in the background.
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
    map(() => reloadOpenScreens(true)),
  );
  /**
   * When the connection returns after requests got no response, loads the data again. If every request since the last
   * reload failed, this reloads everything. Also listens to the socket, since a phone may report a connection that has
   * no internet access.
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
