import { crashLogger } from '@/core/errors/crashLogger';
import { storage } from '@/platform/storage/storage';

const note = (line: string, error: unknown) => {
  crashLogger.log(line);
  crashLogger.recordError(error);
};

/* Storage for data that the app can do without. Storage errors are logged and never thrown. */

export const safeSetItem = (key: string, value: string) =>
  storage.set(key, value).catch((error) => note(`Storage fail to set value for key: ${key}`, error));

export const safeGetItem = (key: string) =>
  storage.get(key).catch((error) => {
    note(`Storage fail to get value for key: ${key}`, error);
    return null;
  });

export const safeRemoveItem = (key: string) =>
  storage.remove(key).catch((error) => note(`Storage fail to renive key: ${key}`, error));
