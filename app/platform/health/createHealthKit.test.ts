import { storage } from '@/platform/storage/storage';
import { createHealthKit } from './createHealthKit';
import type { HealthKitDelivery, HealthKitKind, HealthKitStore } from './types';

const settle = () => new Promise((resolve) => setTimeout(resolve, 20));

/** A store with two days of steps, which tells what it is asked to observe. */
const makeStore = () => {
  const steps = [
    { date: '2026-05-19', quantity: 900 },
    { date: '2026-05-20', quantity: 100 },
  ];
  let change: ((kind: HealthKitKind) => void) | undefined;
  let watched: readonly HealthKitKind[] = [];
  const store: HealthKitStore = {
    askAccess: async () => true,
    read: async (kind) => (kind === 'step' ? steps.map((one) => ({ ...one })) : []) as any,
    storeWorkout: async () => undefined,
    watch: (kinds, onChange) => {
      watched = kinds;
      change = onChange;
      return () => {
        watched = [];
        change = undefined;
      };
    },
  };
  return { store, steps, watched: () => watched, change: () => change?.('step') };
};

test('what the server has is delivered again only when it changes, and observing outlives a restart', async () => {
  const phone = makeStore();
  const heard: HealthKitDelivery[] = [];
  const hear = (delivery: HealthKitDelivery) => heard.push(delivery);
  const kit = createHealthKit(phone.store);
  kit.listen(hear);
  await settle();
  expect(phone.watched()).toEqual([]);

  await kit.setUpBackgroundQueries();
  phone.change();
  await settle();
  await kit.markSavedDataAsSent('step', ['2026-05-19', '2026-05-20']);
  phone.steps[1].quantity = 250;
  phone.change();
  await settle();
  expect(heard.map(({ items }) => items)).toEqual([
    [expect.anything(), expect.anything()],
    [{ date: '2026-05-20', quantity: 250 }],
  ]);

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
  expect(JSON.parse((await storage.get('@healthKit')) ?? '')).toEqual({ hasWorkouts: true });
});
