/*
 * Checks the rules of the health sync and its graphs: what is queued, remembered and sent again,
 * which days a sync or graph covers, and how a day's value is worked out. The reducers run without
 * a store, from `undefined`, which gives their initial state. The clock stands at 3 PM local time
 * on 20 May 2026, and many expected dates are counted from there.
 */
import {
  cleanupOldSyncedRecords,
  healthDataItemAdded,
  restoreHealthData,
  setSyncedRecords,
} from '@/feature/progress/healthSync/actions';
import { composeWorkoutQueueItem } from '@/feature/progress/healthSync/epics/healthKit/items';
import { toGraphEntries, toSleepBar } from '@/feature/progress/healthSync/graphEntries';
import { getNextStartEndDate, getPastStartEndDate, getStartEndTitle } from '@/feature/progress/healthSync/graphWindows';
import { getLocalHealthKitPermission } from '@/feature/progress/healthSync/localPermissions';
import { cleanupDuplicates, withoutDelivered } from '@/feature/progress/healthSync/queue';
import { healthConnectReducer } from '@/feature/progress/healthSync/reducer/healthConnect';
import { healthDataReducer } from '@/feature/progress/healthSync/reducer/healthData';
import { takeLastDataByDate } from '@/feature/progress/healthSync/sums';
import { getStartAndEndDate, getStartAndEndDateForWorkouts } from '@/feature/progress/healthSync/syncWindows';

// Months count from 0, so 4 is May. `setTimeout` and `nextTick` stay real, so that code waiting
// for them can go on.
beforeEach(() => void jest.useFakeTimers({ now: new Date(2026, 4, 20, 15), doNotFake: ['setTimeout', 'nextTick'] }));
afterEach(() => void jest.useRealTimers());

test('only a workout that is already queued is refused', () => {
  const workout = (externalID: string) => ({ externalID, data: { type: 'ACTIVITY', params: { externalID } } }) as any;
  // Has the same ID as a queued workout, to show that the ID counts only for the type ACTIVITY.
  const steps = { externalID: 'a', data: { type: 'GENERAL', params: {} } } as any;
  const queue = [
    { ...workout('a'), id: '1' },
    { ...workout(''), id: '2' },
  ];
  // Two of the five are dropped: `a`, which is waiting in the queue, and the object without
  // `data`.
  const added = cleanupDuplicates(queue, [workout('a'), workout('b'), workout(''), steps, {} as any]);
  expect(added).toEqual([workout('b'), workout(''), steps]);
});

test('after a crash no item is marked as being sent', () => {
  const queue = [{ id: 'a' }] as any;
  // The stored state contains a running ID on purpose. The reducer has to empty the list and not
  // merge it.
  const state = healthDataReducer(undefined, restoreHealthData({ queue, processingIDs: ['a'] }));
  expect(state).toMatchObject({ queue, processingIDs: [] });
});

test('an entry for a record is removed after more than 30 days', () => {
  // In UTC, `old` is 31 days and 3 hours old. `kept` is 29 days and 16 hours old, which counts as
  // 29.
  const days = { old: '2026-04-19T12:00:00Z', kept: '2026-04-20T23:00:00Z' };
  const records = Object.fromEntries(Object.entries(days).map(([id, date]) => [id, { date }]));
  const state = [setSyncedRecords(records), cleanupOldSyncedRecords()].reduce(healthConnectReducer, undefined);
  expect(Object.keys(state?.syncedRecords ?? {})).toEqual(['kept']);
});

test('sent readings are remembered for a month', () => {
  // The time is part of a reading's text, so these readings count as different although the rest
  // is equal.
  const weighed = (measuredAt: string) =>
    healthDataItemAdded({ id: '1', measuredAt, data: { type: 'BODY_STATS', params: { userID: 7 } } as any });
  // The reading of 05-20 moves the limit to 04-20, so 04-19 is forgotten and 04-22 stays. The one
  // of 05-10 arrives last, but being older, it removes nothing.
  const readings = ['2026-04-19', '2026-04-22', '2026-05-20', '2026-05-10'].map((day) => `${day} 07:00:00`);
  const state = readings.map(weighed).reduce(healthDataReducer, undefined);
  expect(Object.values(state?.delivered ?? {})).toEqual(readings.slice(1));
});

test('a sent workout isn’t sent again in another unit, but with new values', () => {
  const workout = {
    uuid: 'run',
    activityType: 37,
    startDate: '2026-05-20T10:00:00Z',
    endDate: '2026-05-20T10:30:00Z',
    duration: 1800,
    distance: 5000,
    sourceIdentifier: 'com.example.watch',
  };
  const sent = healthDataItemAdded({ id: '1', ...composeWorkoutQueueItem(workout, 7, 'km') });
  const { delivered } = healthDataReducer(undefined, sent);
  // Reads the workout again after the user has changed from km to miles.
  const readAgain = (averageHeartRate?: number) =>
    withoutDelivered(delivered, [], [composeWorkoutQueueItem({ ...workout, averageHeartRate }, 7, 'miles')]);
  // The distance and its unit aren't part of the compared text, so the first one is known. The
  // heart rate of 140 changes the text, so the second one is sent.
  expect([readAgain(), readAgain(140)]).toMatchObject([[], [{ data: { params: { unitDistance: 'miles' } } }]]);
});

