import type { UnitsRecord } from '@/common/units/types';
import type { UserSettings } from '@/common/user/types';
import type { WorkoutStatus } from '@/common/workouts/types';
import type { Recent } from '@/core/requests/recent';

export const HEALTH_DATA_TYPE = {
  step: 'step',
  restingHeartRate: 'restingHeartRate',
  bloodPressure: 'bloodPressure',
  calorieOut: 'calorieOut',
  sleep: 'sleep',
  workout: 'workout',
  bodyWeight: 'bodyWeight',
  bodyFat: 'bodyFat',
} as const;
/** The kinds of health data that have a graph of their own. Workouts lie in the calendar, weight and fat in the body stats. */
export type HealthDataType = Exclude<keyof typeof HEALTH_DATA_TYPE, 'workout' | 'bodyWeight' | 'bodyFat'>;
/** Those that can be entered by hand. */
export type AddableHealthDataType = 'restingHeartRate' | 'bloodPressure' | 'sleep';

/** Where an entry comes from. */
export const HEALTH_DATA_SOURCE = {
  manual: 'manual',
  appleHealthKit: 'appleHealthKit',
  healthConnect: 'healthConnect',
} as const;
type HealthDataSource = keyof typeof HEALTH_DATA_SOURCE;

/** Has the watch got the phone's health data? */
export const SYNC_STATUS = { notDetermined: 'notDetermined', synced: 'synced', denied: 'denied' } as const;
export type SyncStatus = keyof typeof SYNC_STATUS;

// What waits for the server

export type GeneralEntry = {
  userID: number;
  type: Exclude<HealthDataType, 'sleep'>;
  date: string;
  source: HealthDataSource;
  data: Partial<Record<string, number>>;
};
export type SleepEntry = { userID: number; source: HealthDataSource; data: SleepPeriod[] };
export type BodyStatusEntry = { userID: number; source: HealthDataSource; date: string } & (
  | { type: 'bodyWeight'; unitWeight: 'kg'; data: { bodyWeight: number } }
  /** In percent. */
  | { type: 'bodyFat'; data: { bodyFat: number } }
);
/** A workout of the phone's health store. Its times are in UTC, its date is local. */
export type ActivityEntry = {
  userID: number;
  /** The store's id of the workout. */
  externalID: string;
  /** One of `CardioTypes`. */
  exerciseID: number;
  externalActivityType: string;
  externalType: 'healthKit' | 'healthConnect';
  from: 'healthKit' | 'healthConnect';
  status: WorkoutStatus;
  /** Both are the duration in seconds. */
  workDuration: number;
  time: number;
  date: string;
  startTime: string;
  endTime: string;
  calories?: number;
  activeCalories?: number;
  /** In `unitDistance`. */
  distance: number;
  unitDistance: UnitsRecord['unitDistance'];
  maxHeartRate?: number;
  avgHeartRate?: number;
  sourceIdentifier: string;
};

/** `params` is the body of the request that delivers the item; `type` says which request that is. */
export type HealthQueueData =
  | { type: 'GENERAL'; params: GeneralEntry }
  | { type: 'SLEEP'; params: SleepEntry }
  | { type: 'BODY_STATS'; params: BodyStatusEntry }
  | { type: 'ACTIVITY'; params: ActivityEntry };

/** A record of the phone's health store that the server is still to get. */
export type HealthQueueItem = {
  id: string;
  /** Android's id of the record, where it has one. */
  externalID?: string;
  /** In UTC, for what an iPhone has measured or recorded once: its `date` is another one in another time zone. */
  measuredAt?: string;
  data: HealthQueueData;
};
export type NewHealthItem = Omit<HealthQueueItem, 'id'>;

/**
 * What the phone's health store has given and the server hasn't got yet, in order of arrival. Filled by the health sync. An
 * item stays until the server has accepted it, also through restarts and the recovery after a crash.
 */
export type HealthDataState = {
  queue: HealthQueueItem[];
  /** Items whose request is under way. */
  processingIDs: string[];
  /**
   * What the server has got, the latest last, by the text that `readingsOf` makes of it, with its time. It isn't sent again,
   * since people may have corrected or deleted it there. Forgotten after a month.
   */
  delivered: Record<string, string>;
  /** This user has connected the iPhone's health store. */
  healthKitPermission: boolean;
  isPairedWatch: boolean;
  /** When Android's health store was last read; empty after it was disconnected. */
  lastSyncedAt?: string;
  /** When workouts were last found in the iPhone's health store, in UTC. */
  workoutsLastSyncedAt?: string;
};

