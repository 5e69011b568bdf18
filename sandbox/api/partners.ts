import { convertToUtc } from '@/common/dates/dateHelpers';
import type { UserSettings } from '@/common/user/types';
import { PARTNER_APP_ID, partnerPaths } from '@/feature/progress/healthSync/paths';
import { type Api, type Call, Download, Refusal } from '../api';
import type { Business } from '../business';
import { page } from '../page';
import { partnerPage } from '../partnerPage';
import type { PartnerName } from '../seed/partners';

/* The connections with partner apps that collect data about clients. The sandbox also serves the partners' web pages. */

const connectedType = {
  fitbit: 'fitbitConnected',
  garmin: 'garminConnected',
  mfp: 'mfpConnected',
  withings: 'withingsConnected',
} as const;

export const isConnected = (business: Business, userID: number, partner: PartnerName) =>
  business.userSettings[userID]?.[connectedType[partner]] === true;

/** Connects or disconnects a partner app. The profile is updated too, because trainers see the connection there. */
export const setConnected = (business: Business, userID: number, setting: keyof UserSettings, connected: boolean) => {
  business.userSettings[userID] = { ...business.userSettings[userID], [setting]: connected };
  const profile = business.profiles[userID];
  const isFitbit = setting === connectedType.fitbit;
  profile.addons = { ...profile.addons, [setting]: connected, ...(isFitbit && { fitbitNeedReconnect: false }) };
};

export const syncPartner = ({ business, account }: Call, partner: PartnerName) => {
  if (!isConnected(business, account.id, partner)) throw new Refusal(406, 'This account is not connected', 406);
  business.partnerSyncs[account.id] = { ...business.partnerSyncs[account.id], [partner]: convertToUtc(new Date()) };
};
export const statusOf = ({ business, account }: Call, partner: PartnerName) => ({
  connected: isConnected(business, account.id, partner),
  lastSyncedAt: business.partnerSyncs[account.id]?.[partner] ?? null,
});

// Pages

type Visit = Omit<Call, 'account' | 'body'>;

/** Returns the user of a login token. The token works only once. */
const enter = ({ tokens }: Visit, token = '') => {
  const userID = tokens.loginOwner(token);
  tokens.spendLogin(token);
  return userID;
};
const expired = () => partnerPage('This page has expired', '<p>Go back to the app and try again.</p>');

const names: Record<PartnerName, string> = {
  fitbit: 'Fitbit',
  garmin: 'Garmin',
  mfp: 'MyFitnessPal',
  withings: 'Withings',
};

/** Shows the page that asks for permission. Both answers lead to a page that reports the result to the app. */
const ask = (visit: Visit, userID: number | undefined, partner: PartnerName, deny: string, isEnd = false) => {
  if (!userID) return expired();
  const allow = `partnerDone?${new URLSearchParams({ partner, grant: visit.tokens.issueLogin(userID), ...(isEnd && { end: '1' }) })}`;
  const question = isEnd ? 'Stop sharing your data with Quillmoor?' : 'Quillmoor would like to read your data.';
  return partnerPage(
    names[partner],
    `<p>${question}</p><p><a href="${allow}">${isEnd ? 'Stop sharing' : 'Allow'}</a></p><p><a href="${deny}">${isEnd ? 'Keep sharing' : 'Deny'}</a></p>`,
  );
};

/** How each partner reports success: with a page of that name, or with a link back to the app. */
const ends: Record<PartnerName, string> = {
  fitbit: 'quillmoor://action=oAuth.link&result=success',
  garmin: 'quillmoor://action=oAuth.link&result=garminSuccess',
  mfp: 'QLMQD_MFPSuccess',
  withings: 'QLMQd_WithingsSuccess',
};
const finish = (visit: Visit) => {
  const { partner, grant, end } = visit.query as { partner: PartnerName; grant: string; end?: string };
  const userID = enter(visit, grant);
  if (!userID) return expired();
  setConnected(visit.business, userID, connectedType[partner], !end);
  return partnerPage(names[partner], `<p>All done.</p><p><a href="${ends[partner]}">Return to the app</a></p>`);
};
const open = (handle: (visit: Visit) => unknown) => ({ open: true as const, handle });
const last = (title: string) => open(() => partnerPage(title, ''));

const connectPage = (visit: Visit) => {
  const { mode, appID, userID, token } = visit.query;
  if (mode === 'mfpLandingPage') return page('The offer of your food diary', '').handle();
  const partner = Number(appID) === PARTNER_APP_ID.fitbit ? 'fitbit' : 'mfp';
  const deny = partner === 'mfp' ? 'QLMQD_MFPFail' : 'quillmoor:///?action=oAuth.link&result=failed#_=_';
  const visitor = enter(visit, token);
  return ask(visit, visitor === Number(userID) ? visitor : undefined, partner, deny);
};

/** Returns the address of the partner's page. This partner doesn't allow signing in inside another app. */
const garminPage = ({ business, account, tokens, query }: Call) => {
  if (query.mode === 'disconnect') return setConnected(business, account.id, connectedType.garmin, false);
  // An `.ashx` page sends its text as "text/html", unless it says otherwise.
  return new Download(
    'text/html',
    `https://api.quillmoor.com/v01/garminConsent?token=${tokens.issueLogin(account.id)}`,
  );
};

export const partnersApi: Api = {
  [partnerPaths.page]: open(connectPage),
  [partnerPaths.withings.page]: open((visit) =>
    ask(visit, enter(visit, visit.query.loginToken), 'withings', 'QLMQd_WithingsFail', visit.query.mode === 'unlink'),
  ),
  [partnerPaths.garmin.page]: garminPage,
  garminConsent: open((visit) =>
    ask(visit, enter(visit, visit.query.token), 'garmin', 'quillmoor://action=oAuth.link&result=garminCancel'),
  ),
  partnerDone: open(finish),
  QLMQD_MFPSuccess: last('Connected'),
  QLMQD_MFPFail: last('Not connected'),
  QLMQd_WithingsSuccess: last('Done'),
  QLMQd_WithingsFail: last('Nothing has changed'),

  // The synchronisation of these partners takes a while. The code 1 says that it is still running.
  [partnerPaths.fitbit.sync]: (call) => {
    syncPartner(call, 'fitbit');
    return { code: 1 };
  },
  [partnerPaths.withings.sync]: (call) => {
    syncPartner(call, 'withings');
    return { code: 1 };
  },
  [partnerPaths.garmin.sync]: (call) => syncPartner(call, 'garmin'),
  [partnerPaths.fitbit.getStatus]: (call) => statusOf(call, 'fitbit'),
  [partnerPaths.withings.getStatus]: (call) => statusOf(call, 'withings'),
  [partnerPaths.garmin.getStatus]: (call) => statusOf(call, 'garmin'),
};
