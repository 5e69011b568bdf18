import { reloadAppAsync } from 'expo';
import { PixelRatio } from 'react-native';
import { appState } from '@/platform/appState/appState';
import { untilInFront } from '@/platform/appState/untilInFront';
import { keptRunning } from '@/platform/keptRunning/keptRunning';
import { gate } from '@/platform/storage/gate';
import { storage } from '@/platform/storage/storage';

/** The storage key for the phone's text size at the time of the restart. */
const MARK = '@restarted';

/**
 * Reloads the JavaScript after all writes to the storage have finished. Android closes the database with the JavaScript. A
 * running write would open it again and delete all its data.
 */
const reload = async () => {
  const open = await gate.shut();
  try {
    await reloadAppAsync();
  } catch (error) {
    open();
    throw error;
  }
};

/** Restarts the app's JavaScript, as if the app had just been opened. */
export const restart = async (): Promise<void> => {
  await keptRunning.stop();
  // Restart also if the storage is full.
  await storage.set(MARK, `${PixelRatio.getFontScale()}`).catch(() => undefined);
  try {
    await reload();
  } catch (error) {
    await storage.remove(MARK).catch(() => undefined);
    if (appState.current === 'active') throw error;
    // Android refuses a restart while the app runs in the background, for example for a push notification. So wait until the
    // user opens the app, maybe with a link. The mark of a restart is already removed, because it would make the app ignore
    // that link.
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

/**
 * True if `restart` has started this JavaScript. The phone then still returns the link or notification that opened the
 * app before the restart. Ignore it.
 */
export const isRestarted = async () => (await getMark()) !== null;

/**
 * True if `restart` has started this JavaScript and the phone's text size is still the same. An iPhone may report the size late
 * at each start.
 */
export const isRestartedForSize = async () => (await getMark()) === `${PixelRatio.getFontScale()}`;
