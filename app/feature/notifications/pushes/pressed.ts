import {
  pushNotificationNewMessage,
  pushNotificationOpenThread,
  pushNotificationReportMessage,
} from '@/feature/community/messenger/actions/push';
import { openGroupById, openMessengerThread } from '@/feature/community/messenger/actions/threads';
import type { Opening } from '@/feature/notifications/notificationCenter/notificationCenter';
import {
  type Open,
  openers,
  openItemComments,
  type Reader,
} from '@/feature/notifications/notificationCenter/openNotification';
import * as opened from '@/feature/notifications/pushes/actions';
import {
  PUSH_ACTIONS as ACTIONS,
  PushMessageType,
  type PushRecord,
  REPLY_ERROR,
} from '@/feature/notifications/pushes/types';
import { storeMfpSyncError } from '@/feature/progress/healthSync/actions';
import { openNotificationAppointment } from '@/feature/schedule/appointments/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';

/**
 * Opens the screen only if the user is a client. Trainers get the same pushes, but don't need the screen, because the
 * changes concern only the client.
 */
const forClients =
  (open: Open): Open =>
  (record, reader, services) =>
    reader.isClient ? open(record, reader, services) : [];

/** Opens the screen only if the push contains the given field. */
const given =
  (field: keyof PushRecord, open: Open): Open =>
  (record, reader, services) =>
    record[field] === undefined ? [] : open(record, reader, services);

const choose =
  (find: (record: PushRecord, reader: Reader) => Opening): Open =>
  (record, reader, services) =>
    openers[find(record, reader)](record, reader, services);

const openMessage: Open = (record) => {
  switch (record.type) {
    case PushMessageType.MSG_NEW:
    case PushMessageType.MSG_REACTION:
      return [pushNotificationNewMessage(record)];
    case PushMessageType.MSG_ADD_USER:
      return [opened.msgAddUser(record)];
    case PushMessageType.HIT_TEXT_GOAL:
      return [opened.hitTextGoal(record)];
    case PushMessageType.MSG_REPORT:
      return [pushNotificationReportMessage(record)];
    default:
      return [pushNotificationOpenThread(record)];
  }
};

/** Opens the conversation in which a quick reply couldn't be sent. */
const openConversation: Open = ({ userGroupID, threadID }) => {
  if (userGroupID) return [openGroupById(userGroupID)];
  return threadID ? [openMessengerThread(threadID)] : [];
};

/**
 * Opens the appointment of a reminder. Only for reminders of this phone, because anyone can write a link with the same action.
 */
const openReminder: Open = ({ local, eventID }, ...rest) => {
  if (!local) return [];
  return eventID ? [refreshCalendar(), openNotificationAppointment(eventID)] : openers.openCalendar({}, ...rest);
};

const openFailedSync: Open = (...args) => [storeMfpSyncError(), ...openers.openMfpAppScreen(...args)];

const openForApp: Open = (record) => {
  if (record.type === PushMessageType.HIT_TEXT_GOAL) return [opened.hitTextGoal(record)];
  return record.type === PushMessageType.GOAL_NUTRITION_UPDATED ? [opened.openGoals(record)] : [];
};

type Row = {
  /** The pushes that this entry of the table handles, by their `action`. */
  actions?: readonly string[];
  /**
   * The pushes that this entry of the table handles, by their `type`. Used if pushes about several events have the same
   * `action`.
   */
  types?: readonly string[];
  /**
   * Creates the action that is dispatched when the user presses the push. An entry without `actions` and `types`
   * doesn't handle any push itself: other entries dispatch its action.
   */
  hears: typeof opened.msgOpen;
  /** Returns the actions that open the screen. Not set if a separate epic handles the push. */
  opens?: Open;
};

const canceled: readonly string[] = [ACTIONS.APPOINTMENT_CANCELED, ACTIONS.APPOINTMENT_CANCELED_BY_CLIENT];

