/*
 * Checks how the reader turns the health store's records and sums into items for the queue, and
 * which records it skips because an earlier sync has read them. The store is replaced by two mock
 * functions, and each test that reads sets their answers itself before it calls the reader. The
 * clock stands still at 15:00 on 20 May 2026, which decides the range of a sync and where the
 * current day ends.
 */
import { CardioTypes } from '@/common/workouts/cardioActivities';
import { getCardioType } from '@/feature/progress/healthSync/epics/healthConnect/activities';
import type { Reading } from '@/feature/progress/healthSync/epics/healthConnect/reader';
import * as reader from '@/feature/progress/healthSync/epics/healthConnect/reader';
import type { BodyStatusEntry } from '@/feature/progress/healthSync/types';
import { healthConnect } from '@/platform/health/healthConnect';

jest.mock('@/platform/health/healthConnect', () => ({ healthConnect: { read: jest.fn(), sum: jest.fn() } }));
const read = jest.mocked(healthConnect.read);
const sum = jest.mocked(healthConnect.sum);

/**
 * Takes local times, because the reader cuts days at local midnight. Month 4 is May, as `Date`
 * counts months from zero.
 */
const at = (day: number, hour: number, minute = 0, second = 0) =>
  new Date(2026, 4, day, hour, minute, second).toISOString();
/**
 * Covers two days, the 19th and the current day, so a reader of daily sums makes up to two items
 * from it.
 */
const window = { startDate: at(19, 0), endDate: at(20, 23, 59) };

beforeEach(() => void jest.useFakeTimers({ now: new Date(2026, 4, 20, 15) }));
afterEach(() => void jest.useRealTimers());

// The range is at least 7 and at most 14 days. Ten days after the last sync it is 10 + 1 = 11
// days, so reading starts on the 9th. A range that is passed in replaces the time since the last
// sync, which is why the lost token leads to the 6th although the last sync was an hour ago.
test.each([
  ['the first time', undefined, undefined, 13],
  ['an hour later', undefined, at(20, 14), 13],
  ['after ten days', undefined, at(10, 18), 9],
  ['after a long holiday', undefined, '2026-01-01T12:00:00Z', 6],
  ['after a lost token', reader.SYNC_RANGE.TWO_WEEKS, at(20, 14), 6],
])('%s the sync reads whole days', (_, range, last, day) => {
  expect(reader.getSyncDates(range, last).startDate).toBe(at(day, 0));
});

test('a night is one period although its stages overlap, and times awake are left out', async () => {
  const stage = (name: string, startTime: string, endTime: string) => ({ stage: name, startTime, endTime });
  const light = stage('LIGHT', at(19, 1), at(19, 4));
  const rem = stage('REM', at(19, 3, 30), at(19, 6));
  // The stages are out of order on purpose. LIGHT and REM overlap from 3:30 to 4:00 and must
  // become one period from 1:00 to 6:00, while the hour awake keeps DEEP separate.
  const stages = [rem, light, stage('AWAKE', at(19, 6), at(19, 7)), stage('DEEP', at(19, 7), at(19, 8))];
  // Without stages, the whole session counts as sleep.
  const simple = { stages: [], startTime: at(20, 1), endTime: at(20, 6) };
  read.mockResolvedValue([{ stages, startTime: at(19, 1), endTime: at(19, 8) }, simple] as any);
  const { items } = await reader.readSleepSessions({ ...window, startDate: at(18, 0) }, 7);
  const periods = items.flatMap(({ data }) => (data.type === 'SLEEP' ? data.params.data : []));
  const utc = (text: string) => text.replace('T', ' ').slice(0, 19);
  expect(periods.map(({ startTime, endTime }) => [startTime, endTime])).toEqual([
    [utc(at(19, 1)), utc(at(19, 6))],
    [utc(at(19, 7)), utc(at(19, 8))],
    [utc(at(20, 1)), utc(at(20, 6))],
  ]);
  // Without any sleep there must be no item at all, rather than one with an empty list.
  read.mockResolvedValue([]);
  expect(await reader.readSleepSessions(window, 7)).toEqual({ items: [] });
});

