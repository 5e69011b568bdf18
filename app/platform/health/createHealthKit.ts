import { storage } from '@/platform/storage/storage';
import { fromUtc, startOfDay, toDateTime, toDay } from './times';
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

/** What the server's acceptance names it by. */
const keyOf = (sample: HealthKitSamples[HealthKitKind]) => {
  if ('uuid' in sample) return sample.uuid;
  if ('date' in sample) return sample.date;
  return [sample.startDate, sample.endDate].map((time) => toDateTime(new Date(time))).join('');
};

/** What is summed by day, where the store has fractions. */
const roundTotal: { [Kind in HealthKitKind]?: (day: HealthKitSamples[Kind]) => HealthKitSamples[Kind] } = {
  step: ({ date, quantity }) => ({ date, quantity: Math.round(quantity) }),
  calorieOut: ({ date, activeEnergy, restingEnergy }) => ({
    date,
    activeEnergy: Math.round(activeEnergy),
    restingEnergy: Math.round(restingEnergy),
  }),
};

/** The bridge to the iPhone's health store, over whatever stands in for the store. */
export const createHealthKit = (store: HealthKitStore): HealthKitBridge => {
  let listener: ((delivery: HealthKitDelivery) => void) | undefined;
  let isWatched = false;
  let asked: Promise<boolean> | undefined;
  /** What was handed out, each as text, by the key that it will be marked with; and what of it the server has. */
  let handedOut = new Map<string, { kind: HealthKitKind; key: string }>();
  let sent = new Set<string>();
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
    const round = roundTotal[kind];
    // Of the day before there is only the end, which would take the place of that whole day.
    const samples = round ? found.filter((one) => keyOf(one) >= toDay(start)).map(round) : found;
    for (const sample of samples) handedOut.set(JSON.stringify(sample), { kind, key: keyOf(sample) });
    return samples;
  };
  const reader =
    <Kind extends HealthKitKind>(kind: Kind) =>
    async (start: string, end: string) => {
      if (!(await askAccess())) return { successful: false, data: [] };
      return { successful: true, data: await readStore(kind, fromUtc(start), fromUtc(end)) };
    };

  /** Totals change all day, and a watch may tell of the evening only in the morning. */
  const deliver = async (kind: HealthKitKind) => {
    const items = await readStore(kind, startOfDay(1), startOfDay(-1));
    const fresh = items.filter((item) => !sent.has(JSON.stringify(item)));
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
        handedOut = new Map();
        sent = new Set();
        await remember({});
      }),
    setWorkoutSyncEnabled: (hasWorkouts) =>
      inOrder(async () => {
        if (hasWorkouts === Boolean(memory.hasWorkouts)) return;
        await remember({ hasWorkouts });
        await watch();
      }),
    async markSavedDataAsSent(kind, keys) {
      for (const [text, one] of handedOut) {
        if (one.kind !== kind || !keys.some((key) => one.key.startsWith(key))) continue;
        sent.add(text);
        handedOut.delete(text);
      }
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
