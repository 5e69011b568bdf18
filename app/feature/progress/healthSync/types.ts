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
/** The types of health data that have a graph. Workouts are in the calendar, weight and body fat in the body stats. */
export type HealthDataType = Exclude<keyof typeof HEALTH_DATA_TYPE, 'workout' | 'bodyWeight' | 'bodyFat'>;
/** The types that can be entered manually. */
export type AddableHealthDataType = 'restingHeartRate' | 'bloodPressure' | 'sleep';

/** The source of an entry. */
export const HEALTH_DATA_SOURCE = {
  manual: 'manual',
  appleHealthKit: 'appleHealthKit',
  healthConnect: 'healthConnect',
} as const;
type HealthDataSource = keyof typeof HEALTH_DATA_SOURCE;

/** The values that tell whether the watch has received the phone's health data. */
export const SYNC_STATUS = { notDetermined: 'notDetermined', synced: 'synced', denied: 'denied' } as const;
export type SyncStatus = keyof typeof SYNC_STATUS;

// Types for the data in the queue to the server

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
  /** The workout's id in the health store. */
  externalID: string;
  /** An id in `CardioTypes`. */
  exerciseID: number;
  externalActivityType: string;
  externalType: 'healthKit' | 'healthConnect';
  from: 'healthKit' | 'healthConnect';
  status: WorkoutStatus;
  /** The duration in seconds. */
  workDuration: number;
  /** The same duration as `workDuration`, in seconds. */
  time: number;
  date: string;
  startTime: string;
  endTime: string;
  calories?: number;
  activeCalories?: number;
  /** In the unit `unitDistance`. */
  distance: number;
  unitDistance: UnitsRecord['unitDistance'];
  maxHeartRate?: number;
  avgHeartRate?: number;
  sourceIdentifier: string;
};

/** `type` determines the request that sends the item, and `params` is the request's body. */
export type HealthQueueData =
  | { type: 'GENERAL'; params: GeneralEntry }
  | { type: 'SLEEP'; params: SleepEntry }
  | { type: 'BODY_STATS'; params: BodyStatusEntry }
  | { type: 'ACTIVITY'; params: ActivityEntry };

/** A record of the phone's health store that must be sent to the server. */
export type HealthQueueItem = {
  id: string;
  /** The record's id in Android's health store, if it has one. */
  externalID?: string;
  /**
   * The time of a single measurement in UTC, only from iPhones. Unlike `date`, it stays the same when the phone changes its
   * time zone.
   */
  measuredAt?: string;
  data: HealthQueueData;
};
export type NewHealthItem = Omit<HealthQueueItem, 'id'>;

/**
 * The queue of health data that must be sent to the server, in order of arrival. Filled by the health sync. An item stays in
 * the queue until the server has accepted it, also after a restart or a crash.
 */
export type HealthDataState = {
  queue: HealthQueueItem[];
  /** The ids of the items that are being sent. */
  processingIDs: string[];
  /**
   * The readings that were sent: the text from `readingsOf`, with its time. They aren't sent again, because people may have
   * corrected or deleted them on the server. Removed after a month.
   */
  delivered: Record<string, string>;
  /** True if this user has connected the iPhone's health store. */
  healthKitPermission: boolean;
  isPairedWatch: boolean;
  /** When Android's health store was last read. Empty after it was disconnected. */
  lastSyncedAt?: string;
  /** When the last sync found workouts in the iPhone's health store, in UTC. */
  workoutsLastSyncedAt?: string;
};

/** The range of days that a sync reads. */
export type SyncWindow = { startDate: string; endDate: string };

/**
 * A record of the health store that the app has read. `sent` is true if the server has it. `content` helps to find later
 * corrections, because they keep the record's id. The entry is removed a month after `date`.
 */
export type SyncedRecord = { date: string; sent?: boolean; content?: string };
/** The records of Android's health store that have been read, by id, so that none is queued twice. */
export type HealthConnectState = {
  syncedRecords: Record<string, SyncedRecord>;
  lastCleanupDate: string;
  /** The token with which the health store returns the changes since the last check. */
  changesToken: string;
};

/** A manual entry. */
export type ManualHealthEntry = {
  /** The client to whom the entry belongs. By default the client whose item is open, or the selected user. */
  userID?: number;
  type: AddableHealthDataType;
  date: string;
  source: 'manual';
  /** The values. For sleep, its start and end in UTC. */
  data: Partial<Record<string, number>> | { startTime: string; endTime: string };
  addFrom?: string;
};

// Types for partners: other companies that record health data

/**
 * The time of the last sync with a partner such as Fitbit. The user's settings tell whether the partner's account is connected.
 */
export type PartnerState = { lastSyncedAt: string };
export type FitbitState = PartnerState & { displayFitbitBanner: boolean };
export type PartnerStatus = { connected: boolean; lastSyncedAt?: string };

export type MfpStatus = { connected: boolean; diaryShare: boolean; lastSyncedAt: string | null };
export type MfpState = MfpStatus & {
  /** True while the sharing of the diary is being changed. */
  isEnableInProgress: boolean;
  /** True if the last sync has failed. */
  mfpSyncErrorFlag: boolean;
  /** False if the service of MyFitnessPal has a problem. */
  isHealthy: boolean;
};

// Types for health data on the server

/** A record as the server sends it. The fields in `data` depend on the type, such as `steps`, or `systolic` and `diastolic`. */
export type HealthEntry = { id: number; date: string; data: Partial<Record<string, number>> };

/** The only type of period that counts as sleep. */
export const SLEEP_TYPE = { asleep: 'asleep' } as const;
/** Times are in UTC. */
export type SleepPeriod = { type: string; startTime: string; endTime: string };

/** The data of one day. For sleep, `value` is its length in seconds. */
export type HealthDay = { data: unknown; value?: number };

/** A workout that was done with the app. The dates are in seconds since 1970, and `duration` is in seconds. */
export type FinishedWorkout = {
  /** A value of `HKWorkoutActivityTypes`. */
  activityType: number;
  activityTitle: string;
  startDate?: number;
  endDate?: number;
  duration?: number;
};

export type GraphConfig = {
  type: HealthDataType;
  /** In months. Values below 1 are weeks. */
  duration: number;
  startDate: string;
  endDate: string;
};

type GraphDays = {
  dataByDate: Record<string, HealthDay>;
  /** True if any data of this type was ever recorded. */
  addons: { isTracked: boolean };
  /** All days from this one on are loaded. `undefined` if no range is complete. */
  since?: string;
};

/** The open graph of health data. `key` names the user and the type to which its days belong. */
export type SelectedGraphState = Partial<GraphConfig> &
  GraphDays & {
    key: string;
    duration: number;
    inProgress: boolean;
    /** True if the last load has failed. The shown days may then be incomplete. */
    hasFailed: boolean;
    /** The days of the last graphs, by `key`. */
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
    /**
     * The web page has reached its end when its address matches one of the patterns in `urls`. `connectedType` is the
     * user's setting that tells whether the account is connected.
     */
    WebViewAuth: { uri: string; urls: readonly string[]; title: string; connectedType: keyof UserSettings };
  }
}
