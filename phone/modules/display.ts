import { isIOS } from '../engine/world';
import { EventEmitter } from './anything';

/* The phone's screen: how bright it is, whether it goes dark by itself, and whether a picture can be taken of it. */

const BRIGHTNESS = 0.5;
const setBrightness = async (level: number) => {
  window.quillmoorBrightness = level;
};
export const brightness = {
  getBrightnessAsync: async () => window.quillmoorBrightness ?? BRIGHTNESS,
  setBrightnessAsync: setBrightness,
  restoreSystemBrightnessAsync: () => setBrightness(BRIGHTNESS),
};

const awake = new Map<string, Promise<WakeLockSentinel | undefined>>();
/** As long as the app keeps it on, the page's own stays on. */
export const keepAwake = {
  activate: async (tag: string) => {
    if (!awake.has(tag))
      awake.set(
        tag,
        navigator.wakeLock.request('screen').catch(() => undefined),
      );
  },
  deactivate: async (tag: string) => {
    const kept = awake.get(tag);
    awake.delete(tag);
    (await kept)?.release();
  },
};

let isHidden = false;
const hide = async (isWanted: boolean) => {
  isHidden = isWanted;
};
/** An iPhone's is the app's own. */
export const hiddenWindow = { hide: () => hide(true), show: () => hide(false) };

const emitter = new EventEmitter();
export const screenCapture = {
  addListener: emitter.addListener.bind(emitter),
  preventScreenCapture: () => hide(true),
  allowScreenCapture: () => hide(false),
};

/** For the journeys, under the name that it has in the browser's build: presses the phone's own keys. */
window.quillmoorTakeScreenshot = () => {
  // Android refuses, and tells the app only of those that it takes.
  if (isIOS || !isHidden) emitter.emit('onScreenshot');
  return !isHidden;
};