/** The days that a read covers. */
export type SyncWindow = { startDate: string; endDate: string };

/**
 * `sent`: the server has it. By its `date` a record is forgotten after a month. `content` is what it held when it was
 * read, since an app may correct a record and keep its id.
 */
export type SyncedRecord = { date: string; sent?: boolean; content?: string };
/** Which records of Android's health store have been read, by their ids, so that none is queued twice. */
export type HealthConnectState = {
  syncedRecords: Record<string, SyncedRecord>;
  lastCleanupDate: string;
  /** From where the store tells of changes. */
  changesToken: string;
};

/** What was entered by hand. */
export type ManualHealthEntry = {
  /** The user in context when it's left out. */
  userID?: number;
  type: AddableHealthDataType;
  date: string;
  source: 'manual';
  /** The values, or the start and end of a sleep in UTC. */
  data: Partial<Record<string, number>> | { startTime: string; endTime: string };
  addFrom?: string;
};

// Partners

/** What the server last said of a partner. Whether it's connected stands in the user's settings. */
export type PartnerState = { lastSyncedAt: string };
export type FitbitState = PartnerState & { displayFitbitBanner: boolean };
export type PartnerStatus = { connected: boolean; lastSyncedAt?: string };

export type MfpStatus = { connected: boolean; diaryShare: boolean; lastSyncedAt: string | null };
export type MfpState = MfpStatus & {
  /** The sharing of the diary is being changed. */
  isEnableInProgress: boolean;
  /** The last import has failed. */
  mfpSyncErrorFlag: boolean;
  /** The partner's service is up. */
  isHealthy: boolean;
};

// What the server has

/** A record as the server lists it. What `data` holds follows from its kind: `steps`, `systolic` and `diastolic`… */
export type HealthEntry = { id: number; date: string; data: Partial<Record<string, number>> };

/** The one kind of period that counts as sleep. */
export const SLEEP_TYPE = { asleep: 'asleep' } as const;
/** With its times in UTC. */
export type SleepPeriod = { type: string; startTime: string; endTime: string };

/** What was recorded on a day: the values of its kind, and for sleep how many seconds it lasted. */
export type HealthDay = { data: unknown; value?: number };

/** Of a workout that was done with the app. Dates are seconds since 1970, `duration` is in seconds. */
export type FinishedWorkout = {
  /** One of `HKWorkoutActivityTypes`. */
  activityType: number;
  activityTitle: string;
  startDate?: number;
  endDate?: number;
  duration?: number;
};

export type GraphConfig = {
  type: HealthDataType;
  /** In months. Parts of one are weeks. */
  duration: number;
  startDate: string;
  endDate: string;
};

type GraphDays = {
  dataByDate: Record<string, HealthDay>;
  /** Has anything of the kind ever been recorded? */
  addons: { isTracked: boolean };
  /** The first day from which on all days are loaded. Without it nothing is known to be whole. */
  since?: string;
};

/** The graph of health data that is open. Its days are those of one user and one kind, which `key` names. */
export type SelectedGraphState = Partial<GraphConfig> &
  GraphDays & {
    key: string;
    duration: number;
    inProgress: boolean;
    /** The last load has failed, so what is there isn't the whole window. */
    hasFailed: boolean;
    /** By the same key. */
    recent: Recent<GraphDays>;
  };

declare module '@/core/store/state' {
  interface RootState {
    healthData: HealthDataState;
    healthConnect: HealthConnectState;
    selectedGraph: SelectedGraphState;
    withings: PartnerState;
    fitbit: FitbitState;
    garmin: PartnerState;
    mfp: MfpState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    AddHealthData: { type: AddableHealthDataType; addFrom?: string; selectedDate?: string };
    /** `urls` are patterns of the addresses at which the partner is done; `connectedType` is the setting that then changes. */
    WebViewAuth: { uri: string; urls: readonly string[]; title: string; connectedType: keyof UserSettings };
  }
}
