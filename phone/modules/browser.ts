import { emit } from '../engine/engine';
import { isIOS } from '../engine/world';
import { resolving } from './anything';
import { isInFront, tellState } from './appState';

/* The browser that lies over the app, and the links of the app's own by which pages lead back. */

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

/** Takes the next link, where somebody waits for it. Any other reaches the app by itself. */
let take: ((url: string) => void) | undefined;
const comeBack = () => {
  if (!isInFront()) tellState('active');
};
new BroadcastChannel('quillmoor-link').onmessage = ({ data: url }) => {
  if (take) return take(url);
  emit('url', { url });
  comeBack();
};

const ios = {
  openBrowserAsync: async (address: string) => {
    await untilClosed(open(address, '_blank'));
    return { type: 'cancel' };
  },
  /** The link that leads back closes the page, and the app learns of it here alone. */
  openAuthSessionAsync: async (address: string) => {
    const page = open(address, '_blank');
    const link = new Promise<string>((resolve) => {
      take = resolve;
    });
    const url = await Promise.race([link, untilClosed(page)]);
    take = undefined;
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
