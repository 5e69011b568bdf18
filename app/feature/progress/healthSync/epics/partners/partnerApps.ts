import { EMPTY, map, mergeMap, of } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { getUserSettings } from '@/common/user/requests/actions';
import { connectedType, externalLinks } from '@/core/externalLinks/externalLinks';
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
import { openPage } from '@/feature/progress/healthSync/epics/partners/openPage';
import { connectWebpageLink } from '@/feature/progress/healthSync/partnerLinks';
import { PARTNER_APP_ID } from '@/feature/progress/healthSync/paths';

const { connectionUnchanged, fitbitTitle, fitnessPalTitle } = strings.connectApps;

const partners = {
  fitbit: {
    redirect: redirectToFitbit,
    screen: RouteNames.FitbitApp,
    open: openFitbitConnectWebView,
    title: fitbitTitle,
  },
  mfp: { redirect: redirectToMFP, screen: RouteNames.MfpApp, open: openMFPConnectWebView, title: fitnessPalTitle },
} as const;
type Partner = keyof typeof partners;

/** Meals are logged in the partner's app, once it is connected. */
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

const connectEpic =
  (partner: Partner): Epic =>
  (actions, store, services) =>
    actions.pipe(
      ofType(partners[partner].open),
      exhaustRepeats(() => {
        const addressFor = (userID: number, token: string) =>
          connectWebpageLink(PARTNER_APP_ID[partner], userID, token);
        const page = {
          urls: mfpUrls,
          title: partners[partner].title,
          connectedType: connectedType[partner],
          addressFor,
        };
        return openPage(page, store, services);
      }),
    );

/** A link can come from anywhere: what is connected now, the settings tell. */
const connectAppSuccessEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(connectAppSuccess),
    map(() => getUserSettings({ userid: User.id(getState(), true) })),
  );

const connectAppCancelEpic: Epic = (actions) =>
  actions.pipe(
    ofType(connectAppCancel),
    map(() => showInfo('', connectionUnchanged)),
  );

/** Leads to Fitbit and MyFitnessPal, and connects them. */
export const partnerAppsEpic = combineEpics(
  redirectEpic('fitbit'),
  redirectEpic('mfp'),
  connectEpic('fitbit'),
  connectEpic('mfp'),
  connectAppSuccessEpic,
  connectAppCancelEpic,
  mfpRootEpic,
);
