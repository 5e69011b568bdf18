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

/** Android finds no app for "HTTPS:". */
const withPlainScheme = (link: string) => link.replace(/^[a-z][\w+.-]*:/i, (scheme) => scheme.toLowerCase());

/** People write phone numbers with spaces, and iOS 16 opens no address that holds one. */
const withPlainNumber = (link: string) => (/^tel(prompt)?:/i.test(link) ? link.replace(/\s/g, '') : link);

const hasBrowserInApp = async () =>
  system.isIOS || (await getCustomTabsSupportingBrowsersAsync()).servicePackages.length > 0;

/*
 * What is outside the app. Phones tell whether they can open a link only for schemes that the build has named, so it is
 * simply tried: a promise that fails says that nothing opens it.
 */

/** Other apps have links of their own schemes, and a store brings a newer version of this one. */
export const opensApps = true;

/** Opens a link in the app that it belongs to. */
export const open = async (link: string): Promise<void> => {
  await Linking.openURL(withPlainNumber(withPlainScheme(link)));
};

/** Opens another app by the name of its package, as Android does. */
export const openPackage = async (name: string): Promise<void> => openApplication(name);

/** Opens a web page in a browser that lies over the app, or outside when the phone has none. */
export const openPage = async (link: string): Promise<void> => {
  if (!(await hasBrowserInApp())) return open(link);
  await openBrowserAsync(withPlainScheme(link), { presentationStyle: WebBrowserPresentationStyle.OVER_FULL_SCREEN });
};

/**
 * Opens a page on which the user signs in to something else, which may refuse to be shown by an app itself. Resolves when they
 * are back. An iPhone tells only here which of the app's links led them back; elsewhere that comes as any other.
 */
export const openSignIn = async (link: string): Promise<string | undefined> => {
  if (!(await hasBrowserInApp())) {
    await open(link);
    return undefined;
  }
  const end = await openAuthSessionAsync(link, `${build.scheme}://`, { preferEphemeralSession: true });
  return system.isIOS && end.type === 'success' ? toOwnLink(end.url) : undefined;
};

/** Hands over the link that started the app, and then each one that comes while it runs. */
export const receive = (listener: (link: string) => void) => {
  let hasHeard = false;
  const hear = (link: string) => {
    hasHeard = true;
    listener(toOwnLink(link) ?? link);
  };
  Linking.addEventListener('url', ({ url }) => hear(url));
  Promise.all([Linking.getInitialURL(), isRestarted()]).then(([link, isOld]) => {
    // Scripts that ran before there was a screen are told of its link in both ways.
    if (link && !isOld && !hasHeard) hear(link);
  });
};
