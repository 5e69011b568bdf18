import { storage } from '@/platform/storage/storage';
import type { BackgroundTask } from './types';

declare global {
  /**
   * Runs the background task in the sandbox, as a phone does from time to time. Resolves to false if the app hasn't started the
   * task.
   */
  var quillmoorWake: () => Promise<boolean>;
}

/**
 * The storage key. A phone remembers its background tasks even after the app has deleted its own data, so this value stays,
 * too.
 */
const PLACE = '@phoneTask';

/** Browsers never start a page in the background, so only the sandbox can run the task. */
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
