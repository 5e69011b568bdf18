/** What phone and watch tell each other. The last line is between the two programs: the app neither sends nor reads it. */
export const WatchMessageType = {
  companionStat: 'companionStat',
  companionPause: 'companionPause',
  companionResume: 'companionResume',
  companionFinish: 'companionFinish',
  companionDiscard: 'companionDiscard',
  companionStart: 'companionStart',
  companionStartResult: 'companionStartResult',
  companionHaptic: 'companionHaptic',
  companionIsPendingResponse: 'companionIsPendingResponse',
  watchContext: 'watchContext',
  iosContext: 'iosContext',
  contextRequest: 'contextRequest',
  updateTodayList: 'updateTodayList',
  watchInfo: 'watchInfo',
} as const;
export type WatchMessageType = (typeof WatchMessageType)[keyof typeof WatchMessageType];

/** What the watch has measured of a workout so far; `bpm` is the heart rate of the moment, `time` counts seconds. */
export type WatchStatsMessage = {
  activeCalories?: number;
  basalCalories?: number;
  bpmAvg?: number;
  bpmMax?: number;
  bpm?: number;
  time?: number;
};
export type WatchEvent = { type: WatchMessageType; message?: WatchStatsMessage };

/** How the watch taps the wrist. */
export enum WKHapticType {
  notification,
  directionUp,
  directionDown,
  success,
  failure,
  retry,
  start,
  stop,
  click,
}

export type WatchWorkoutStart = {
  /** That of the daily workout, or of the cardio entry. */
  id: number;
  activityTitle: string;
  /** The health store's number for this kind of activity. */
  hkWorkoutType: number;
  /** The workout as JSON; cardio has none. */
  workoutDetailsStr?: string;
  type: string;
  /** Seconds. */
  timeTarget?: number;
  /** When it was started, in milliseconds since the epoch. All that is said of it later carries the same. */
  timestamp: number;
};
type Answer = { isSuccess: boolean };

/**
 * The way to the app on the user's watch, which follows a running workout. Every call is accepted also without a watch.
 * `timestamp` names the workout by its start, and `seconds` says where its clock stands.
 */
export type WatchBridge = {
  addListener: (name: 'watchEvent', listener: (event: WatchEvent) => void) => { remove: () => void };
  setEnable: (isEnabled: boolean) => void;
  /** Only with `isSuccess` does the watch follow. */
  sendStart: (start: WatchWorkoutStart) => Promise<Answer>;
  sendTimeSync: (timestamp: number, seconds: number) => void;
  sendPause: (timestamp: number, seconds: number) => void;
  sendResume: (timestamp: number, seconds: number) => void;
  sendFinish: (timestamp: number, seconds: number | null) => void;
  sendDiscard: (timestamp: number, seconds: number | null) => void;
  /** Gives the watch the exercises as edited, as JSON, for it to save. */
  updateWorkoutDetails: (details: string, timestamp: number, workDuration: number | null) => Promise<Answer>;
  sendHaptic: (value: unknown, kind: WKHapticType) => void;
  /** As long as it is, the watch taps in place of the phone. */
  isCompanionMode: () => Promise<boolean>;
  isPaired: () => Promise<boolean>;
  addWatchFace: (name: string) => void;
};
