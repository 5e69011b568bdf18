/* Types for the health stores of iPhones and Android phones. All calls also resolve on a phone without a store. */

// iPhone

/**
 * The samples in the iPhone's health store, by kind. `date` is a local date or date-time, `startDate` and `endDate` are ISO
 * strings.
 */
export type HealthKitSamples = {
  /** One total per day. */
  step: { date: string; quantity: number };
  /** In beats per minute. */
  restingHeartRate: { date: string; quantity: number };
  bloodPressure: { date: string; systolic: number; diastolic: number };
  /** One total per day, in kilocalories. */
  calorieOut: { date: string; activeEnergy: number; restingEnergy: number };
  /** A period in which the user was asleep. Its times are in UTC and in the server's format. */
  sleep: { startTime: string; endTime: string };
  /** In kilograms. */
  bodyWeight: { date: string; quantity: number };
  /** A fraction: 0.2 means 20 %. */
  bodyFat: { date: string; quantity: number };
  /** Doesn't include the workouts that this app or its watch app has stored. */
  workout: HealthKitWorkout;
};
export type HealthKitKind = keyof HealthKitSamples;

export type HealthKitWorkout = {
  uuid: string;
  /** The health store's number for the activity. */
  activityType: number;
  startDate: string;
  endDate: string;
  /** In seconds. */
  duration: number;
  /** In metres. */
  distance?: number;
  activeCalories?: number;
  basalCalories?: number;
  calories?: number;
  maxHeartRate?: number;
  averageHeartRate?: number;
  /** The app or device that recorded the workout. */
  sourceIdentifier: string;
  brandName?: string;
};

/** `startDate` and `endDate` are seconds since 1970, `duration` is in seconds. */
export type StoredWorkout = {
  activityType: number;
  activityTitle: string;
  startDate: number;
  endDate: number;
  duration: number;
};

/** The data of the last days, sent when something has changed. Totals that the server already has are left out. */
export type HealthKitDelivery = {
  [Kind in HealthKitKind]: { kind: Kind; items: HealthKitSamples[Kind][] };
}[HealthKitKind];

/**
 * `successful` is false if there is no health store. If the user refused access, `data` is empty, because an iPhone doesn't
 * report a refusal.
 */
export type HealthKitAnswer<Kind extends HealthKitKind> = { successful: boolean; data: HealthKitSamples[Kind][] };
/** Reads the samples between two date-times, which are in UTC and in the server's format. */
type Read<Kind extends HealthKitKind> = (start: string, end: string) => Promise<HealthKitAnswer<Kind>>;

export type HealthKitBridge = {
  getStep: Read<'step'>;
  getRestingHeartRate: Read<'restingHeartRate'>;
  getBloodPressure: Read<'bloodPressure'>;
  getEnergyBurned: Read<'calorieOut'>;
  getSleepAnalysis: Read<'sleep'>;
  getBodyWeight: Read<'bodyWeight'>;
  getBodyFat: Read<'bodyFat'>;
  getWorkouts: Read<'workout'>;
  /** Stores a workout, but only while the health store is connected. */
  storeWorkout: (workout: StoredWorkout) => Promise<void>;
  /**
   * Calls the listener with new data. Observing goes on after a restart, so call this as soon as the app starts. Returns a
   * function that removes the listener.
   */
  listen: (listener: (delivery: HealthKitDelivery) => void) => () => void;
  /** Starts to observe the health store, until `clearHealthKitConnection` is called. */
  setUpBackgroundQueries: () => Promise<void>;
  /**
   * For users who have already connected the health store. The phone asks them only about kinds of data that it hasn't
   * asked about before.
   */
  setUserPermissionAsked: () => Promise<void>;
  clearHealthKitConnection: () => Promise<void>;
  setWorkoutSyncEnabled: (isEnabled: boolean) => Promise<void>;
  /**
   * Records which samples the server has, so that a total is sent again only after it has changed. Each key identifies a
   * sample: by the date that was sent, the id of a workout, or the local start and end of a sleep in one string.
   */
  markSavedDataAsSent: (kind: HealthKitKind, keys: string[]) => Promise<void>;
};

