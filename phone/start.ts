import { phone } from './engine/world';
import { open } from './hands/activity';
import { watchBack } from './hands/back';
import { watchFocus } from './hands/keyboard';
import { scrollWithMouse } from './hands/mouse';
import { listenToFingers } from './hands/touch';
import { addressOf } from './modules/addresses';
import { comeBack, reportSize, stateOfPage, watchPage } from './modules/appState';
import { loadFiles } from './modules/disk';
import './modules/expo';
import { startNotifications } from './modules/notifications';
import './modules/reactNative';
import { loadLayout } from './screen/layout';
import './screen/manager';
import { readScreen, screen } from './screen/size';
import { loadFont, SYSTEM } from './screen/text';
import { updateLayouts } from './screen/tree';

/* Starts the simulated phone: first its native modules, then the app, as the real system does. */

/** One of the app's own fonts, whose letters are about as wide as those of the systems' fonts. */
const SYSTEM_FONT = 'node_modules_expogooglefonts_mulish_400regular_mulish_400regular';

const load = (address: string) =>
  new Promise((resolve, reject) => {
    const script = document.createElement('script');
    Object.assign(script, { src: address, onload: resolve, onerror: reject });
    document.head.append(script);
  });

/**
 * Delays the page's load event until the app runs, as in the app's browser build. A frame whose document is still open delays
 * it.
 */
const holdPage = () => {
  const frame = document.documentElement.appendChild(document.createElement('iframe'));
  frame.contentDocument!.open();
  return () => frame.remove();
};

const start = async () => {
  const letPageGo = holdPage();
  await Promise.all([
    loadFiles(),
    loadFont(SYSTEM, addressOf(SYSTEM_FONT)),
    loadLayout(screen.scale),
    new Promise((resolve) => document.addEventListener('DOMContentLoaded', resolve)),
  ]);
  readScreen();
  // End-to-end tests send real touch events. For users, the phone is in a frame of a larger page, and they need the mouse.
  if (parent !== window) scrollWithMouse();
  listenToFingers();
  watchPage();
  watchFocus();
  watchBack();
  addEventListener('resize', () => {
    readScreen();
    reportSize();
    updateLayouts();
  });
  // The options that the sandbox's server writes into its page.
  phone.quillmoorSandbox = { ...window.quillmoorSandbox, os: OS };
  phone.location = { origin: location.origin, search: location.search };
  await load('/app.js');
  // These are getters because most modules run only at their first use.
  for (const name of ['quillmoorStore', 'quillmoorUsage'])
    Object.defineProperty(window, name, { get: () => phone[name] });
  open();
  if (stateOfPage() === 'active') comeBack();
  startNotifications();
  letPageGo();
};
start();
