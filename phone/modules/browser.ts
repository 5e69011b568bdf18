import { isIOS } from '../engine/world';
import { resolving } from './anything';
import { comeBack, tellState } from './appState';
import { takeLink } from './links';

/* The browser that lies over the app. */

/** Milliseconds between two looks whether a page is still open. */
const LOOK = 200;
const untilClosed = (page: Window | null) =>
  new Promise<void>((resolve) => {
    const timer = setInterval(() => {
      if (page && !page.closed) return;
      clearInterval(timer);
      resolve();
    }, LOOK);
  });

const ios = {
  openBrowserAsync: async (address: string) => {
    await untilClosed(open(address, '_blank'));
    return { type: 'cancel' };
  },
  /** The link that leads back closes the page, and the app learns of it here alone. */
  openAuthSessionAsync: async (address: string) => {
    const page = open(address, '_blank');
    const url = await takeLink(untilClosed(page));
    page?.close();
    return url ? { type: 'success', url } : { type: 'cancel' };
  },
};

const android = {
  getCustomTabsSupportingBrowsersAsync: resolving({ servicePackages: ['browser'], browserPackages: ['browser'] }),
  /** The app is in the background until the page is closed, or the user is seen to press the app again. */
  openBrowserAsync: async (address: string) => {
    const page = open(address, '_blank');
    tellState('background');
    const pressed = new Promise((resolve) => addEventListener('pointerdown', resolve, { capture: true, once: true }));
    Promise.race([pressed, untilClosed(page)]).then(comeBack);
    return { type: 'opened' };
  },
};

export const browser = isIOS ? ios : android;
