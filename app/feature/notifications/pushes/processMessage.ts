import { crashLogger } from '@/core/errors/crashLogger';
import type { Action } from '@/core/store/action';
import { openGroupById, openMessengerThread } from '@/feature/community/messenger/actions/threads';
import * as opened from '@/feature/notifications/pushes/actions';
import { readRecord } from '@/feature/notifications/pushes/payloads';
import { PUSH_ACTIONS as ACTIONS, type PushRecord, REPLY_ERROR } from '@/feature/notifications/pushes/types';

type Creator = (record: PushRecord) => Action;

/** What pressing a notification leads to, by its action. The others only bring the app to the front. */
const openActions = new Map<string | undefined, Creator>([
  [ACTIONS.TRAINER_UPDATE_TRAINIG_PLAN, opened.trainerUpdateTrainigPlan],
  [ACTIONS.TRAINING_UPDATE_MEAL_PLAN, opened.trainerUpdateMealPlan],
  [ACTIONS.TRAINER_UPDATE_CALENDAR, opened.trainerUpdateCalendar],
  [ACTIONS.MSG_OPEN, opened.msgOpen],
  [ACTIONS.WORKOUT_OPEN, opened.workoutOpen],
  [ACTIONS.DAILYWORKOUT_OPEN, opened.workoutOpen],
  [ACTIONS.PERSONAL_BEST, opened.workoutOpen],
  [ACTIONS.CARDIO_OPEN, opened.cardioOpen],
  [ACTIONS.DAILYCARDIO_OPEN, opened.cardioOpen],
  [ACTIONS.APP_OPEN, opened.appOpen],
  [ACTIONS.TEXT_GOAL_OPEN, opened.textGoalOpen],
  [ACTIONS.WEIGHT_GOAL_OPEN, opened.weightGoalOpen],
  [ACTIONS.COMMENT_ADD, opened.pushCommentAdd],
  [ACTIONS.COMMENT_REACTION, opened.pushCommentReaction],
  [ACTIONS.LOGIN, opened.ssoLogin],
  [ACTIONS.WAITLIST_TO_FREE_SPOT, opened.pushClassOpen],
  [ACTIONS.CREDIT_CARD_EXPIRES_SOON, opened.pushOpenPaymentMethod],
  [ACTIONS.CREDIT_CARD_EXPIRED, opened.pushOpenPaymentMethod],
  [ACTIONS.PAYMENT_METHOD_FAILED, opened.pushPaymentMethodFailed],
  [ACTIONS.SESSION_CREDIT_GIFTED, opened.pushSessionCreditGifted],
  [ACTIONS.MFP_UPSELL, opened.pushMfpUpsell],
  [ACTIONS.ANNOUNCEMENT, opened.pushAnnouncement],
  [ACTIONS.OPEN_URL, opened.pushOpenUrl],
  [ACTIONS.CHALLENGE_START, opened.pushChallengeStart],
  [ACTIONS.CHALLENGE_PARTICIPANT_ADDED, opened.pushChallengeStart],
  [ACTIONS.CHALLENGE_THRESHOLD_PASSED, opened.pushChallengeThresholdReached],
  [ACTIONS.CHALLENGE_FINISH, opened.pushChallengeFinished],
  [ACTIONS.CHALLENGE_WEEKLY_TRAINER, opened.pushOpenChallenge],
  [ACTIONS.CHALLENGE_WEEKLY_CLIENT, opened.pushOpenChallenge],
  [ACTIONS.CHALLENGE_LEADER_BOARD_TOP, opened.pushOpenChallenge],
  [ACTIONS.LOCAL_OPEN_CALENDAR, opened.pushOpenAppointment],
  [ACTIONS.LOCAL_OPEN_APPOINTMENT, opened.pushOpenAppointment],
]);
/** Some actions cover several events, which their types tell apart. */
const openActionsByType = new Map<string | undefined, Creator>([
  [ACTIONS.MFP_SYNC_FAILED, opened.pushMfpSyncFailed],
  [ACTIONS.MEAL_PLAN_UPDATED, opened.pushMealPlanUpdated],
  [ACTIONS.INTEGRATION_FITBIT, opened.pushFitbitDisconnected],
  [ACTIONS.APPOINTMENT_SCHEDULED, opened.trainerUpdateAppointment],
  [ACTIONS.APPOINTMENT_RESCHEDULED, opened.trainerUpdateAppointment],
  [ACTIONS.APPOINTMENT_CANCELED, opened.trainerUpdateAppointment],
  [ACTIONS.APPOINTMENT_CANCELED_BY_CLIENT, opened.trainerUpdateAppointment],
]);

/** The conversation in which an answer from a notification got lost. */
const openConversation = ({ userGroupID, threadID }: PushRecord): Action[] => {
  if (userGroupID) return [openGroupById(userGroupID)];
  return threadID ? [openMessengerThread(threadID)] : [];
};

/** The actions that opening a notification leads to, or a link that stands for one. */
export const processMessage = ({ data }: { data: Record<string, unknown> }): Action[] => {
  try {
    const record = readRecord(data);
    if (record.type === REPLY_ERROR) return openConversation(record);
    const open = openActionsByType.get(record.type) ?? openActions.get(record.action);
    return open ? [open(record)] : [];
  } catch (error) {
    crashLogger.log('Failed to parse notification during processMessage');
    crashLogger.recordError(error);
    return [];
  }
};