/** What a real or simulated health store must provide. `createHealthKit` builds the bridge on it. */
export type HealthKitStore = {
  /** Asks for the permissions that the user hasn't decided on yet. Resolves to false if there is no health store. */
  askAccess: () => Promise<boolean>;
  /**
   * Reads samples as the store has them. Totals have fractions, and may include the day before, if a record began before the
   * first midnight.
   */
  read: <Kind extends HealthKitKind>(kind: Kind, start: Date, end: Date) => Promise<HealthKitSamples[Kind][]>;
  storeWorkout: (workout: StoredWorkout) => Promise<void>;
  /**
   * Calls `onChange` when data of a kind has changed; the phone may start the app for that. Each call replaces the last one. A
   * call without kinds stops watching.
   */
  watch: (kinds: readonly HealthKitKind[], onChange: (kind: HealthKitKind) => void) => Promise<void>;
};

// Android

export const SDK_STATUS = {
  SDK_UNAVAILABLE: 1,
  SDK_UNAVAILABLE_PROVIDER_UPDATE_REQUIRED: 2,
  SDK_AVAILABLE: 3,
} as const;
export type SdkStatus = (typeof SDK_STATUS)[keyof typeof SDK_STATUS];

/** The fields of each record type, besides its times. */
export type HealthConnectFields = {
  Steps: { count: number };
  Weight: { kilograms: number };
  BodyFat: { percentage: number };
  /** In millimetres of mercury. */
  BloodPressure: { systolic: number; diastolic: number };
  RestingHeartRate: { beatsPerMinute: number };
  /** `stage` is "SLEEPING", "LIGHT", "DEEP", "REM", "AWAKE", "OUT_OF_BED" or "UNKNOWN". */
  SleepSession: { stages: { stage: string; startTime: string; endTime: string }[] };
  /** Such as "RUNNING" or "BIKING_STATIONARY". */
  ExerciseSession: { exerciseType: string };
  HeartRate: { samples: { beatsPerMinute: number }[] };
};
/** Record types that are read only as totals, in kilocalories or kilometres. */
export type HealthConnectTotal = 'ActiveCaloriesBurned' | 'TotalCaloriesBurned' | 'Distance';
export type HealthConnectSum = HealthConnectTotal | 'Steps';
export type HealthConnectType = keyof HealthConnectFields | HealthConnectTotal;

/** Times are ISO strings. Both are the same for a record without a duration. */
export type HealthConnectRecord<Type extends keyof HealthConnectFields> = {
  id?: string;
  /** The app that wrote the record. */
  dataOrigin?: string;
  startTime: string;
  endTime: string;
} & HealthConnectFields[Type];

/** Dates as ISO strings, or in another format that `Date` can read. */
export type HealthWindow = { startDate: string; endDate: string };
type HealthConnectChanges = { changesTokenExpired: boolean; hasChanged: boolean; nextChangesToken: string };

export type HealthConnectBridge = {
  /** True if the phone supports Health Connect. `checkAvailability` tells whether it is installed. */
  isSupported: boolean;
  checkAvailability: () => Promise<SdkStatus>;
  redirectToPlayStore: () => Promise<void>;
  initialize: () => Promise<boolean>;
  /** Asks for permission to read these types, also in the background. Resolves with those that the user has granted. */
  requestPermissions: (types: readonly HealthConnectType[]) => Promise<{ recordType: HealthConnectType }[]>;
  grantedPermissions: () => Promise<{ recordType: HealthConnectType }[]>;
  /** Gives all permissions back. Android does that only when the app ends, so reading still works until then. */
  revokePermissions: () => Promise<void>;
  /** Reads all records between the two dates, also if Health Connect returns them in several pages. */
  read: <Type extends keyof HealthConnectFields>(
    type: Type,
    window: HealthWindow,
  ) => Promise<HealthConnectRecord<Type>[]>;
  /**
   * Reads the total between the two dates. Data that two apps have recorded counts only once. With `onlyMeasured`, the total of
   * calories is `undefined` if no app has written any.
   */
  sum: (type: HealthConnectSum, window: HealthWindow, onlyMeasured?: boolean) => Promise<number | undefined>;
  /** Tells whether data has changed since the token was issued. A call without a token starts the tracking. */
  readChanges: (types: readonly HealthConnectType[], token?: string) => Promise<HealthConnectChanges>;
  openSettings: () => void;
  openDataManagement: () => void;
};
