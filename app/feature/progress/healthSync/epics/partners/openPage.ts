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
 * Lets the signed-in user visit a partner's page, on which they connect the account or end that. The token that signs them in
 * there serves once and not for long, so each visit fetches its own. Who has gone elsewhere meanwhile stays there.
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

/** Opens such a page inside the app, or beside it where it wouldn't show itself there. */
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
