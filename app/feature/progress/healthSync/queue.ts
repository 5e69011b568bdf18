import isEqual from 'fast-deep-equal';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { HealthQueueData, HealthQueueItem, NewHealthItem, SleepPeriod } from '@/feature/progress/healthSync/types';
import { randomUUID } from '@/platform/files/names';
import { toNights } from '@/platform/health/nights';

/* Functions for the queue of health data. */

export const generateUUID = () => randomUUID();

export const removeItemQueueByID = (queue: readonly HealthQueueItem[] = [], id: string) =>
  queue.filter((item) => item.id !== id);
export const removeIDFromProcess = (ids: readonly string[] = [], id: string) => ids.filter((one) => one !== id);

/** Removes new workouts that are already in the queue. */
export const cleanupDuplicates = <Item extends NewHealthItem>(
  queue: readonly HealthQueueItem[] = [],
  newItems: readonly Item[],
) => {
  const waiting = new Set(queue.flatMap(({ data }) => (data.type === 'ACTIVITY' ? data.params.externalID : [])));
  return newItems.filter(
    ({ data, externalID }) => data && !(data.type === 'ACTIVITY' && externalID && waiting.has(externalID)),
  );
};

/**
 * Returns a key for the data that an item sets on the server. Of two items with the same key, the later one replaces the
 * earlier one.
 */
export const nameOf = ({ type, params }: HealthQueueData) => {
  const { userID, type: kind, date, externalID } = params as Partial<Record<string, unknown>>;
  return JSON.stringify([type, userID, kind, date, externalID]);
};

type Reading = [text: string, time: string];

/**
 * Returns an item's readings, each as a text and its time. The text is the same in every time zone, so that readings that were
 * already sent can be recognised. For sleep, a reading is a whole night.
 */
export const readingsOf = ({ measuredAt, data: { type, params } }: NewHealthItem): Reading[] => {
  if (type !== 'SLEEP') {
    // Leave out the distance, because it is in the user's unit, which can change.
    const reading = { ...params, date: measuredAt, distance: undefined, unitDistance: undefined };
    return measuredAt ? [[JSON.stringify(reading), measuredAt]] : [];
  }
  return toNights(params.data).map((data) => [JSON.stringify({ ...params, data }), data[0].startTime]);
};

/**
 * Returns the last reading of each day for weight, body fat and resting heart rate, because only that one counts. Leaves out
 * other data, because each of its readings counts.
 */
const lastOfDays = (readings: readonly Reading[]) =>
  new Map(
    readings.flatMap(([text, time]) => {
      const { type } = JSON.parse(text);
      const holdsAlone = ['bodyWeight', 'bodyFat', 'restingHeartRate'].includes(type);
      return holdsAlone ? [[`${type} ${getAPIFormattedDate(dayjs.utc(time).local())}`, text] as const] : [];
    }),
  );

/**
 * Removes items that the server already has or is about to get, because sending them again would undo corrections on the
 * server. A night is always sent as a whole, because a part of it would replace all sleep that it overlaps.
 */
export const withoutDelivered = (
  delivered: Readonly<Record<string, string>>,
  queue: readonly HealthQueueItem[],
  newItems: readonly NewHealthItem[],
) => {
  const reported = [...Object.entries(delivered), ...queue.flatMap(readingsOf)];
  const known = new Set(reported.map(([text]) => text));
  // The server keeps the last reading that it gets for a day. If the last readings of a day were deleted or
  // recalculated, an earlier one is now the last. So send it again, although it was sent before.
  const lastReported = lastOfDays(reported);
  for (const [day, text] of lastOfDays(newItems.flatMap(readingsOf))) {
    if (lastReported.get(day) !== text) known.delete(text);
  }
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
 * Removes items that are equal to the last queued one with the same `nameOf`. Otherwise a phone that is offline would add the
 * data of the same two weeks at each visit to the home.
 */
export const withoutRepeats = <Item extends NewHealthItem>(
  queue: readonly HealthQueueItem[],
  newItems: readonly Item[],
) => {
  const lastWords = new Map(queue.map(({ data }) => [nameOf(data), data]));
  const newest = new Map(newItems.map(({ data }) => [nameOf(data), data]));
  // Each sync reads all readings of a day again. If the last of them is already the last one in the queue, the earlier
  // ones were queued, too. So skip them all.
  const known = new Set([...newest].flatMap(([name, data]) => (isEqual(lastWords.get(name), data) ? name : [])));
  return newItems.filter(({ data }) => {
    const name = nameOf(data);
    if (known.has(name) || isEqual(lastWords.get(name), data)) return false;
    lastWords.set(name, data);
    return true;
  });
};