/** What happens when the user presses a push, or follows a link that works like one. Other pushes only open the app. */
export const pressed: readonly Row[] = [
  { actions: [ACTIONS.LOGIN], hears: opened.ssoLogin },

  // Pushes about plans and the calendar
  {
    actions: [ACTIONS.TRAINER_UPDATE_TRAINIG_PLAN],
    hears: opened.trainerUpdateTrainigPlan,
    opens: forClients(openers.openTrainingPlan),
  },
  {
    actions: [ACTIONS.TRAINING_UPDATE_MEAL_PLAN],
    hears: opened.trainerUpdateMealPlan,
    opens: forClients(openers.openTrainingPlan),
  },
  {
    types: [ACTIONS.MEAL_PLAN_UPDATED],
    hears: opened.pushMealPlanUpdated,
    opens: forClients(openers.openMealPlanner),
  },
  {
    actions: [ACTIONS.TRAINER_UPDATE_CALENDAR],
    hears: opened.trainerUpdateCalendar,
    opens: forClients(openers.openCalendar),
  },
  {
    types: [ACTIONS.APPOINTMENT_SCHEDULED, ACTIONS.APPOINTMENT_RESCHEDULED, ...canceled],
    hears: opened.trainerUpdateAppointment,
    opens: choose(({ type = '' }) => (canceled.includes(type) ? 'openCalendar' : 'openAppointment')),
  },
  {
    actions: [ACTIONS.LOCAL_OPEN_CALENDAR, ACTIONS.LOCAL_OPEN_APPOINTMENT],
    hears: opened.pushOpenAppointment,
    opens: openReminder,
  },

  // Pushes about messages
  { actions: [ACTIONS.MSG_OPEN], hears: opened.msgOpen, opens: openMessage },
  { hears: opened.msgAddUser, opens: openers.openGroup },
  { types: [REPLY_ERROR], hears: opened.pushReplyFailed, opens: openConversation },
  { actions: [ACTIONS.COMMENT_ADD], hears: opened.pushCommentAdd, opens: given('attachToUser', openItemComments) },
  {
    actions: [ACTIONS.COMMENT_REACTION],
    hears: opened.pushCommentReaction,
    opens: given('attachToUser', openItemComments),
  },

  // Pushes about workouts and goals
  {
    actions: [ACTIONS.WORKOUT_OPEN, ACTIONS.DAILYWORKOUT_OPEN, ACTIONS.PERSONAL_BEST],
    hears: opened.workoutOpen,
    opens: openers.openDailyWorkout,
  },
  {
    actions: [ACTIONS.CARDIO_OPEN, ACTIONS.DAILYCARDIO_OPEN],
    hears: opened.cardioOpen,
    opens: given('clientID', openers.openCardio),
  },
  { actions: [ACTIONS.TEXT_GOAL_OPEN], hears: opened.textGoalOpen, opens: openers.openGoal },
  { actions: [ACTIONS.WEIGHT_GOAL_OPEN], hears: opened.weightGoalOpen, opens: openers.openGoal },
  { actions: [ACTIONS.APP_OPEN], hears: opened.appOpen, opens: openForApp },
  { hears: opened.hitTextGoal, opens: openers.openGoal },
  { hears: opened.openGoals, opens: openers.openGoal },

  // Pushes about partner companies, the club and what it sells
  { types: [ACTIONS.MFP_SYNC_FAILED], hears: opened.pushMfpSyncFailed, opens: forClients(openFailedSync) },
  { actions: [ACTIONS.MFP_UPSELL], hears: opened.pushMfpUpsell, opens: openers.openMFPUpsellLink },
  { types: [ACTIONS.INTEGRATION_FITBIT], hears: opened.pushFitbitDisconnected, opens: openers.openFitbitIntegration },
  { actions: [ACTIONS.WAITLIST_TO_FREE_SPOT], hears: opened.pushClassOpen, opens: openers.openClassDetails },
  {
    actions: [ACTIONS.CREDIT_CARD_EXPIRES_SOON, ACTIONS.CREDIT_CARD_EXPIRED],
    hears: opened.pushOpenPaymentMethod,
    opens: openers.openPaymentMethod,
  },
  {
    actions: [ACTIONS.PAYMENT_METHOD_FAILED],
    hears: opened.pushPaymentMethodFailed,
    opens: openers.openPaymentMethodFailed,
  },
  {
    actions: [ACTIONS.SESSION_CREDIT_GIFTED],
    hears: opened.pushSessionCreditGifted,
    opens: openers.openSessionCredits,
  },
  { actions: [ACTIONS.ANNOUNCEMENT], hears: opened.pushAnnouncement, opens: openers.openAnnouncement },
  { actions: [ACTIONS.OPEN_URL], hears: opened.pushOpenUrl, opens: openers.openExternalLink },

  // Pushes about challenges
  {
    actions: [ACTIONS.CHALLENGE_START, ACTIONS.CHALLENGE_PARTICIPANT_ADDED],
    hears: opened.pushChallengeStart,
    opens: choose((_record, { isClient }) => (isClient ? 'openChallengeTabRules' : 'openChallenge')),
  },
  {
    actions: [ACTIONS.CHALLENGE_THRESHOLD_PASSED],
    hears: opened.pushChallengeThresholdReached,
    opens: given('levelReached', openers.challengeThresholdPassed),
  },
  {
    actions: [ACTIONS.CHALLENGE_FINISH],
    hears: opened.pushChallengeFinished,
    opens: given('currentPosition', openers.challengeFinished),
  },
  {
    actions: [ACTIONS.CHALLENGE_WEEKLY_TRAINER, ACTIONS.CHALLENGE_WEEKLY_CLIENT, ACTIONS.CHALLENGE_LEADER_BOARD_TOP],
    hears: opened.pushOpenChallenge,
    opens: openers.openChallenge,
  },
];
