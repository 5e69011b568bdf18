import { reloadAppAsync } from 'expo';
import { PixelRatio } from 'react-native';
import { appState } from '@/platform/appState/appState';
import { untilInFront } from '@/platform/appState/untilInFront';
import { keptRunning } from '@/platform/keptRunning/keptRunning';
import { gate } from '@/platform/storage/gate';
import { storage } from '@/platform/storage/storage';

/** Holds the size that the phone's texts had then. */
const MARK = '@restarted';

/** Android closes its database with the scripts. Whatever is being written then opens it again, and deletes all of it. */
const reload = async () => {
  const open = await gate.shut();
  try {
    await reloadAppAsync();
  } catch (error) {
    open();
    throw error;
  }
};

/** Starts the app's scripts anew, as if the app had just been opened. */
export const restart = async (): Promise<void> => {
  await keptRunning.stop();
  // A full phone is no reason to stay.
  await storage.set(MARK, `${PixelRatio.getFontScale()}`).catch(() => undefined);
  try {
    await reload();
  } catch (error) {
    await storage.remove(MARK).catch(() => undefined);
    if (appState.current === 'active') throw error;
    // Android refuses as long as the app works unseen, as for a push. What its user opens it with then is still to be followed.
    await untilInFront();
    await reload();
  }
};

const readMark = async () => {
  const mark = await storage.get(MARK);
  if (mark) await storage.remove(MARK);
  return mark;
};
let read: ReturnType<typeof readMark> | undefined;
const getMark = () => {
  read ??= readMark().catch(() => null);
  return read;
};

/** Has `restart` begun these scripts? The phone still names the link or notification that opened the app before. */
export const isRestarted = async () => (await getMark()) !== null;

/** Has `restart` begun these scripts for the size that the phone's texts have now? An iPhone can tell it late at each start. */
export const isRestartedForSize = async () => (await getMark()) === `${PixelRatio.getFontScale()}`;
