import isEqual from 'fast-deep-equal';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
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

type Reading = [text: string, time: string];

/**
 * What an item tells that people can correct or delete on the server: each reading as a text, the same in every time
 * zone, with its time. Of sleep a reading is a night.
 */
export const readingsOf = ({ measuredAt, data: { type, params } }: NewHealthItem): Reading[] => {
  if (type !== 'SLEEP') {
    // A workout's distance is told in the user's unit, which may be another one the next time.
    const reading = { ...params, date: measuredAt, distance: undefined, unitDistance: undefined };
    return measuredAt ? [[JSON.stringify(reading), measuredAt]] : [];
  }
  return toNights(params.data).map((data) => [JSON.stringify({ ...params, data }), data[0].startTime]);
};

/** Of weights, body fat and resting pulses the last one of each day, by its kind and day. Of all else each reading counts. */
const lastOfDays = (readings: readonly Reading[]) =>
  new Map(
    readings.flatMap(([text, time]) => {
      const { type } = JSON.parse(text);
      const holdsAlone = ['bodyWeight', 'bodyFat', 'restingHeartRate'].includes(type);
      return holdsAlone ? [[`${type} ${getAPIFormattedDate(dayjs.utc(time).local())}`, text] as const] : [];
    }),
  );

/**
 * Leaves out what the server has or is about to get: somebody may have corrected it there. A night goes whole, since a
 * part would take the place of all that it overlaps.
 */
export const withoutDelivered = (
  delivered: Readonly<Record<string, string>>,
  queue: readonly HealthQueueItem[],
  newItems: readonly NewHealthItem[],
) => {
  const reported = [...Object.entries(delivered), ...queue.flatMap(readingsOf)];
  const known = new Set(reported.map(([text]) => text));
  // What has come after it may be gone from the store: somebody else stood on the scales, or a pulse was reckoned anew.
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
