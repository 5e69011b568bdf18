import { crashLogger } from '@/core/errors/crashLogger';
import type { RestartPayload } from '@/core/recovery/types';
import { secrets } from '@/platform/secrets/secrets';

const KEY = '@crashRestart';

/**
 * The data that is carried over when the storage is deleted. While it exists, a recovery is in progress, and there is no other
 * copy.
 */
export const restartPayload = {
  save: (payload: RestartPayload) => secrets.set(KEY, JSON.stringify(payload)),
  clear: () => secrets.remove(KEY),

  /** Returns `null` if the payload is damaged, so that the app can still start. */
  async read(): Promise<RestartPayload | null> {
    try {
      return JSON.parse((await secrets.get(KEY)) || 'null');
    } catch (error) {
      crashLogger.log('Error parsing restart payload');
      crashLogger.recordError(error);
      return null;
    }
  },
};
