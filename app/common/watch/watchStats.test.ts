/*
 * Follows the watch's measurements from memory to storage and back, and on to the values that a
 * workout or cardio entry keeps. It also checks the watch's buttons and the numbers of activities.
 * `AppleWatchModule` keeps its state between tests, so each test ends by clearing it and waiting
 * for the storage.
 */
import { cardioWithWatchStats } from '@/common/watch/cardioWithWatchStats';
import { handleAppleWatchControlEvents, isControlEvent } from '@/common/watch/controlEvents';
import { getHKWorkoutActivityType, HKWorkoutActivityTypes } from '@/common/watch/healthActivityTypes';
import { AppleWatchModule } from '@/common/watch/watchStats';
import { CardioTypes } from '@/common/workouts/cardioActivities';
import { crashLogger } from '@/core/errors/crashLogger';
import { storage } from '@/platform/storage/storage';
import { WatchMessageType } from '@/platform/watch/types';

const KEY = '@QMpersisted:appleWatchStats';
/**
 * Lets the pending promise callbacks run, so that the module's queue of storage changes can finish
 * before a test reads the storage.
 */
const settled = () => new Promise(setImmediate);
const stored = async () => {
  await settled();
  return JSON.parse((await storage.get(KEY)) ?? 'null');
};

// `setImmediate` stays real because `settled` waits for it. With a fake one, `stored` would never
// resolve.
beforeEach(() => jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick'], now: Date.now() + 60_000 }));
afterEach(async () => {
  AppleWatchModule.clearStats();
  await settled();
  jest.useRealTimers();
});

test('writes the measurements every few seconds, and restores them after a restart', async () => {
  AppleWatchModule.setWatchStats(5, { bpm: 100 });
  jest.advanceTimersByTime(1000);
  AppleWatchModule.setWatchStats(6, { bpm: 110 });
  // The first write happens at once. The one for id 6 comes 1000 ms later, within the pause of
  // 5000 ms, so it stays in memory until the next write stores the whole object.
  expect(await stored()).toEqual({ 5: { bpm: 100 } });
  jest.advanceTimersByTime(5000);
  AppleWatchModule.setWatchStats(5, { bpm: 120 });
  expect(await stored()).toEqual({ 5: { bpm: 120 }, 6: { bpm: 110 } });

  AppleWatchModule.clearStats();
  expect(await stored()).toBeNull();
  await storage.set(KEY, JSON.stringify({ 5: { bpm: 90 }, 7: { bpm: 70 } }));
  AppleWatchModule.setWatchStats(5, { bpm: 130 });
  await AppleWatchModule.load();
  // Measurements in memory win over stored ones: 5 keeps 130 instead of 90, and 7 comes from the
  // storage. 6 was cleared before.
  expect([5, 6, '7'].map((id) => AppleWatchModule.getWatchStats(id)?.bpm)).toEqual([130, undefined, 70]);
  // A deletion resets `writtenAt`, so it is written at once, even during the pause.
  AppleWatchModule.setWatchStats(7);
  expect(AppleWatchModule.getWatchStats(7)).toBeUndefined();
  expect(await stored()).toEqual({ 5: { bpm: 130 } });
});

test('ignores stored measurements that are read too late or are damaged', async () => {
  await storage.set(KEY, JSON.stringify({ 5: { bpm: 90 } }));
  const loading = AppleWatchModule.load();
  // `load` notes `timesCleared` before it waits for the storage. Clearing in between changes that
  // count, so the text that arrives is dropped.
  AppleWatchModule.clearStats();
  await loading;
  expect(AppleWatchModule.getWatchStats(5)).toBeUndefined();

  await storage.set(KEY, '{"5":');
  const recordError = jest.spyOn(crashLogger, 'recordError');
  await AppleWatchModule.load();
  expect(recordError).toHaveBeenCalledTimes(1);
});

test('a workout gets the total energy and both heart rates, and cardio gets them as strings', () => {
  expect(AppleWatchModule.getStatsData({})).toEqual({
    avgHeartRate: null,
    maxHeartRate: null,
    activeCalories: 0,
    calories: 0,
  });
  expect(AppleWatchModule.getStatsData({ activeCalories: 120, basalCalories: 30 }).calories).toBe(150);
  const entry = { id: 4, calories: '7' };
  // `NaN` becomes null, not the string "NaN". Missing calories count as 0, so the entry's own '7'
  // is replaced by '0'.
  expect(cardioWithWatchStats(entry, { bpmAvg: 131, bpmMax: Number.NaN })).toEqual({
    id: 4,
    avgHeartRate: '131',
    maxHeartRate: null,
    activeCalories: '0',
    calories: '0',
  });
  expect(cardioWithWatchStats(entry)).toBe(entry);
});

test('each button of the watch calls its own handler, and other events call none', () => {
  const pressed: string[] = [];
  for (const type of Object.values(WatchMessageType)) {
    const onFinish = () => pressed.push('finish');
    handleAppleWatchControlEvents({ type, onFinish, onPause: () => pressed.push('pause') });
  }
  expect(pressed).toEqual(['pause', 'finish']);
  expect(Object.values(WatchMessageType).filter((type) => isControlEvent({ type }))).toEqual([
    'companionPause',
    'companionResume',
    'companionFinish',
    'companionDiscard',
  ]);
});

// An id that isn't in `CardioTypes`, such as 99999, is treated as `general`, which has no number
// of its own and so ends as `other`.
test.each([
  [CardioTypes.running, 'running'],
  [CardioTypes.stair, 'stairClimbing'],
  [CardioTypes.strengthTraining, 'traditionalStrengthTraining'],
  [CardioTypes.otherSports, 'other'],
  [CardioTypes.general, 'other'],
  [99_999, 'other'],
] as const)('exercise %d is "%s" in the health data', (id, name) => {
  expect(getHKWorkoutActivityType(id)).toBe(HKWorkoutActivityTypes[name]);
});
