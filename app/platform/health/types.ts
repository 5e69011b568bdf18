/* The health stores of both phones. Every call resolves on a phone that lacks the store. */

// The iPhone's

/** What the iPhone's health store holds, by kind. `date` is a local day or date-time, the other dates are ISO texts. */
export type HealthKitSamples = {
  /** One total a day. */
  step: { date: string; quantity: number };
  /** Beats a minute. */
  restingHeartRate: { date: string; quantity: number };
  bloodPressure: { date: string; systolic: number; diastolic: number };
  /** One total a day, in kilocalories. */
  calorieOut: { date: string; activeEnergy: number; restingEnergy: number };
  /** Only what counts as sleep, in UTC as the server writes it. */
  sleep: { startTime: string; endTime: string };
  /** Kilograms. */
  bodyWeight: { date: string; quantity: number };
  /** A part of one. */
  bodyFat: { date: string; quantity: number };
  /** Without those that this app or its watch has stored. */
  workout: HealthKitWorkout;
};
export type HealthKitKind = keyof HealthKitSamples;

export type HealthKitWorkout = {
  uuid: string;
  /** The health store's number for the activity. */
  activityType: number;
  startDate: string;
  endDate: string;
  /** Seconds. */
  duration: number;
  /** Metres. */
  distance?: number;
  activeCalories?: number;
  basalCalories?: number;
  calories?: number;
  maxHeartRate?: number;
  averageHeartRate?: number;
  /** The app or device that recorded it. */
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

/** What there is of the last days when something has come in. Of totals only those that the server hasn't got. */
export type HealthKitDelivery = {
  [Kind in HealthKitKind]: { kind: Kind; items: HealthKitSamples[Kind][] };
}[HealthKitKind];

/** `successful` is false where there is no store. Whoever was refused reads nothing: an iPhone doesn't tell the two apart. */
export type HealthKitAnswer<Kind extends HealthKitKind> = { successful: boolean; data: HealthKitSamples[Kind][] };
/** Between two date-times in UTC, as the server writes them. */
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
  /** Only while the store is connected. */
  storeWorkout: (workout: StoredWorkout) => Promise<void>;
  /**
   * Hands over what the store gets from now on. Observing goes on after a restart, so listen as soon as the app runs.
   * Gives the way to end it.
   */
  listen: (listener: (delivery: HealthKitDelivery) => void) => () => void;
  /** Begins to observe, until the connection is cleared. */
  setUpBackgroundQueries: () => Promise<void>;
  /** The user has agreed before: the phone asks only about kinds that are new. */
  setUserPermissionAsked: () => Promise<void>;
  clearHealthKitConnection: () => Promise<void>;
  setWorkoutSyncEnabled: (isEnabled: boolean) => Promise<void>;
  /**
   * The server has these: totals aren't delivered again unless they change. A key is the date that was sent, a
   * workout's id, or the local start and end of a sleep in one text.
   */
  markSavedDataAsSent: (kind: HealthKitKind, keys: string[]) => Promise<void>;
};

/** What each platform's store can do by itself; `createHealthKit` makes the bridge of it. */
export type HealthKitStore = {
  /** Asks what hasn't been asked yet. False where there is no store. */
  askAccess: () => Promise<boolean>;
  /**
   * Totals come as the store has them: with fractions, and also of the day before, with the end of what was measured across
   * the first midnight.
   */
  read: <Kind extends HealthKitKind>(kind: Kind, start: Date, end: Date) => Promise<HealthKitSamples[Kind][]>;
  storeWorkout: (workout: StoredWorkout) => Promise<void>;
  /**
   * Tells that something of a kind has changed, also when the app has to be started for it. The latest call counts, and one
   * without kinds ends it.
   */
  watch: (kinds: readonly HealthKitKind[], onChange: (kind: HealthKitKind) => void) => Promise<void>;
};

// Android's

export const SDK_STATUS = {
  SDK_UNAVAILABLE: 1,
  SDK_UNAVAILABLE_PROVIDER_UPDATE_REQUIRED: 2,
  SDK_AVAILABLE: 3,
} as const;
export type SdkStatus = (typeof SDK_STATUS)[keyof typeof SDK_STATUS];

/** What a record of each type holds besides its times. */
export type HealthConnectFields = {
  Steps: { count: number };
  Weight: { kilograms: number };
  BodyFat: { percentage: number };
  /** Millimetres of mercury. */
  BloodPressure: { systolic: number; diastolic: number };
  RestingHeartRate: { beatsPerMinute: number };
  /** `stage` is "SLEEPING", "LIGHT", "DEEP", "REM", "AWAKE", "OUT_OF_BED" or "UNKNOWN". */
  SleepSession: { stages: { stage: string; startTime: string; endTime: string }[] };
  /** Such as "RUNNING" or "BIKING_STATIONARY". */
  ExerciseSession: { exerciseType: string };
  HeartRate: { samples: { beatsPerMinute: number }[] };
};
/** Read as sums only: kilocalories and kilometres. */
export type HealthConnectTotal = 'ActiveCaloriesBurned' | 'TotalCaloriesBurned' | 'Distance';
export type HealthConnectSum = HealthConnectTotal | 'Steps';
export type HealthConnectType = keyof HealthConnectFields | HealthConnectTotal;

/** Times are ISO texts. What has no length starts and ends at once. */
export type HealthConnectRecord<Type extends keyof HealthConnectFields> = {
  id?: string;
  /** The app that wrote it. */
  dataOrigin?: string;
  startTime: string;
  endTime: string;
} & HealthConnectFields[Type];

/** ISO texts, or date-times that `Date` reads as such. */
export type HealthWindow = { startDate: string; endDate: string };
type HealthConnectChanges = { changesTokenExpired: boolean; hasChanged: boolean; nextChangesToken: string };

export type HealthConnectBridge = {
  /** Can this phone have it? Whether it does, `checkAvailability` tells. */
  isSupported: boolean;
  checkAvailability: () => Promise<SdkStatus>;
  redirectToPlayStore: () => Promise<void>;
  initialize: () => Promise<boolean>;
  /** Asks to read these, also in the background, and gives which of them are granted. */
  requestPermissions: (types: readonly HealthConnectType[]) => Promise<{ recordType: HealthConnectType }[]>;
  grantedPermissions: () => Promise<{ recordType: HealthConnectType }[]>;
  /** Android takes them back when the app ends: until then reading still works. */
  revokePermissions: () => Promise<void>;
  /** All records of the window, however many pages they come in. */
  read: <Type extends keyof HealthConnectFields>(
    type: Type,
    window: HealthWindow,
  ) => Promise<HealthConnectRecord<Type>[]>;
  /** What two apps have both counted counts once. `onlyMeasured` leaves out calories where no app has written any. */
  sum: (type: HealthConnectSum, window: HealthWindow, onlyMeasured?: boolean) => Promise<number | undefined>;
  /** What has changed since the token was given. Without a token it begins. */
  readChanges: (types: readonly HealthConnectType[], token?: string) => Promise<HealthConnectChanges>;
  openSettings: () => void;
  openDataManagement: () => void;
};
