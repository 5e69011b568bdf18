import isEqual from 'fast-deep-equal';
import type { HealthQueueData, HealthQueueItem, NewHealthItem, SleepPeriod } from '@/feature/progress/healthSync/types';
import { randomUUID } from '@/platform/files/names';
import { toNights } from '@/platform/health/nights';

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
 * What an item tells that people can correct or delete on the server: each reading as a text, the same in every time
 * zone, with its time. Of sleep a reading is a night.
 */
export const readingsOf = ({ measuredAt, data: { type, params } }: NewHealthItem): [text: string, time: string][] => {
  if (type !== 'SLEEP') return measuredAt ? [[JSON.stringify({ ...params, date: measuredAt }), measuredAt]] : [];
  return toNights(params.data).map((data) => [JSON.stringify({ ...params, data }), data[0].startTime]);
};

/**
 * Leaves out what the server has or is about to get: somebody may have corrected it there. A night goes whole, since a
 * part would take the place of all that it overlaps.
 */
export const withoutDelivered = (
  delivered: Readonly<Record<string, string>>,
  queue: readonly HealthQueueItem[],
  newItems: readonly NewHealthItem[],
) => {
  const known = new Set([...Object.keys(delivered), ...queue.flatMap(readingsOf).map(([text]) => text)]);
  const isKnown = (item: NewHealthItem) => readingsOf(item).some(([text]) => known.has(text));
  return newItems.flatMap((item): NewHealthItem[] => {
    if (item.data.type !== 'SLEEP') return isKnown(item) ? [] : [item];
    const { type, params } = item.data;
    const toItem = (data: SleepPeriod[]) => ({ ...item, data: { type, params: { ...params, data } } });
    const data = toNights(params.data).filter((night) => !isKnown(toItem(night)));
    return data.length ? [toItem(data.flat())] : [];
  });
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
