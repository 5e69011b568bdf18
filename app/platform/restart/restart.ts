import { reloadAppAsync } from 'expo';
import { keptRunning } from '@/platform/uploader/keptRunning';

/** Starts the app's scripts anew, as if the app had just been opened. */
export const restart = async (): Promise<void> => {
  await keptRunning.stop();
  await reloadAppAsync();
};