test('a sync reads whole local days, at most 14', () => {
  // The windows are texts in UTC. Adding `T` and `Z` makes `Date` read them so, and its getters
  // give local values. An hour of 0 therefore proves that a window starts at local midnight.
  const local = ({ startDate }: { startDate: string }) => {
    const start = new Date(`${startDate.replace(' ', 'T')}Z`);
    return [start.getMonth() + 1, start.getDate(), start.getHours()];
  };
  // 6 May is 14 days before the fixed date.
  expect(local(getStartAndEndDate())).toEqual([5, 6, 0]);
  // Without an earlier sync, the window starts yesterday. Otherwise it starts the day before the
  // last sync, here 16 May for 17 May, but not earlier than 6 May.
  expect(local(getStartAndEndDateForWorkouts())).toEqual([5, 19, 0]);
  expect(local(getStartAndEndDateForWorkouts('2026-05-17 18:00:00'))).toEqual([5, 16, 0]);
  expect(local(getStartAndEndDateForWorkouts('2026-01-01 18:00:00'))).toEqual([5, 6, 0]);
  // The phone's clock was set back.
  expect(local(getStartAndEndDateForWorkouts('2026-06-20 18:00:00'))).toEqual([5, 19, 0]);
});

// The calls build on each other, so their order matters. The second one connects user 7, the third
// finds that remembered, and the fourth shows that it doesn't hold for user 8.
test('the health store belongs to the user who has connected it', async () => {
  expect(await getLocalHealthKitPermission(7, false)).toBe(false);
  expect(await getLocalHealthKitPermission(7, true)).toBe(true);
  expect(await getLocalHealthKitPermission(7, false)).toBe(true);
  expect(await getLocalHealthKitPermission(8, false)).toBe(false);
});

test('the ranges of a graph move by whole months, and neighbouring weeks share a day', () => {
  // The range ends on the day before the given start and covers three whole months.
  expect(getPastStartEndDate('2026-03-01', 3)).toEqual({ startDate: '2025-12-01', endDate: '2026-02-28' });
  // The end follows the length of the new month: 28 February, not 31.
  expect(getNextStartEndDate('2026-01-31', 1)).toEqual({ startDate: '2026-02-01', endDate: '2026-02-28' });
  // A duration of 0.25 stands for a week. It ends on the given day itself, so 13 May is in both
  // weeks.
  expect(getPastStartEndDate('2026-05-13', 0.25)).toEqual({ startDate: '2026-05-06', endDate: '2026-05-13' });
  expect(getStartEndTitle('2025-12-01', '2026-02-28')).toBe('Dec 2025 - Feb 2026');
  expect(getStartEndTitle('2026-03-01', '2026-05-31')).toBe('Mar - May 2026');
  expect(getStartEndTitle('2026-03-01', '2026-03-31')).toBe('Mar 2026');
});

test('the value of a day depends on the type of data', () => {
  // The days are out of order, and one lies after the range. The result is sorted and leaves that
  // one out. A null counts as 0, so 1 May gives 1400 and 2 May gives 300 + 1500 = 1800.
  const days = {
    '2026-05-02': { data: { activeEnergy: 300, restingEnergy: 1500 } },
    '2026-05-01': { data: { activeEnergy: null, restingEnergy: 1400 } },
    '2026-06-01': { data: { restingEnergy: 1 } },
  };
  expect(toGraphEntries('calorieOut', days, '2026-05-01', '2026-05-31')).toMatchObject([
    { date: '2026-05-01', value: 1400, activeEnergy: 0 },
    { date: '2026-05-02', value: 1800, activeEnergy: 300 },
  ]);
  // Both readings are of the same day. The later one in the list wins, with its own id.
  const readings = [60, 64].map((restingHeartRate, id) => ({ id, date: '2026-05-01', data: { restingHeartRate } }));
  expect(takeLastDataByDate(readings)).toEqual([{ date: '2026-05-01', id: 1, value: 64 }]);
});

test('the parts of a sleep bar go back from 6 PM, with the times awake', () => {
  const part = (startTime: string, endTime: string) => ({ startTime, endTime, value: 0 });
  const night = [
    part('2026-05-19 23:00:00', '2026-05-20 03:00:00'),
    part('2026-05-20 04:00:00', '2026-05-20 07:00:00'),
  ];
  const hours = (bar: number[]) => bar.map((seconds) => seconds / 3600);
  // Back from 6 PM on 20 May: 11 hours until 7 AM, 3 asleep until 4 AM, 1 awake until 3 AM, and 4
  // asleep until 11 PM.
  expect(hours(toSleepBar('2026-05-20', night))).toEqual([11, 3, 1, 4]);
  // A second device has recorded a part of the same sleep.
  const watch = part('2026-05-20 02:00:00', '2026-05-20 05:00:00');
  // Hours that both devices recorded count once. The watch adds only 2 to 4 AM, and the first part
  // is cut to 11 PM to 2 AM. The zeros are the times awake between parts that touch.
  expect(hours(toSleepBar('2026-05-20', [...night, watch]))).toEqual([11, 3, 0, 2, 0, 3]);
  expect(toSleepBar('2026-05-20')).toEqual([0, 0]);
});
