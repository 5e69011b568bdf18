import { storage } from '@/platform/storage/storage';
import type { BackgroundTask } from './types';

declare global {
  /** Does in the sandbox what a phone does now and then. Tells whether the app has asked for it. */
  var quillmoorWake: () => Promise<boolean>;
}

/** Outlives the app's own data, as a phone's list of tasks does. */
const PLACE = '@phoneTask';

/** Nobody wakes a page. */
export const backgroundTask: BackgroundTask = {
  define(work) {
    if (!process.env.EXPO_PUBLIC_SANDBOX) return;
    globalThis.quillmoorWake = async () => {
      const isWanted = (await storage.get(PLACE)) !== null;
      if (isWanted) await work();
      return isWanted;
    };
  },
  start: () => storage.set(PLACE, 'true'),
  stop: () => storage.remove(PLACE),
};
