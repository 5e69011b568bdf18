/*
 * Drives the health kit through a fake store: a test alters the fake's data, reports a change as
 * the phone would, and compares what the listener hears or the getters return. State saved in
 * `storage` outlives a kit, so a second `createHealthKit` acts as a restart of the app, and one
 * test can affect the next.
 */
import { storage } from '@/platform/storage/storage';
import { createHealthKit } from './createHealthKit';
import { startOfDay, toDay, toUtc } from './times';
import type { HealthKitDelivery, HealthKitKind, HealthKitStore, StoredWorkout } from './types';

/**
 * `change` returns nothing to wait for, so the tests give the kit 20 milliseconds to read and
 * deliver.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 20));

const [yesterday, today] = [toDay(startOfDay(1)), toDay(startOfDay())];

/** A health store with two days of steps, which also records what the app observes. */
const makeStore = () => {
  const steps = [
    { date: yesterday, quantity: 900 },
    { date: today, quantity: 100 },
  ];
  const stored: StoredWorkout[] = [];
  // Stays undefined until the kit calls `watch`; a change reported before that does nothing.
  let change: ((kind: HealthKitKind) => void) | undefined;
  let watched: readonly HealthKitKind[] = [];
  const store: HealthKitStore = {
    askAccess: async () => true,
    // Returns copies, so that a later edit of `steps` can't alter totals that the kit has already
    // read.
    read: async (kind) => (kind === 'step' ? steps.map((one) => ({ ...one })) : []) as any,
    storeWorkout: async (workout) => void stored.push(workout),
    watch: async (kinds, onChange) => {
      watched = kinds;
      change = onChange;
    },
  };
  // `watched` is a function because each `watch` call replaces the list; a plain property would
  // keep the first one.
  return { store, stored, steps, watched: () => watched, change: (kind: HealthKitKind = 'step') => change?.(kind) };
};

test('sends totals again only after a change, and goes on observing after a restart', async () => {
  const phone = makeStore();
  const heard: HealthKitDelivery[] = [];
  const hear = (delivery: HealthKitDelivery) => heard.push(delivery);
  const kit = createHealthKit(phone.store);
  kit.listen(hear);
  await settle();
  // Listening alone doesn't make the kit observe anything.
  expect(phone.watched()).toEqual([]);

  await kit.setUpBackgroundQueries();
  phone.change();
  await settle();
  // Both days count as sent from here on. Today's total then rises from 100 to 250 while
  // yesterday's stays at 900, so the next delivery has only today.
  await kit.markSavedDataAsSent('step', [yesterday, today]);
  phone.steps[1].quantity = 250;
  phone.change();
  await settle();
  expect(heard.map(({ items }) => items)).toEqual([
    [expect.anything(), expect.anything()],
    [{ date: today, quantity: 250 }],
  ]);

  // Only `storage` is carried over. The new kit must watch steps again without another
  // `setUpBackgroundQueries`.
  const restarted = makeStore();
  const next = createHealthKit(restarted.store);
  next.listen(hear);
  await settle();
  expect(restarted.watched()).toContain('step');
  expect(restarted.watched()).not.toContain('workout');
  await next.setWorkoutSyncEnabled(true);
  expect(restarted.watched()).toContain('workout');

  await next.clearHealthKitConnection();
  expect(restarted.watched()).toEqual([]);
  // Disconnecting drops the rest of the saved state but keeps the choice to sync workouts.
  expect(JSON.parse((await storage.get('@healthKit')) ?? '')).toEqual({ hasWorkouts: true });
});

