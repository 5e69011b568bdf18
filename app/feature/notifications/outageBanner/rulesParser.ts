import type { Rules } from '@/feature/notifications/outageBanner/types';

type Result = { success: true; data: Rules } | { success: false };

/** Parses the rules from the remote configuration. They must be a JSON object. */
export const rulesParser = {
  safeParse: (text = ''): Result => {
    try {
      const data = JSON.parse(text);
      const isRecord = typeof data === 'object' && data !== null && !Array.isArray(data);
      return isRecord ? { success: true, data } : { success: false };
    } catch {
      return { success: false };
    }
  },
};
