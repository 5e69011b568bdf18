import { createAction } from '@/core/store/action';
import type { PushDeviceInfo, PushRecord } from '@/feature/notifications/pushes/types';

// Actions for registering this device for push notifications

/** Gets the phone's push token and registers it with the server. */
export const requestPushToken = createAction('REQUEST_PUSH_TOKEN');
/** Sends the push token to the server. With `withTest`, the server then sends a test push. */
export const registerPush = createAction<PushDeviceInfo & { withTest?: boolean }>('REGISTER_PUSH');
/** Tells the server that the app is being used on this device. */
export const devicePing = createAction('DEVICE_PING');
/** Asks the server to send a test push to this device. */
export const testPush = createAction('TEST_PUSH');
export const savePushToken = createAction<string>('SAVE_PUSH_TOKEN');

// Actions for a pressed notification, or for a link that works like one

const opened = (type: string) => createAction(type, (data: PushRecord) => ({ payload: { notification: { data } } }));

export const trainerUpdateTrainigPlan = opened('PUSH_OPEN_TRAINING_PLAN');
export const trainerUpdateMealPlan = opened('PUSH_OPEN_MEAL_PLAN');
export const trainerUpdateCalendar = opened('PUSH_OPEN_CALENDAR');
export const trainerUpdateAppointment = opened('PUSH_OPEN_UPDATED_APPOINTMENT');
/** Opens the appointment, or the day, of a reminder. */
export const pushOpenAppointment = opened('PUSH_OPEN_APPOINTMENT');
export const msgOpen = opened('PUSH_OPEN_MESSAGE');
export const msgAddUser = opened('PUSH_OPEN_GROUP');
export const workoutOpen = opened('PUSH_OPEN_WORKOUT');
export const cardioOpen = opened('PUSH_OPEN_CARDIO');
export const appOpen = opened('PUSH_OPEN_APP');
export const textGoalOpen = opened('PUSH_OPEN_TEXT_GOAL');
export const weightGoalOpen = opened('PUSH_OPEN_WEIGHT_GOAL');
export const hitTextGoal = opened('PUSH_HIT_TEXT_GOAL');
export const openGoals = opened('PUSH_OPEN_GOALS');
/** Opens the conversation in which a quick reply couldn't be sent. */
export const pushReplyFailed = opened('PUSH_OPEN_FAILED_REPLY');
export const pushCommentAdd = opened('PUSH_OPEN_COMMENT');
export const pushCommentReaction = opened('PUSH_OPEN_COMMENT_REACTION');
export const ssoLogin = opened('PUSH_SSO_LOGIN');
export const pushClassOpen = opened('PUSH_OPEN_CLASS');
export const pushOpenPaymentMethod = opened('PUSH_OPEN_PAYMENT_METHOD');
export const pushPaymentMethodFailed = opened('PUSH_OPEN_FAILED_PAYMENT_METHOD');
export const pushSessionCreditGifted = opened('PUSH_OPEN_SESSION_CREDITS');
export const pushMfpSyncFailed = opened('PUSH_OPEN_MFP');
export const pushMfpUpsell = opened('PUSH_OPEN_MFP_UPSELL');
export const pushMealPlanUpdated = opened('PUSH_OPEN_MEAL_PLANNER');
export const pushFitbitDisconnected = opened('PUSH_OPEN_FITBIT');
export const pushAnnouncement = opened('PUSH_OPEN_ANNOUNCEMENT');
export const pushOpenUrl = opened('PUSH_OPEN_URL');
export const pushOpenChallenge = opened('PUSH_OPEN_CHALLENGE');
export const pushChallengeStart = opened('PUSH_OPEN_STARTED_CHALLENGE');
export const pushChallengeThresholdReached = opened('PUSH_OPEN_CHALLENGE_THRESHOLD');
export const pushChallengeFinished = opened('PUSH_OPEN_FINISHED_CHALLENGE');

// Actions for a push that makes data on this device out of date

export const updateTrainingPlanSilent = createAction('SILENT_TRAINING_PLAN');
export const trainerUpdateMealPlanSilent = createAction('SILENT_MEAL_PLAN');
export const trainerUpdateAppointmentSilent = createAction('SILENT_APPOINTMENT');
export const trainerCancelAppointmentSilent = createAction('SILENT_CANCELED_APPOINTMENT');
export const trainerUpdateCalendarSilent = createAction('SILENT_CALENDAR');
export const sessionCreditGiftedSilent = createAction('SILENT_SESSION_CREDIT');
export const refreshCalSilent = createAction('SILENT_REFRESH_CALENDAR');
/** The actions for pushes which say that another user has changed the calendar. */
export const calendarSilents = [
  trainerUpdateAppointmentSilent,
  trainerCancelAppointmentSilent,
  trainerUpdateCalendarSilent,
  refreshCalSilent,
];
export const refreshWelcomeVideoSilent = createAction('SILENT_WELCOME_VIDEO');
export const refreshProfileVideoSilent = createAction('SILENT_PROFILE_VIDEO');
export const refreshExerciseVideoSilent = opened('SILENT_EXERCISE_VIDEO');
export const pushMfpSyncFailedSilent = createAction('SILENT_MFP_SYNC_FAILED');
export const openMealPlannerSilent = createAction('SILENT_MEAL_PLANNER');
export const pushChallengeStartSilent = createAction('SILENT_CHALLENGE_START');
