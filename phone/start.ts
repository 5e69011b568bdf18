import { phone } from './engine/world';
import { open } from './hands/activity';
import { watchBack } from './hands/back';
import { watchFocus } from './hands/keyboard';
import { scrollWithMouse } from './hands/mouse';
import { listenToFingers } from './hands/touch';
import { addressOf } from './modules/addresses';
import { comeBack, stateOfPage, tellSize, watchPage } from './modules/appState';
import { loadFiles } from './modules/disk';
import './modules/expo';
import { startNotifications } from './modules/notifications';
import './modules/reactNative';
import { loadLayout } from './screen/layout';
import './screen/manager';
import { readScreen, screen } from './screen/size';
import { loadFont, SYSTEM } from './screen/text';
import { layAll } from './screen/tree';

/* Switches the phone on: first what the app finds there, then the app, as its system starts it. */

/** One of the app's own fonts, of much the same width as the systems'. */
const SYSTEM_FONT = 'node_modules_expogooglefonts_mulish_400regular_mulish_400regular';

const load = (address: string) =>
  new Promise((resolve, reject) => {
    const script = document.createElement('script');
    Object.assign(script, { src: address, onload: resolve, onerror: reject });
    document.head.append(script);
  });

/** The page counts as loaded once the app runs, as the browser's own does: a frame that is being written keeps it waiting. */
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
  // Journeys have fingers. Who looks at the phone has it within a larger page.
  if (parent !== window) scrollWithMouse();
  listenToFingers();
  watchPage();
  watchFocus();
  watchBack();
  addEventListener('resize', () => {
    readScreen();
    tellSize();
    layAll();
  });
  // What the sandbox's page says of itself.
  phone.quillmoorSandbox = { ...window.quillmoorSandbox, os: OS };
  phone.location = { origin: location.origin, search: location.search };
  await load('/app.js');
  // Most modules are evaluated when they are first used.
  for (const name of ['quillmoorStore', 'quillmoorUsage'])
    Object.defineProperty(window, name, { get: () => phone[name] });
  open();
  if (stateOfPage() === 'active') comeBack();
  startNotifications();
  letPageGo();
};
start();
