import { storage } from '@/platform/storage/storage';
import { toNights } from './nights';
import { fromUtc, startOfDay, toDay, toUtc } from './times';
import type { HealthKitBridge, HealthKitDelivery, HealthKitKind, HealthKitSamples, HealthKitStore } from './types';

/** The storage key. The settings must survive a restart, because the phone may start the app only to report new data. */
const PLACE = '@healthKit';
type Memory = { isWatching?: boolean; hasWorkouts?: boolean };

const kinds: HealthKitKind[] = [
  'step',
  'restingHeartRate',
  'bloodPressure',
  'calorieOut',
  'sleep',
  'bodyWeight',
  'bodyFat',
];

type Day = { date: string };
const isSince = (start: Date) => (day: Day) => day.date >= toDay(start);

/**
 * Rounds daily totals, which have fractions, and removes incomplete data. A day or night that began before `start` is
 * incomplete, and would replace the complete one on the server.
 */
const tidy: {
  [Kind in HealthKitKind]?: (found: HealthKitSamples[Kind][], start: Date) => HealthKitSamples[Kind][];
} = {
  step: (days, start) =>
    days.filter(isSince(start)).map(({ date, quantity }) => ({ date, quantity: Math.round(quantity) })),
  calorieOut: (days, start) =>
    days.filter(isSince(start)).map(({ date, activeEnergy, restingEnergy }) => ({
      date,
      activeEnergy: Math.round(activeEnergy),
      restingEnergy: Math.round(restingEnergy),
    })),
  sleep: (periods, start) => toNights(periods, toUtc(start)).flat(),
};

/** Creates the bridge to the iPhone's health store, or to a simulated store. */
export const createHealthKit = (store: HealthKitStore): HealthKitBridge => {
  let listener: ((delivery: HealthKitDelivery) => void) | undefined;
  let isWatched = false;
  let asked: Promise<boolean> | undefined;
  /** The values that were last read from the health store, as JSON, by kind and date. */
  const handedOut = new Map<string, string>();
  /** The values that the server has, as JSON, by kind and date. */
  const sent = new Map<string, string>();
  let memory: Memory = {};
  /** Settles when the latest change of `memory` has ended. Changes run one after the other, after `memory` has been loaded. */
  let last = storage.get(PLACE).then(
    (text) => {
      memory = JSON.parse(text ?? '{}');
    },
    () => undefined,
  );
  const inOrder = (work: () => unknown) => {
    const done = last.then(async () => {
      await work();
    });
    last = done.catch(() => undefined);
    return done;
  };
  const remember = (change: Memory) => {
    memory = { ...memory, ...change };
    return storage.set(PLACE, JSON.stringify(memory));
  };

  /** Simultaneous reads share one request for access. */
  const askAccess = () => {
    asked ??= store.askAccess().finally(() => {
      asked = undefined;
    });
    return asked;
  };

  const readStore = async <Kind extends HealthKitKind>(kind: Kind, start: Date, end: Date) => {
    const found = await store.read(kind, start, end);
    const samples = tidy[kind]?.(found, start) ?? found;
    for (const one of samples) if ('date' in one) handedOut.set(`${kind} ${one.date}`, JSON.stringify(one));
    return samples;
  };
  const reader =
    <Kind extends HealthKitKind>(kind: Kind) =>
    async (start: string, end: string) => {
      if (!(await askAccess())) return { successful: false, data: [] };
      return { successful: true, data: await readStore(kind, fromUtc(start), fromUtc(end)) };
    };

  /**
   * Sends the new samples of today and yesterday to the listener. Yesterday is included because a watch may report an
   * evening only the next morning. Totals that the server already has are left out. Other readings, such as weights,
   * are always sent together, because the server uses the last one that it gets for a day.
   */
  const deliver = async (kind: HealthKitKind) => {
    const items = await readStore(kind, startOfDay(1), startOfDay(-1));
    const isTotal = kind === 'step' || kind === 'calorieOut';
    const isSent = (one: (typeof items)[number]) =>
      'date' in one && sent.get(`${kind} ${one.date}`) === JSON.stringify(one);
    const fresh = items.filter((one) => !(isTotal && isSent(one)));
    if (isWatched && fresh.length) listener?.({ kind, items: fresh } as HealthKitDelivery);
  };
  const watch = async () => {
    const wasWatched = isWatched;
    isWatched = Boolean(memory.isWatching && listener);
    if (!isWatched && !wasWatched) return;
    const watched: HealthKitKind[] = memory.hasWorkouts ? [...kinds, 'workout'] : kinds;
    await store.watch(isWatched ? watched : [], (kind) => {
      // Ignores errors, for example from a locked iPhone. The next change or the next full read includes the missed data.
      deliver(kind).catch(() => undefined);
    });
  };

  return {
    getStep: reader('step'),
    getRestingHeartRate: reader('restingHeartRate'),
    getBloodPressure: reader('bloodPressure'),
    getEnergyBurned: reader('calorieOut'),
    getSleepAnalysis: reader('sleep'),
    getBodyWeight: reader('bodyWeight'),
    getBodyFat: reader('bodyFat'),
    getWorkouts: reader('workout'),
    async storeWorkout(workout) {
      await last;
      // Users who haven't connected the health store aren't asked for access at the end of a workout.
      if (memory.isWatching && (await askAccess())) await store.storeWorkout(workout);
    },
    listen(hear) {
      listener = hear;
      void inOrder(watch);
      return () => {
        if (listener !== hear) return;
        listener = undefined;
        void inOrder(watch);
      };
    },
    setUpBackgroundQueries: async () => {
      if (!(await askAccess())) return;
      await inOrder(async () => {
        await remember({ isWatching: true });
        await watch();
      });
    },
    setUserPermissionAsked: async () => {
      await askAccess();
    },
    clearHealthKitConnection: () =>
      inOrder(async () => {
        memory = { hasWorkouts: memory.hasWorkouts };
        await watch();
        handedOut.clear();
        sent.clear();
        await remember({});
      }),
    setWorkoutSyncEnabled: (hasWorkouts) =>
      inOrder(async () => {
        if (hasWorkouts === Boolean(memory.hasWorkouts)) return;
        await remember({ hasWorkouts });
        await watch();
      }),
    async markSavedDataAsSent(kind, keys) {
      for (const name of keys.map((key) => `${kind} ${key}`)) sent.set(name, handedOut.get(name) ?? '');
    },
  };
};

/** Replaces the health store on devices that have none. */
export const noHealthKitStore: HealthKitStore = {
  askAccess: async () => false,
  read: async () => [],
  storeWorkout: async () => undefined,
  watch: async () => undefined,
};
