import { alert } from '@/platform/alert/alert';
import { storage } from '@/platform/storage/storage';
import { system } from '@/platform/system/system';
import { noHealthConnect } from './noHealthConnect';
import { REQUEST_RECORD_TYPES } from './recordTypes';
import { startOfDay, toDateTime, toDay, toUtc } from './times';
import {
  type HealthConnectBridge,
  type HealthConnectFields,
  type HealthConnectSum,
  type HealthConnectTotal,
  type HealthConnectType,
  type HealthKitKind,
  type HealthKitSamples,
  type HealthKitStore,
  SDK_STATUS,
} from './types';

type Fields = HealthConnectFields & Record<HealthConnectTotal, { value: number }>;
/** A record of the simulated health store. It serves both as an iPhone's and as an Android phone's store. */
export type PhoneRecord = {
  [Type in HealthConnectType]: {
    type: Type;
    id: string;
    startTime: string;
    endTime: string;
    /** The app that wrote the record. */
    dataOrigin?: string;
  } & Fields[Type];
}[HealthConnectType];

/** The storage key. The records stay when the app's own data is deleted, as in a phone's health store. */
const PLACE = '@phoneHealth';
type Kept = { records?: PhoneRecord[]; isAllowed?: boolean; changes?: number };

const at = (daysAgo: number, hour: number, minute = 0) => {
  const day = startOfDay(daysAgo);
  return new Date(day.getFullYear(), day.getMonth(), day.getDate(), hour, minute).toISOString();
};

/**
 * Two weeks of sample data. Any two days in a row contain a run and a weight, because the app's first sync reads only two days.
 */
const makeRecords = (): PhoneRecord[] =>
  Array.from({ length: 15 }, (_, daysAgo) => daysAgo).flatMap((ago) => {
    const date = toDay(startOfDay(ago));
    const dayNumber = new Date(date).getTime() / 86_400_000;
    const luck = dayNumber % 7;
    const make = <Type extends HealthConnectType>(type: Type, from: string, to: string, fields: Fields[Type]) =>
      ({
        type,
        id: `${type}-${from}`,
        startTime: from,
        endTime: to,
        dataOrigin: 'com.example.watch',
        ...fields,
      }) as PhoneRecord;
    // These records last from 10 PM to 10 PM, because a real watch's records don't end at midnight either.
    const day = [at(ago + 1, 22), at(ago, 22)] as const;
    const morning = [at(ago, 7), at(ago, 7)] as const;
    const run = [at(ago, 6), at(ago, 6, 40)] as const;
    return [
      make('Steps', at(ago, 8), at(ago, 9), { count: 3200 + luck * 210 }),
      make('Steps', at(ago, 17), at(ago, 18), { count: 2900 + luck * 340 }),
      make('RestingHeartRate', ...morning, { beatsPerMinute: 58 + luck }),
      make('ActiveCaloriesBurned', ...day, { value: 380 + luck * 30 }),
      make('TotalCaloriesBurned', ...day, { value: 1960 + luck * 30 }),
      make('SleepSession', at(ago + 1, 23), at(ago, 6), {
        stages: [
          { stage: 'LIGHT', startTime: at(ago + 1, 23), endTime: at(ago, 2) },
          { stage: 'DEEP', startTime: at(ago, 2), endTime: at(ago, 6) },
        ],
      }),
      ...(dayNumber % 2 === 0
        ? [
            make('ExerciseSession', ...run, { exerciseType: 'RUNNING' }),
            make('Distance', ...run, { value: 6.2 }),
            make('HeartRate', ...run, { samples: [128, 152, 161].map((beatsPerMinute) => ({ beatsPerMinute })) }),
            make('Weight', ...morning, { kilograms: 71.4 + ago / 20 }),
            make('BodyFat', ...morning, { percentage: 22 + ago / 20 }),
            make('BloodPressure', ...morning, { systolic: 122, diastolic: 79 }),
          ]
        : []),
    ];
  });

const kindOf: Partial<Record<HealthConnectType, HealthKitKind>> = {
  Steps: 'step',
  Weight: 'bodyWeight',
  BodyFat: 'bodyFat',
  BloodPressure: 'bloodPressure',
  RestingHeartRate: 'restingHeartRate',
  ActiveCaloriesBurned: 'calorieOut',
  TotalCaloriesBurned: 'calorieOut',
  SleepSession: 'sleep',
  ExerciseSession: 'workout',
};
/** The iPhone's numbers for the activities that the simulated store supports. */
const activities: Record<string, number> = { WALKING: 52, RUNNING: 37, BIKING: 13, ROWING: 35, YOGA: 57 };

