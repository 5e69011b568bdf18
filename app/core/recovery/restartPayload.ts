import { crashLogger } from '@/core/errors/crashLogger';
import type { RestartPayload } from '@/core/recovery/types';
import { secrets } from '@/platform/secrets/secrets';

const KEY = '@crashRestart';

/** As long as there is a payload, a recovery is under way, and the payload is the only copy of what it holds. */
export const restartPayload = {
  save: (payload: RestartPayload) => secrets.set(KEY, JSON.stringify(payload)),
  clear: () => secrets.remove(KEY),

  /** One that can't be read counts as none: it must not keep the app from starting. */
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
