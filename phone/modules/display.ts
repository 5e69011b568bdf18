import { isIOS } from '../engine/world';
import { EventEmitter } from './anything';

/* The phone's screen: how bright it is, and whether a picture can be taken of it. */

const BRIGHTNESS = 0.5;
const setBrightness = async (level: number) => {
  window.quillmoorBrightness = level;
};
export const brightness = {
  getBrightnessAsync: async () => window.quillmoorBrightness ?? BRIGHTNESS,
  setBrightnessAsync: setBrightness,
  restoreSystemBrightnessAsync: () => setBrightness(BRIGHTNESS),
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