/** Adds up the records between two times. If only half of a record's time is between them, half of its value counts. */
const share = (records: Extract<PhoneRecord, { type: HealthConnectSum }>[], from: Date, to: Date) =>
  records.reduce((total, { startTime, endTime, ...record }) => {
    const value = 'count' in record ? record.count : record.value;
    const [start, end] = [startTime, endTime].map((time) => new Date(time).getTime());
    const shared = Math.min(end, to.getTime()) - Math.max(start, from.getTime());
    return total + (value * Math.max(0, shared)) / (end - start);
  }, 0);

/**
 * A simulated health store with sample records, for the phone that the browser imitates. End-to-end tests and developers can
 * read and change it in the browser's console as `quillmoorHealth`.
 */
export class SandboxHealth {
  private kept: Kept = {};
  private readonly ready = storage.get(PLACE).then((text) => {
    this.kept = JSON.parse(text ?? '{}');
  });
  private notify: (kind: HealthKitKind) => void = () => undefined;
  private made?: PhoneRecord[];

  /** All records in the store. */
  async all() {
    await this.ready;
    this.made ??= makeRecords();
    return this.kept.records ?? this.made;
  }
  /** Replaces all records, and notifies the app if it observes the store. */
  async set(records: PhoneRecord[]) {
    await this.keep({ records, changes: (this.kept.changes ?? 0) + 1 });
    const kinds = new Set(records.flatMap(({ type }) => kindOf[type] ?? []));
    for (const kind of kinds) this.notify(kind);
  }
  /** Adds records. Replaces those with the same id. */
  async add(...records: PhoneRecord[]) {
    const ids = records.map(({ id }) => id);
    await this.set([...(await this.all()).filter(({ id }) => !ids.includes(id)), ...records]);
  }
  /** Sets the user's choice in the phone's settings. With `undefined`, the phone will ask the user. */
  async allow(isAllowed?: boolean) {
    await this.keep({ isAllowed });
  }

  private async keep(change: Kept) {
    await this.ready;
    this.kept = { ...this.kept, ...change };
    await storage.set(PLACE, JSON.stringify(this.kept));
  }

  /** Asks the user for access, but only once, like a phone. */
  private async ask() {
    await this.ready;
    if (this.kept.isAllowed !== undefined) return;
    const isAllowed = await new Promise<boolean>((resolve) =>
      alert.show({
        title: `Quillmoor would like to read your health data from ${system.isIOS ? 'Apple Health' : 'Health Connect'}`,
        buttons: [
          { text: 'Don’t allow', onPress: () => resolve(false) },
          { text: 'Allow', onPress: () => resolve(true) },
        ],
        cancelable: false,
      }),
    );
    await this.allow(isAllowed);
  }

  private async find<Type extends HealthConnectType>(type: Type, from: Date, to: Date) {
    const records = this.kept.isAllowed ? await this.all() : [];
    return records.filter(
      (one): one is Extract<PhoneRecord, { type: Type }> =>
        one.type === type && new Date(one.startTime) < to && new Date(one.endTime) >= from,
    );
  }
  private async sum(type: HealthConnectSum, from: Date, to: Date) {
    const records = await this.find(type, from, to);
    return records.length ? share(records, from, to) : undefined;
  }
  /** Totals by day. Like an iPhone, it also returns the day before, if a record began there and ends in the requested time. */
  private async sumDays(type: HealthConnectSum, from: Date, to: Date) {
    const records = await this.find(type, from, to);
    const days = new Map<string, number>();
    for (let day = startOfDay(1, from); day < to; day = startOfDay(-1, day)) {
      const total = share(records, day, startOfDay(-1, day));
      if (total) days.set(toDay(day), total);
    }
    return days;
  }

