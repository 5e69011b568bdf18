/** The kinds of health data that have a graph of their own. */
export const HEALTH_DATA_TYPE = {
  step: 'step',
  restingHeartRate: 'restingHeartRate',
  bloodPressure: 'bloodPressure',
  calorieOut: 'calorieOut',
  sleep: 'sleep',
} as const;
export type HealthDataType = (typeof HEALTH_DATA_TYPE)[keyof typeof HEALTH_DATA_TYPE];

/** A record of the phone's health store that the server is still to get. */
export type HealthQueueItem = {
  id: string;
  /** The health store's own id of the record, where it has one. */
  externalID?: string;
  /** `params` is the body of the request that delivers the item; `type` says which request that is. */
  data: { type: 'GENERAL' | 'SLEEP' | 'ACTIVITY' | 'BODY_STATS'; params: Record<string, unknown> };
};

/**
 * What the phone's health store has given and the server hasn't got yet, in order of arrival. Filled by the health sync. An
 * item stays until the server has accepted it, also through restarts and the recovery after a crash.
 */
export type HealthDataState = { queue: HealthQueueItem[] };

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

/** The graph of health data that is open. Its days are those of one user and one kind. */
export type SelectedGraphState = Partial<GraphConfig> & {
  duration: number;
  inProgress: boolean;
  dataByDate: Record<string, HealthDay>;
  /** Has anything of the kind ever been recorded? */
  addons: { isTracked: boolean };
};

declare module '@/core/store/state' {
  interface RootState {
    healthData: HealthDataState;
    selectedGraph: SelectedGraphState;
  }
}
