import { isIOS } from '../engine/world';
import { bars } from './bars';

/** The default sizes of the system's bars, in case the page doesn't report any. */
const usual = { ...(isIOS ? bars.ios : bars.android), left: 0, right: 0 };

export const screen = { width: innerWidth, height: innerHeight, scale: 3, fontScale: 1, insets: usual };

const readInsets = () => {
  const probe = document.createElement('div');
  probe.style.cssText =
    'position:fixed;visibility:hidden;padding:env(safe-area-inset-top) 0 env(safe-area-inset-bottom)';
  document.documentElement.append(probe);
  const { paddingTop, paddingBottom } = getComputedStyle(probe);
  probe.remove();
  return { ...usual, top: Number.parseFloat(paddingTop), bottom: Number.parseFloat(paddingBottom) };
};
export const readScreen = () => {
  const insets = readInsets();
  screen.insets = insets.top + insets.bottom ? insets : usual;
  screen.width = innerWidth;
  screen.height = innerHeight;
};
