import { EMPTY, from, map, mergeMap, of } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { getUserProfiles, getUserSettings } from '@/common/user/requests/actions';
import { connectedType, externalLinks } from '@/core/externalLinks/externalLinks';
import { deepLinkReceive } from '@/core/links/actions';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { mfpUrls } from '@/core/server/endpoints';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  connectAppCancel,
  connectAppSuccess,
  openFitbitConnectWebView,
  openMFPConnectWebView,
  redirectToFitbit,
  redirectToMFP,
} from '@/feature/progress/healthSync/actions';
import { mfpRootEpic } from '@/feature/progress/healthSync/epics/partners/mfp';
import { openPage, visit } from '@/feature/progress/healthSync/epics/partners/openPage';
import { connectWebpageLink } from '@/feature/progress/healthSync/partnerLinks';
import { PARTNER_APP_ID } from '@/feature/progress/healthSync/paths';

const { connectionUnchanged, fitnessPalTitle } = strings.connectApps;

const partners = {
  fitbit: { redirect: redirectToFitbit, screen: RouteNames.FitbitApp },
  mfp: { redirect: redirectToMFP, screen: RouteNames.MfpApp },
} as const;
type Partner = keyof typeof partners;

/**
 * Opens Fitbit or MyFitnessPal, where the client logs meals. If the account isn't connected yet, opens the screen to connect
 * it.
 */
const redirectEpic =
  (partner: Partner): Epic =>
  (actions, { getState }, { User }) =>
    actions.pipe(
      ofType(partners[partner].redirect),
      mergeMap(() => {
        if (!User.settings(getState(), true)[connectedType[partner]]) return of(navigateTo(partners[partner].screen));
        externalLinks.openPartnerApp(partner);
        return EMPTY;
      }),
    );

const connectMfpEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(openMFPConnectWebView),
    exhaustRepeats(() => {
      const addressFor = (userID: number, token: string) => connectWebpageLink(PARTNER_APP_ID.mfp, userID, token);
      const page = { urls: mfpUrls, title: fitnessPalTitle, connectedType: connectedType.mfp, addressFor };
      return openPage(page, store, services);
    }),
  );

/** Connects Fitbit in a browser, because its users sign in with Google, which doesn't allow this inside an app. */
const connectFitbitEpic: Epic = (actions, store, services) => {
  const signIn = (userID: number, token: string) =>
    from(externalLinks.signIn(connectWebpageLink(PARTNER_APP_ID.fitbit, userID, token))).pipe(
      map((link) => (link ? deepLinkReceive(link) : connectAppSuccess())),
    );
  return actions.pipe(
    ofType(openFitbitConnectWebView),
    exhaustRepeats(() => visit(signIn, store, services)),
  );
};

/**
 * Reloads the settings and the profile from the server. The link that reports the success can't be trusted, because it may come
 * from anywhere.
 */
const connectAppSuccessEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(connectAppSuccess),
    map(() => User.id(getState(), true)),
    mergeMap((userid) => [getUserSettings({ userid }), getUserProfiles([userid])]),
  );

const connectAppCancelEpic: Epic = (actions) =>
  actions.pipe(
    ofType(connectAppCancel),
    map(() => showInfo('', connectionUnchanged)),
  );

export const partnerAppsEpic = combineEpics(
  redirectEpic('fitbit'),
  redirectEpic('mfp'),
  connectFitbitEpic,
  connectMfpEpic,
  connectAppSuccessEpic,
  connectAppCancelEpic,
  mfpRootEpic,
);
