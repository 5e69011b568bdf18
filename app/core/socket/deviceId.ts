import { crashLogger } from '@/core/errors/crashLogger';
import { randomUUID } from '@/platform/files/names';
import { storage } from '@/platform/storage/storage';

const PLACE = '@deviceId';

const read = async () => {
  const known = await storage.get(PLACE).catch(() => null);
  if (known) return known;
  const id = randomUUID();
  await storage.set(PLACE, id).catch(crashLogger.recordError);
  return id;
};

let asked: Promise<string> | undefined;
/** The id of this installation of the app. It distinguishes the user's devices. */
export const getDeviceId = () => {
  asked ??= read();
  return asked;
};
