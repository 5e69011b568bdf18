import { crashLogger } from '@/core/errors/crashLogger';
import type { Action } from '@/core/store/action';
import { readRecord } from '@/feature/notifications/pushes/payloads';
import { pressed } from '@/feature/notifications/pushes/pressed';

/** Returns the actions for a pressed notification, or for a link that works like one. */
export const processMessage = ({ data }: { data: Record<string, unknown> }): Action[] => {
  try {
    const record = readRecord(data);
    const { action = '', type = '' } = record;
    const row =
      pressed.find(({ types }) => types?.includes(type)) ?? pressed.find(({ actions }) => actions?.includes(action));
    return row ? [row.hears(record)] : [];
  } catch (error) {
    crashLogger.log('Failed to parse notification during processMessage');
    crashLogger.recordError(error);
    return [];
  }
};
