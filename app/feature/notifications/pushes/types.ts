import { REMINDER_ACTION } from '@/feature/schedule/reminders/types';

/** What has happened, by the name that it has both as a push and in the notification centre. */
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

/** The names by which pushes, and links that stand for one, say what has happened: as their action, or as its type. */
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
  // Of the phone's own reminders
  LOCAL_OPEN_CALENDAR: REMINDER_ACTION.CALENDAR,
  LOCAL_OPEN_APPOINTMENT: REMINDER_ACTION.APPOINTMENT,
} as const;

/** What "msg.open" and "app.open" are about. */
export const PushMessageType = {
  MSG_NEW: 'msg.new',
  MSG_REACTION: 'msg.reaction',
  MSG_ADD_USER: 'msg.addUser',
  MSG_REPORT: 'msg.report',
  HIT_TEXT_GOAL: 'hitTextGoal',
  GOAL_NUTRITION_UPDATED: 'goal.nutrition.updated',
} as const;

/** The notification that says that an answer given from another one didn't arrive. */
export const REPLY_ERROR = 'local.error.inlineReply';

/** Of a record's fields, those that are numbers. */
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
/** The ids of other systems, which are kept as they come. */
export const FOREIGN_IDS = ['accountInfoId', 'externalApplicationID', 'externalEventID'] as const;
/** What a notification, or a link that stands for one, is about. */
export type PushRecord = Partial<
  Record<(typeof NUMBERS)[number], number> &
    Record<(typeof TEXTS)[number], string> &
    Record<(typeof FOREIGN_IDS)[number], string | number>
> & {
  /** The phone has shown it by itself, as a reminder. */
  local?: boolean;
};

/** A phone, as the server knows it. */
export type PushDeviceInfo = {
  platform: 1 | 2;
  /** The push token. */
  objectID: string;
  version: string;
  /** The model: phones give apps no id of their own. */
  deviceUUID: string;
  appCode: string;
  deviceDetail: string;
};

/** The push token under which this device is known to the server; empty until it is registered. */
export type DeviceState = { token: string };

declare module '@/core/store/state' {
  interface RootState {
    device: DeviceState;
  }
}
