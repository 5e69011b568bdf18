/**
 * The types of messages between phone and watch. The last few are exchanged by the native apps: this code neither sends nor
 * reads them.
 */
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

/** The watch's measurements of a workout so far. `bpm` is the current heart rate, `time` is in seconds. */
export type WatchStatsMessage = {
  activeCalories?: number;
  basalCalories?: number;
  bpmAvg?: number;
  bpmMax?: number;
  bpm?: number;
  time?: number;
};
export type WatchEvent = { type: WatchMessageType; message?: WatchStatsMessage };

/** The kinds of taps with which the watch gets the user's attention. */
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
  /** The id of the daily workout or of the cardio entry. */
  id: number;
  activityTitle: string;
  /** The health store's number for this activity. */
  hkWorkoutType: number;
  /** The workout as JSON. Missing for cardio. */
  workoutDetailsStr?: string;
  type: string;
  /** In seconds. */
  timeTarget?: number;
  /** The start of the workout, in milliseconds since 1970. All later messages about this workout contain the same value. */
  timestamp: number;
};
type Answer = { isSuccess: boolean };

/**
 * The connection to the app on the user's watch, which follows a running workout. All calls also work without a watch.
 * `timestamp` is the start of the workout and identifies it. `seconds` is the current time of its clock.
 */
export type WatchBridge = {
  addListener: (name: 'watchEvent', listener: (event: WatchEvent) => void) => { remove: () => void };
  setEnable: (isEnabled: boolean) => void;
  /** Starts a workout on the watch. The watch follows it only if `isSuccess` is true. */
  sendStart: (start: WatchWorkoutStart) => Promise<Answer>;
  sendTimeSync: (timestamp: number, seconds: number) => void;
  sendPause: (timestamp: number, seconds: number) => void;
  sendResume: (timestamp: number, seconds: number) => void;
  sendFinish: (timestamp: number, seconds: number | null) => void;
  sendDiscard: (timestamp: number, seconds: number | null) => void;
  /** Sends the edited exercises to the watch as JSON, so that the watch saves them. */
  updateWorkoutDetails: (details: string, timestamp: number, workDuration: number | null) => Promise<Answer>;
  sendHaptic: (value: unknown, kind: WKHapticType) => void;
  /** True while the watch follows a workout. The watch then vibrates instead of the phone. */
  isCompanionMode: () => Promise<boolean>;
  isPaired: () => Promise<boolean>;
  addWatchFace: (name: string) => void;
};
