import isEqual from 'fast-deep-equal';
import type { HealthQueueData, HealthQueueItem, NewHealthItem } from '@/feature/progress/healthSync/types';
import { randomUUID } from '@/platform/files/names';

/* What the queue of health data does with its lists. */

export const generateUUID = () => randomUUID();

export const removeItemQueueByID = (queue: readonly HealthQueueItem[] = [], id: string) =>
  queue.filter((item) => item.id !== id);
export const removeIDFromProcess = (ids: readonly string[] = [], id: string) => ids.filter((one) => one !== id);

/** Which new items the queue takes: a workout that waits already isn't taken again. */
export const cleanupDuplicates = <Item extends NewHealthItem>(
  queue: readonly HealthQueueItem[] = [],
  newItems: readonly Item[],
) => {
  const waiting = new Set(queue.flatMap(({ data }) => (data.type === 'ACTIVITY' ? data.params.externalID : [])));
  return newItems.filter(
    ({ data, externalID }) => data && !(data.type === 'ACTIVITY' && externalID && waiting.has(externalID)),
  );
};

/** What an item tells of: of two with the same name the later one holds. */
export const nameOf = ({ type, params }: HealthQueueData) => {
  const { userID, type: kind, date, externalID } = params as Partial<Record<string, unknown>>;
  return JSON.stringify([type, userID, kind, date, externalID]);
};

/**
 * Leaves out what would only say the last waiting word again: a phone that is offline all day reads the same two weeks with
 * every look at the home.
 */
export const withoutRepeats = <Item extends NewHealthItem>(
  queue: readonly HealthQueueItem[],
  newItems: readonly Item[],
) => {
  const lastWords = new Map(queue.map(({ data }) => [nameOf(data), data]));
  const newest = new Map(newItems.map(({ data }) => [nameOf(data), data]));
  // A day may have several readings, which all come again.
  const known = new Set([...newest].flatMap(([name, data]) => (isEqual(lastWords.get(name), data) ? name : [])));
  return newItems.filter(({ data }) => {
    const name = nameOf(data);
    if (known.has(name) || isEqual(lastWords.get(name), data)) return false;
    lastWords.set(name, data);
    return true;
  });
};
