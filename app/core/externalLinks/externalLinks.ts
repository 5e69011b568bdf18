import { appConstants } from '@/core/server/constants';
import { reach } from '@/core/server/reach';
import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';
import * as links from '@/platform/links/links';
import { system } from '@/platform/system/system';

/** For each partner company, the field of the user's settings that says whether an account there is connected. */
export const connectedType = {
  withings: 'withingsConnected',
  mfp: 'mfpConnected',
  fitbit: 'fitbitConnected',
  garmin: 'garminConnected',
} as const;

/** The phone number or e-mail address in a link. Tablets can't call and some phones have no mail app, so users need to see it. */
const addressIn = (link: string) => {
  const [, address] = /^(?:tel|telprompt|mailto):([^?]+)/.exec(link) ?? [];
  return address && decodeURIComponent(address);
};
const openApp = (link = '') =>
  links
    .open(reach(link))
    .catch(() => alert.show({ title: strings.externalLinks.couldNotOpen, message: addressIn(link) }));

/** Opens the partner's app or, if it isn't installed, its web page. */
const openAppOrBrowser = (appLink: string, webLink: string) => links.open(appLink).catch(() => openApp(webLink));

const openPartnerApp = (partner: 'fitbit' | 'mfp') => {
  const { androidCustomURI, androidDownloadLink, customURI, iOSDownloadLink } = appConstants;
  return system.isIOS
    ? openAppOrBrowser(customURI[partner], iOSDownloadLink[partner])
    : links.openPackage(androidCustomURI[partner]).catch(() => openApp(androidDownloadLink[partner]));
};

/** Opens other apps and web pages. */
export const externalLinks = {
  openApp,
  openAppOrBrowser,
  openPartnerApp,
  /** Opens a link that a user has typed. Shows no message if it fails. */
  openLink: (typed: string) =>
    links.openPage(reach(/^http/i.test(typed) ? typed : `https://${typed}`)).catch(() => undefined),
  /**
   * Opens a sign-in page, which ends with a link back to the app. On iPhones the function resolves with that link. On
   * other devices the app receives it like any other link.
   */
  signIn: (link: string) => links.openSignIn(reach(link)),
  makePhoneCall: (phone: string) => openApp(`${system.isIOS ? 'telprompt' : 'tel'}:${phone}`),
  openMap: (latitude: number, longitude: number, label: string) => {
    const place = `${latitude},${longitude}`;
    const name = encodeURIComponent(label);
    return openApp(system.isIOS ? `http://maps.apple.com/?ll=${place}&q=${name}` : `geo:0,0?q=${place}(${name})`);
  },
  openFacebook: (id: string) => openAppOrBrowser(`fb://profile/${id}`, `https://www.facebook.com/${id}`),
  openTwitter: (name: string) => openAppOrBrowser(`twitter://user?username=${name}`, `https://twitter.com/${name}`),
  openInstagram: (name: string) =>
    openAppOrBrowser(`instagram://user?username=${name}`, `https://www.instagram.com/${name}`),
  openPillowApp: () => openApp(appConstants.iOSDownloadLink.pillowApp),
  openAppAudio: () => openAppOrBrowser('appaudio://appaudio.com', 'https://appaudio.com'),
  openMyZone: () => openAppOrBrowser('myzone://open', 'https://myzone.org'),
};