test('a day’s calories consist of active and resting energy, and today’s exclude the coming hours', async () => {
  // Like a real phone's, this store returns an estimate for hours without data, also for hours in the future.
  sum.mockImplementation(async (type, { startDate, endDate }) => {
    // A full day ends a millisecond before midnight, so the hours are rounded to get 24.
    const hours = Math.round((Date.parse(endDate) - Date.parse(startDate)) / 3_600_000);
    return type === 'TotalCaloriesBurned' ? 100.4 * hours : 20.1 * hours;
  });
  const { items } = await reader.readCaloriesBurned(window, 7);
  // The 19th has 24 hours: 2409.6 in total and 482.4 active are rounded to 2410 and 482, which
  // leaves 1928 at rest. Today has 15 hours so far: 1506 minus 302 leaves 1204. Reading until
  // midnight would count 24 hours here too.
  expect(items.map(({ data }) => data.params)).toMatchObject([
    { date: '2026-05-19', data: { activeEnergy: 482, restingEnergy: 1928 } },
    { date: '2026-05-20', data: { activeEnergy: 302, restingEnergy: 1204 } },
  ]);
});

test('a new phone sends no calories for earlier days', async () => {
  // ISO texts in UTC sort by time, so comparing them as strings is enough.
  sum.mockImplementation(async (_type, { startDate }) => (startDate < at(20, 0) ? undefined : 900));
  const { items } = await reader.readCaloriesBurned(window, 7);
  expect(items.map(({ data }) => data.params)).toMatchObject([{ date: '2026-05-20' }]);
});

test('a corrected weight is read again', async () => {
  const weight = { id: 'weight', startTime: at(19, 7), endTime: at(19, 7), kilograms: 71.4 };
  const readWeights = async (known: Reading['ids']) => {
    const { items, ids } = await reader.readBodyWeight(window, 7, known ?? {});
    return { ids, weights: items.map(({ data }) => (data.params as BodyStatusEntry).data) };
  };
  read.mockResolvedValue([weight] as any);
  const { ids } = await readWeights({});
  // The ids of the first reading hold the record's content as JSON. The same record is skipped as
  // long as that text is equal, and the changed weight makes it differ.
  expect((await readWeights(ids)).weights).toEqual([]);
  read.mockResolvedValue([{ ...weight, kilograms: 68 }] as any);
  expect((await readWeights(ids)).weights).toEqual([{ bodyWeight: 68 }]);
});

test('a record is read only once, and a workout is kept if its other values can’t be read', async () => {
  const session = { id: 'new', startTime: at(19, 6), endTime: at(19, 6, 10, 30), exerciseType: 'ROWING_MACHINE' };
  read.mockImplementation(async (type) => {
    if (type === 'HeartRate') throw new Error('Not allowed');
    return [{ ...session, id: 'known' }, session] as any;
  });
  sum.mockRejectedValue(new Error('Not allowed'));
  // This known record has no stored content to compare with, so it is skipped by its id alone.
  const { items, ids } = await reader.readExerciseSessions(window, 7, { known: { date: at(19, 6) } });
  // 10 minutes and 30 seconds are 630 seconds. The values that couldn't be read become 0.
  expect(items.map(({ data }) => data.params)).toMatchObject([
    { externalID: 'new', exerciseID: CardioTypes.rowing, time: 630, calories: 0, distance: 0, avgHeartRate: 0 },
  ]);
  // The ids cover just the records of this reading, not those that were known before.
  expect(Object.keys(ids ?? {})).toEqual(['new']);
});

test('the health store’s activities are converted to the app’s types', () => {
  // The first two are found by their converted names, the third needs the table, and the last has
  // no counterpart and becomes `general`.
  const types = ['STRENGTH_TRAINING', 'WALKING', 'FOOTBALL_AMERICAN', 'WHEELCHAIR'];
  const { americanFootball, general, strengthTraining, walking } = CardioTypes;
  expect(types.map(getCardioType)).toEqual([strengthTraining, walking, americanFootball, general]);
});
