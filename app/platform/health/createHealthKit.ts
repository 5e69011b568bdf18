import { storage } from '@/platform/storage/storage';
import { toNights } from './nights';
import { fromUtc, startOfDay, toDay, toUtc } from './times';
import type { HealthKitBridge, HealthKitDelivery, HealthKitKind, HealthKitSamples, HealthKitStore } from './types';

/** Outlives the app's run, since the phone may start the app only to tell of new data. */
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
 * What had begun before a read, a day or a night, is found in part only, and would take the place of the whole. And the
 * store sums up days with fractions.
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

/** The bridge to the iPhone's health store, over whatever stands in for the store. */
export const createHealthKit = (store: HealthKitStore): HealthKitBridge => {
  let listener: ((delivery: HealthKitDelivery) => void) | undefined;
  let isWatched = false;
  let asked: Promise<boolean> | undefined;
  /** By kind and date: what was handed out last, as text, and what of it the server has. */
  const handedOut = new Map<string, string>();
  const sent = new Map<string, string>();
  let memory: Memory = {};
  /** One change of the memory after the other, and none before it is read. */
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

  /** Reads of one moment ask together. */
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
   * Totals change all day, and a watch may tell of the evening only in the morning. Of readings a day's are told together,
   * since the last one holds.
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
      // The next change, or the next full read, brings what couldn't be read now: a locked iPhone gives nothing.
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
      // Whoever hasn't connected the store isn't asked for it at the end of a workout.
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

/** For phones without the store. */
export const noHealthKitStore: HealthKitStore = {
  askAccess: async () => false,
  read: async () => [],
  storeWorkout: async () => undefined,
  watch: async () => undefined,
};