test('sends all weigh-ins of a day together, even if the server already has one', async () => {
  const phone = makeStore();
  const weighed = ['07:00:00', '20:00:00'].map((time, index) => ({ date: `${today} ${time}`, quantity: 71 + index }));
  phone.store.read = async () => weighed as any;
  const kit = createHealthKit(phone.store);
  const heard: HealthKitDelivery[] = [];
  kit.listen((delivery) => heard.push(delivery));
  await kit.setUpBackgroundQueries();
  // Each round marks only the evening's weigh-in as sent. The second round must still deliver
  // both, unlike daily totals, where sent days are left out.
  for (const _ of weighed) {
    phone.change('bodyWeight');
    await settle();
    await kit.markSavedDataAsSent('bodyWeight', [weighed[1].date]);
  }
  expect(heard.map(({ items }) => items)).toEqual([weighed, weighed]);
});

test('daily totals are rounded, and incomplete days are left out', async () => {
  const { store } = makeStore();
  store.read = async (kind) =>
    [
      { date: '2026-05-18', quantity: 3.2, activeEnergy: 1.1, restingEnergy: 8.4 },
      { date: '2026-05-19', quantity: 7000.6, activeEnergy: 480.4, restingEnergy: 1874.5619999999999 },
      { date: '2026-05-20', quantity: 100, activeEnergy: 0, restingEnergy: 70.5 },
    ].map(({ date, quantity, ...energy }) => (kind === 'step' ? { date, quantity } : { date, ...energy })) as any;
  const kit = createHealthKit(store);
  // Months count from 0, so 4 is May. Local midnight becomes a UTC time, cut to 19 characters to
  // lose the milliseconds.
  const utc = (day: number) => new Date(2026, 4, day).toISOString().slice(0, 19);
  const window = [utc(19), utc(21)] as const;
  expect((await kit.getStep(...window)).data).toEqual([
    { date: '2026-05-19', quantity: 7001 },
    { date: '2026-05-20', quantity: 100 },
  ]);
  // 480.4 becomes 480, 1874.56 becomes 1875, and the half in 70.5 is rounded up to 71.
  expect((await kit.getEnergyBurned(...window)).data).toEqual([
    { date: '2026-05-19', activeEnergy: 480, restingEnergy: 1875 },
    { date: '2026-05-20', activeEnergy: 0, restingEnergy: 71 },
  ]);
});

test('merges the sleep that several devices have recorded, and leaves out incomplete nights', async () => {
  const { store } = makeStore();
  const asleep = (start: [day: number, hour: number], end: [day: number, hour: number]) => {
    const [startTime, endTime] = [start, end].map(([day, hour]) => toUtc(new Date(2026, 4, day, hour)));
    return { startTime, endTime };
  };
  // `cut` begins exactly where the window does, so its night may have started earlier, and it is
  // left out. `ring`, from 1 to 5, lies within `watch`, from 23 to 6, and merges into it. `again`
  // starts an hour after `watch` ends and stays separate.
  const [cut, watch, ring, again] = [
    asleep([19, 0], [19, 6]),
    asleep([19, 23], [20, 6]),
    asleep([20, 1], [20, 5]),
    asleep([20, 7], [20, 8]),
  ];
  // The order is mixed, yet the result must be sorted by time.
  store.read = async () => [cut, ring, again, watch] as any;
  const kit = createHealthKit(store);
  const [start, end] = [new Date(2026, 4, 19), new Date(2026, 4, 21)].map(toUtc);
  expect((await kit.getSleepAnalysis(start, end)).data).toEqual([watch, again]);
});

test("stores a finished workout only while the health store is connected, and otherwise doesn't ask for access", async () => {
  const { store, stored } = makeStore();
  const askAccess = jest.spyOn(store, 'askAccess');
  const kit = createHealthKit(store);
  const run = { activityType: 37, activityTitle: 'Run', startDate: 1, endDate: 61, duration: 60 };
  // An earlier test may have left a connection in `storage`, so start without one.
  await kit.clearHealthKitConnection();
  await kit.storeWorkout(run);
  expect(askAccess).not.toHaveBeenCalled();
  await kit.setUpBackgroundQueries();
  await kit.storeWorkout(run);
  // Holds one workout: the run from before the connection isn't stored afterwards.
  expect(stored).toEqual([run]);
});
