import { openApplication } from 'expo-intent-launcher';
import {
  getCustomTabsSupportingBrowsersAsync,
  openAuthSessionAsync,
  openBrowserAsync,
  WebBrowserPresentationStyle,
} from 'expo-web-browser';
import { Linking } from 'react-native';
import { build } from '@/platform/build/build';
import { isRestarted } from '@/platform/restart/restart';
import { system } from '@/platform/system/system';
import { toOwnLink } from './ownLink';

/** Android finds no app for a scheme in capital letters, such as "HTTPS:". */
const withPlainScheme = (link: string) => link.replace(/^[a-z][\w+.-]*:/i, (scheme) => scheme.toLowerCase());

/** Removes the spaces that people write in phone numbers, because iOS 16 can't open a link with a space. */
const withPlainNumber = (link: string) => (/^tel(prompt)?:/i.test(link) ? link.replace(/\s/g, '') : link);

const hasBrowserInApp = async () =>
  system.isIOS || (await getCustomTabsSupportingBrowsersAsync()).servicePackages.length > 0;

/* Functions for links that lead out of the app. Phones can say in advance whether they can open a link only if the build
   declares its scheme. So these just try, and reject if no app opens the link. */

/** True if links can open other apps, and the store with a newer version of this app. */
export const opensApps = true;

/** Opens a link in the app that handles it. */
export const open = async (link: string): Promise<void> => {
  await Linking.openURL(withPlainNumber(withPlainScheme(link)));
};

/** Opens another Android app by its package name. */
export const openPackage = async (name: string): Promise<void> => openApplication(name);

/** Opens a web page in a browser over the app, or in the phone's separate browser if that isn't possible. */
export const openPage = async (link: string): Promise<void> => {
  if (!(await hasBrowserInApp())) return open(link);
  await openBrowserAsync(withPlainScheme(link), { presentationStyle: WebBrowserPresentationStyle.OVER_FULL_SCREEN });
};

/**
 * Opens a page where the user signs in to another service, which may not allow an app to show its pages. Resolves when the user
 * is back. On an iPhone it resolves with the app's own link that led them back. On other devices, that link comes through
 * `receive`.
 */
export const openSignIn = async (link: string): Promise<string | undefined> => {
  if (!(await hasBrowserInApp())) {
    await open(link);
    return undefined;
  }
  const end = await openAuthSessionAsync(link, `${build.scheme}://`, { preferEphemeralSession: true });
  return system.isIOS && end.type === 'success' ? toOwnLink(end.url) : undefined;
};

/** Calls `listener` with the link that started the app, and then with each link that arrives while it runs. */
export const receive = (listener: (link: string) => void) => {
  let hasHeard = false;
  const hear = (link: string) => {
    hasHeard = true;
    listener(toOwnLink(link) ?? link);
  };
  Linking.addEventListener('url', ({ url }) => hear(url));
  Promise.all([Linking.getInitialURL(), isRestarted()]).then(([link, isOld]) => {
    // If the JavaScript started before there was a screen, the first link also arrives as an event. So don't report it
    // twice.
    if (link && !isOld && !hasHeard) hear(link);
  });
};
