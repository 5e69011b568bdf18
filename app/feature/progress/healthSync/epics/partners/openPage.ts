import { catchError, from, map, mergeMap, type Observable, type ObservableInput, of } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { untilScreenLeft } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenParams } from '@/common/navigation/types';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { checkConnectionBefore, handleServerError } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import type { StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { connectAppSuccess } from '@/feature/progress/healthSync/actions';
import { showsAll } from '@/platform/webView/showsAll';

/**
 * Opens the web page of another company, such as Withings, on which the signed-in user connects or disconnects the account.
 * Each visit loads a new token, because a token works only once and expires soon. Does nothing if the user has left the screen
 * meanwhile.
 */
export const visit = (
  open: (userID: number, token: string) => ObservableInput<Action>,
  { getState }: StoreHandle,
  services: Services,
): Observable<Action> => {
  const userID = services.User.id(getState(), true);
  const whileInFront = untilScreenLeft(services);
  const enter = () =>
    services.oAuth2Service.getConnectionToken$().pipe(
      whileInFront,
      mergeMap(({ data: { connectionToken } }) => {
        if (!connectionToken) throw new Error('The server has given no connection token');
        return open(userID, connectionToken);
      }),
      catchError(handleServerError(strings.connectApps.pageFailed)),
    );
  return of(undefined).pipe(checkConnectionBefore(enter));
};

type Page = Omit<ScreenParams['WebViewAuth'], 'uri'> & { addressFor: (userID: number, token: string) => string };

/** Opens the web page of another company inside the app, or in the browser if the app can't show the page. */
export const openPage = ({ addressFor, ...page }: Page, store: StoreHandle, services: Services) =>
  visit(
    (userID, token) => {
      const uri = addressFor(userID, token);
      if (showsAll) return [navigateTo(RouteNames.WebViewAuth, { ...page, uri })];
      return from(externalLinks.signIn(uri)).pipe(map(() => connectAppSuccess()));
    },
    store,
    services,
  );