  private readers: { [Kind in HealthKitKind]: (from: Date, to: Date) => Promise<HealthKitSamples[Kind][]> } = {
    step: async (from, to) =>
      Array.from(await this.sumDays('Steps', from, to), ([date, quantity]) => ({ date, quantity })),
    restingHeartRate: async (from, to) =>
      (await this.find('RestingHeartRate', from, to)).map(({ startTime, beatsPerMinute }) => ({
        date: toDateTime(new Date(startTime)),
        quantity: beatsPerMinute,
      })),
    bloodPressure: async (from, to) =>
      (await this.find('BloodPressure', from, to)).map(({ startTime, systolic, diastolic }) => ({
        date: toDateTime(new Date(startTime)),
        systolic,
        diastolic,
      })),
    calorieOut: async (from, to) => {
      const active = await this.sumDays('ActiveCaloriesBurned', from, to);
      return Array.from(await this.sumDays('TotalCaloriesBurned', from, to), ([date, total]) => {
        const activeEnergy = active.get(date) ?? 0;
        return { date, activeEnergy, restingEnergy: total - activeEnergy };
      });
    },
    sleep: async (from, to) =>
      (await this.find('SleepSession', from, to)).flatMap(({ stages }) =>
        stages.map(({ startTime, endTime }) => ({
          startTime: toUtc(new Date(startTime)),
          endTime: toUtc(new Date(endTime)),
        })),
      ),
    bodyWeight: async (from, to) =>
      (await this.find('Weight', from, to)).map(({ startTime, kilograms }) => ({
        date: toDateTime(new Date(startTime)),
        quantity: kilograms,
      })),
    bodyFat: async (from, to) =>
      (await this.find('BodyFat', from, to)).map(({ startTime, percentage }) => ({
        date: toDateTime(new Date(startTime)),
        quantity: percentage / 100,
      })),
    workout: async (from, to) => {
      const sessions = (await this.find('ExerciseSession', from, to)).filter(
        (one) => one.dataOrigin !== system.bundleId,
      );
      return Promise.all(
        sessions.map(async ({ id, startTime, endTime, exerciseType, dataOrigin = '' }) => {
          const [start, end] = [startTime, endTime].map((time) => new Date(time));
          const active = await this.sum('ActiveCaloriesBurned', start, end);
          const total = await this.sum('TotalCaloriesBurned', start, end);
          const rates = (await this.find('HeartRate', start, end)).flatMap(({ samples }) =>
            samples.map(({ beatsPerMinute }) => beatsPerMinute),
          );
          return {
            uuid: id,
            activityType: activities[exerciseType] ?? 3000,
            startDate: startTime,
            endDate: endTime,
            duration: (end.getTime() - start.getTime()) / 1000,
            distance: ((await this.sum('Distance', start, end)) ?? 0) * 1000,
            activeCalories: active,
            basalCalories: total && active !== undefined ? total - active : undefined,
            calories: total,
            ...(rates.length && {
              maxHeartRate: Math.max(...rates),
              averageHeartRate: rates.reduce((sum, rate) => sum + rate, 0) / rates.length,
            }),
            sourceIdentifier: dataOrigin,
          };
        }),
      );
    },
  };

  readonly healthKitStore: HealthKitStore = {
    askAccess: async () => {
      await this.ask();
      return true;
    },
    read: (kind, from, to) => this.readers[kind](from, to),
    storeWorkout: async ({ activityType, startDate, endDate }) => {
      const [startTime, endTime] = [startDate, endDate].map((seconds) => new Date(seconds * 1000).toISOString());
      const exerciseType = Object.keys(activities).find((name) => activities[name] === activityType) ?? 'OTHER_WORKOUT';
      const id = `own-${startTime}`;
      await this.add({ type: 'ExerciseSession', id, startTime, endTime, exerciseType, dataOrigin: system.bundleId });
    },
    watch: async (kinds, onChange) => {
      this.notify = (kind) => kinds.includes(kind) && onChange(kind);
      for (const kind of kinds) onChange(kind);
    },
  };

  private granted = async () => {
    await this.ready;
    return this.kept.isAllowed ? REQUEST_RECORD_TYPES.map((recordType) => ({ recordType })) : [];
  };

  readonly healthConnect: HealthConnectBridge = {
    ...noHealthConnect,
    isSupported: true,
    checkAvailability: async () => SDK_STATUS.SDK_AVAILABLE,
    initialize: async () => true,
    requestPermissions: async () => {
      await this.ask();
      return this.granted();
    },
    grantedPermissions: this.granted,
    // Forgets the user's choice, so that the next connection asks again.
    revokePermissions: () => this.allow(),
    read: async (type, { startDate, endDate }) => {
      const records = await this.find(type, new Date(startDate), new Date(endDate));
      return records as any[];
    },
    sum: (type, { startDate, endDate }) => this.sum(type, new Date(startDate), new Date(endDate)),
    readChanges: async (_types, token) => {
      await this.ready;
      const nextChangesToken = `${this.kept.changes ?? 0}`;
      return { changesTokenExpired: false, hasChanged: Boolean(token) && token !== nextChangesToken, nextChangesToken };
    },
  };
}
