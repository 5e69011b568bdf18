import { isIOS } from '../engine/world';
import { resolving } from './anything';
import { changeState, comeBack } from './appState';
import { takeLink } from './links';

/* The browser that opens over the app. */

/** In milliseconds. How often to check whether an opened page has been closed. */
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
  /**
   * Opens a page for a sign-in. A link back to the app closes the page, and the app gets that link only as this function's
   * result.
   */
  openAuthSessionAsync: async (address: string) => {
    const page = open(address, '_blank');
    const url = await takeLink(untilClosed(page));
    page?.close();
    return url ? { type: 'success', url } : { type: 'cancel' };
  },
};

const android = {
  getCustomTabsSupportingBrowsersAsync: resolving({ servicePackages: ['browser'], browserPackages: ['browser'] }),
  /** Opens a page. The app is in the background until the page is closed or the user presses the app again. */
  openBrowserAsync: async (address: string) => {
    const page = open(address, '_blank');
    changeState('background');
    const pressed = new Promise((resolve) => addEventListener('pointerdown', resolve, { capture: true, once: true }));
    Promise.race([pressed, untilClosed(page)]).then(comeBack);
    return { type: 'opened' };
  },
};

export const browser = isIOS ? ios : android;
