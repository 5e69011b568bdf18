import { reloadAppAsync } from 'expo';
import { storage } from '@/platform/storage/storage';
import { keptRunning } from '@/platform/uploader/keptRunning';

const MARK = '@restarted';

/** Starts the app's scripts anew, as if the app had just been opened. */
export const restart = async (): Promise<void> => {
  await keptRunning.stop();
  // A full phone is no reason to stay.
  await storage.set(MARK, 'true').catch(() => undefined);
  await reloadAppAsync();
};

const readMark = async () => {
  const mark = await storage.get(MARK);
  if (mark) await storage.remove(MARK);
  return mark !== null;
};
let read: Promise<boolean> | undefined;

/** Has `restart` begun these scripts? The phone still names the link or notification that opened the app before. */
export const isRestarted = () => {
  read ??= readMark().catch(() => false);
  return read;
};
