import { REMINDER_ACTION } from '@/feature/schedule/reminders/types';

/**
 * The events that the server reports with a push and also in the notification centre. The values are the server's
 * names.
 */
export const EVENTS = {
  APPOINTMENT_SCHEDULED: 'appointmentScheduled',
  APPOINTMENT_RESCHEDULED: 'appointmentRescheduled',
  APPOINTMENT_CANCELED: 'appointmentCanceled',
  APPOINTMENT_CANCELED_BY_CLIENT: 'appointmentCanceledByClient',
  PERSONAL_BEST: 'personalBest',
  MFP_SYNC_FAILED: 'mfpSyncFailed',
  MEAL_PLAN_UPDATED: 'mealPlan.updated',
  TEXT_GOAL_OPEN: 'goal.textGoal.updated',
  WEIGHT_GOAL_OPEN: 'goal.weightGoal.updated',
  CREDIT_CARD_EXPIRES_SOON: 'member.creditcard.expires.soon',
  CREDIT_CARD_EXPIRED: 'member.creditcard.expired',
  PAYMENT_METHOD_FAILED: 'member.paymentmethod.failure',
  MFP_UPSELL: 'mfpUpsell',
  ANNOUNCEMENT: 'announcement',
  CHALLENGE_START: 'challenge.start',
  CHALLENGE_PARTICIPANT_ADDED: 'challenge.participantAdded',
  CHALLENGE_THRESHOLD_PASSED: 'challenge.thresholdPassed',
  CHALLENGE_FINISH: 'challenge.finish',
  CHALLENGE_WEEKLY_TRAINER: 'challenge.weeklyTrainer',
  CHALLENGE_WEEKLY_CLIENT: 'challenge.weeklyParticipant',
  CHALLENGE_LEADER_BOARD_TOP: 'challenge.leaderBoardTop3',
} as const;

/** The names of all pushes, and of links that work like one. A push contains the name as its action or as its type. */
export const PUSH_ACTIONS = {
  ...EVENTS,
  TRAINER_UPDATE_TRAINIG_PLAN: 'trainerUpdate.trainingPlan',
  TRAINING_UPDATE_MEAL_PLAN: 'trainerUpdate.mealPlan',
  TRAINER_UPDATE_CALENDAR: 'trainerUpdate.calendar',
  REFRESH_CAL: 'refreshCal',
  REFRESH_VIDEO_WELCOME_VIDEO: 'refreshVideo.welcomeVideo',
  REFRESH_VIDEO_PROFILE_VIDEO: 'refreshVideo.profileVideo',
  REFRESH_VIDEO_EXERCISE_VIDEO: 'refreshVideo.exerciseVideo',
  MSG_OPEN: 'msg.open',
  WORKOUT_OPEN: 'workout.open',
  DAILYWORKOUT_OPEN: 'dailyWorkout.open',
  CARDIO_OPEN: 'cardio.open',
  DAILYCARDIO_OPEN: 'dailyCardio.open',
  APP_OPEN: 'app.open',
  COMMENT_ADD: 'comment.add',
  COMMENT_REACTION: 'comment.reaction',
  LOGIN: 'login',
  WAITLIST_TO_FREE_SPOT: 'waitlistToFreeSpot.calendar',
  SESSION_CREDIT_GIFTED: 'sessionCredit.gifted',
  INTEGRATION_DISCONNECT: 'integration.disconnect',
  INTEGRATION_FITBIT: 'fitbit',
  OPEN_URL: 'open.url',
  // Names of the phone's own reminders
  LOCAL_OPEN_CALENDAR: REMINDER_ACTION.CALENDAR,
  LOCAL_OPEN_APPOINTMENT: REMINDER_ACTION.APPOINTMENT,
} as const;

/** The types of the pushes that have the action "msg.open" or "app.open". */
export const PushMessageType = {
  MSG_NEW: 'msg.new',
  MSG_REACTION: 'msg.reaction',
  MSG_ADD_USER: 'msg.addUser',
  MSG_REPORT: 'msg.report',
  HIT_TEXT_GOAL: 'hitTextGoal',
  GOAL_NUTRITION_UPDATED: 'goal.nutrition.updated',
} as const;

/** The type of the notification that a quick reply couldn't be sent. */
export const REPLY_ERROR = 'local.error.inlineReply';

/** The numeric fields of a record. */
export const NUMBERS = [
  'appointmentID',
  'attachTo',
  'attachToUser',
  'challengeID',
  'clientID',
  'currentPosition',
  'dailyWorkoutID',
  'eventID',
  'exerciseID',
  'imageID',
  'levelReached',
  'messageID',
  'threadID',
  'userGroupID',
  'userID',
  'userid',
] as const;
export const TEXTS = [
  'action',
  'actionData',
  'attachType',
  'goalType',
  'loginToken',
  'logintoken',
  'type',
  'workoutType',
] as const;
/** The ids of other systems. They may be text or numbers, so they aren't converted. */
export const FOREIGN_IDS = ['accountInfoId', 'externalApplicationID', 'externalEventID'] as const;
/** The details of a notification, or of a link that works like one. */
export type PushRecord = Partial<
  Record<(typeof NUMBERS)[number], number> &
    Record<(typeof TEXTS)[number], string> &
    Record<(typeof FOREIGN_IDS)[number], string | number>
> & {
  /** True for a reminder that the phone has shown by itself. */
  local?: boolean;
};

/** A phone's registration for pushes. */
export type PushDeviceInfo = {
  platform: 1 | 2;
  /** The push token. */
  objectID: string;
  version: string;
  /** The phone's model name. It is used in place of an id, because phones give apps no device id. */
  deviceUUID: string;
  appCode: string;
  deviceDetail: string;
};

/** The push token that is registered with the server. Empty until then. */
export type DeviceState = { token: string };

declare module '@/core/store/state' {
  interface RootState {
    device: DeviceState;
  }
}
