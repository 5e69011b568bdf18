import { isIOS } from '../engine/world';
import { EventEmitter } from './anything';

/* The phone's screen: its brightness, whether it stays on, and screenshots. */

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
/** Keeps the computer's screen on while the app keeps the phone's screen on. */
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
/** On iPhones, the app's own native module does this. */
export const hiddenWindow = { hide: () => hide(true), show: () => hide(false) };

const emitter = new EventEmitter();
export const screenCapture = {
  addListener: emitter.addListener.bind(emitter),
  preventScreenCapture: () => hide(true),
  allowScreenCapture: () => hide(false),
};

/** Takes a screenshot, as the phone's keys do. For end-to-end tests, which also use this name in the app's browser build. */
window.quillmoorTakeScreenshot = () => {
  // Android refuses a screenshot of a hidden app, and reports only successful ones.
  if (isIOS || !isHidden) emitter.emit('onScreenshot');
  return !isHidden;
};
