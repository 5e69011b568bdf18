import { filter, from, mergeMap } from 'rxjs';
import { navigateTo, openTab, openTabTrainer } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { refreshMealPlan, refreshProgramAndPhasesAndWorkouts } from '@/common/programs/actions';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { isSafeLink } from '@/core/externalLinks/isSafeLink';
import { PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION, EVENT_FROM } from '@/core/usage/types';
import {
  handleChallengeFinishNotification,
  handleChallengeThresholdNotification,
  openChallengeRulesTab,
  openChallengeScreen,
} from '@/feature/community/challenges/actions';
import { openComments } from '@/feature/community/comments/actions';
import {
  pushNotificationNewMessage,
  pushNotificationOpenThread,
  pushNotificationReportMessage,
} from '@/feature/community/messenger/actions/push';
import { openGroupById } from '@/feature/community/messenger/actions/threads';
import { openNotificationCenter } from '@/feature/notifications/notificationCenter/actions';
import * as opened from '@/feature/notifications/pushes/actions';
import { PUSH_ACTIONS, PushMessageType, type PushRecord } from '@/feature/notifications/pushes/types';
import { pushOpenNutritionComments } from '@/feature/nutrition/dailyNutrition/actions';
import { fetchMealPlan } from '@/feature/nutrition/mealPlanner/actions/plan';
import { fetchGoals, openAllGoals } from '@/feature/progress/goals/actions';
import { openMFPUpsellNotificationLink, storeMfpSyncError } from '@/feature/progress/healthSync/actions';
import { openSessionCredits } from '@/feature/purchases/sessionCredits/actions';
import { openAppointment, openNotificationAppointment } from '@/feature/schedule/appointments/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { openClassAction } from '@/feature/schedule/classes/actions';
import { authorizeSSOLogin } from '@/feature/signIn/login/actions';
import { openCardio } from '@/feature/training/cardio/actions';
import { openDailyWorkout } from '@/feature/training/workoutTracker/actions';

type Creator = { type: string };
type Answer = (record: PushRecord, state: RootState, services: Services) => Action[];

/** What follows from opening a notification. Someone else's old one can still be pressed after they have signed out. */
const onOpening =
  (creators: Creator[], answer: Answer): Epic =>
  (actions, { getState }, services) =>
    actions.pipe(
      ofType<ReturnType<typeof opened.msgOpen>>(...creators.map(({ type }) => type)),
      filter(() => services.User.isSignedIn(getState())),
      mergeMap(({ payload }) => answer(payload?.notification.data ?? {}, getState(), services)),
    );

/** A trainer's phone hears of some changes that concern only the client. */
const forClients =
  (answer: Answer): Answer =>
  (record, state, services) =>
    services.User.isClient(state) ? answer(record, state, services) : [];

const showDay = (state: RootState, { User }: Services) =>
  User.isTrainer(state) ? openTabTrainer('Appts', true) : openTab('Calendar', true);

// Plans and the calendar

const updateTrainigPlanEpic = onOpening(
  [opened.trainerUpdateTrainigPlan],
  forClients((_record, state, { User }) => [
    refreshProgramAndPhasesAndWorkouts(),
    fetchGoals(User.id(state)),
    openTab('Plans', true),
  ]),
);

const updateMealPlanEpic = onOpening(
  [opened.trainerUpdateMealPlan],
  forClients(() => [refreshMealPlan(), openTab('Plans', true)]),
);

const mealPlanUpdatedEpic = onOpening(
  [opened.pushMealPlanUpdated],
  forClients(() => [fetchMealPlan(), openTab('Plans', true)]),
);

const updateCalendarEpic = onOpening(
  [opened.trainerUpdateCalendar],
  forClients(() => [refreshCalendar(), openTab('Calendar', true)]),
);

const canceled: (string | undefined)[] = [
  PUSH_ACTIONS.APPOINTMENT_CANCELED,
  PUSH_ACTIONS.APPOINTMENT_CANCELED_BY_CLIENT,
];
/** Of a canceled appointment only the day is left. */
const updateAppointmentEpic = onOpening(
  [opened.trainerUpdateAppointment],
  ({ appointmentID, type }, state, services) => [
    refreshCalendar(),
    appointmentID && !canceled.includes(type) ? openAppointment({ id: appointmentID }) : showDay(state, services),
  ],
);

/** Only the phone's own reminders lead on: anyone can write a link that names the same action. */
const pushOpenAppointmentEpic = onOpening([opened.pushOpenAppointment], ({ local, eventID }, state, services) =>
  local ? [refreshCalendar(), eventID ? openNotificationAppointment(eventID) : showDay(state, services)] : [],
);

// Messages

const msgOpenEpic = onOpening([opened.msgOpen], (record) => {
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
});

const msgAddUserEpic = onOpening([opened.msgAddUser], ({ userGroupID }) =>
  userGroupID ? [openGroupById(userGroupID)] : [],
);

const pushCommentEpic = onOpening(
  [opened.pushCommentAdd, opened.pushCommentReaction],
  ({ attachType, attachTo, attachToUser }, _state, { PerformanceMetrics }) => {
    if (!attachType || !attachTo || !attachToUser) return [];
    if (attachType === 'dailyNutrition') {
      const source = PERFORMANCE_METRIC_SOURCES.pushNotification.nutritionComment;
      PerformanceMetrics.epicStartPerformanceMetric({ source });
      return [pushOpenNutritionComments(attachTo, attachToUser)];
    }
    return [openComments({ attachTo, type: attachType, attachToUser })];
  },
);

// Workouts and goals

const workoutOpenEpic = onOpening([opened.workoutOpen], ({ dailyWorkoutID, clientID }) =>
  dailyWorkoutID
    ? [openDailyWorkout({ id: dailyWorkoutID, clientID, qlUsageInfo: { from: EVENT_FROM.NOTIFI_CENTER } })]
    : [],
);

const cardioOpenEpic = onOpening([opened.cardioOpen], ({ dailyWorkoutID, clientID }) =>
  dailyWorkoutID && clientID ? [openCardio(dailyWorkoutID, null, clientID)] : [],
);

/** Trainers hear of a client's goals, and have no tab for any of their own. */
const openGoalsEpic = onOpening(
  [opened.textGoalOpen, opened.weightGoalOpen, opened.hitTextGoal, opened.openGoals],
  ({ clientID, userID }, state, { User }) => {
    if (User.isClient(state)) return [fetchGoals(User.id(state)), openTab('GoalsAndHabits', true)];
    const client = clientID ?? userID;
    return client ? [openAllGoals(client)] : [];
  },
);

const appOpenEpic = onOpening([opened.appOpen], (record) => {
  if (record.type === PushMessageType.HIT_TEXT_GOAL) return [opened.hitTextGoal(record)];
  return record.type === PushMessageType.GOAL_NUTRITION_UPDATED ? [opened.openGoals()] : [];
});

// Partners, the club and what it sells

const mfpSyncFailedEpic = onOpening(
  [opened.pushMfpSyncFailed],
  forClients(() => [storeMfpSyncError(), navigateTo(RouteNames.MfpApp)]),
);

const mfpUpsellEpic = onOpening([opened.pushMfpUpsell], () => [openMFPUpsellNotificationLink()]);

const fitbitDisconnectedEpic = onOpening([opened.pushFitbitDisconnected], () => [navigateTo(RouteNames.FitbitApp)]);

const classOpenEpic = onOpening([opened.pushClassOpen], ({ externalEventID, externalApplicationID }) =>
  externalEventID && externalApplicationID
    ? [openClassAction(externalEventID, externalApplicationID, 'openClassDetails')]
    : [],
);

const openPaymentMethodEpic = onOpening([opened.pushOpenPaymentMethod], ({ accountInfoId }) =>
  accountInfoId ? [navigateTo(RouteNames.PaymentMethodInfoXOL, { accountInfoId }, String(accountInfoId))] : [],
);

const openPaymentMethodFailedEpic = onOpening([opened.pushPaymentMethodFailed], ({ accountInfoId }) =>
  accountInfoId
    ? [navigateTo(RouteNames.PaymentMethodInfoXOL, { accountInfoId, paymentFailed: true }, String(accountInfoId))]
    : [],
);

const sessionCreditGiftedEpic = onOpening([opened.pushSessionCreditGifted], () => [openSessionCredits()]);

/** Links stand for notifications too, so anyone can have written where this one leads. */
const follow = (link = '') => {
  const isFollowed = isSafeLink(link);
  if (isFollowed) externalLinks.openApp(link);
  return isFollowed;
};

/** One that leads nowhere can still be read among the others. */
const announcementEpic = onOpening([opened.pushAnnouncement], ({ actionData }) => [
  ...(follow(actionData) ? [] : [openNotificationCenter()]),
  qlUsageThrowEvent(EVENT_ACTION.ANNOUNCEMENT_OPEN),
]);

const openUrlEpic = onOpening([opened.pushOpenUrl], ({ actionData }) => {
  follow(actionData);
  return [];
});

// Challenges

const openChallengeEpic = onOpening([opened.pushOpenChallenge], ({ challengeID }) =>
  challengeID ? [openChallengeScreen(challengeID)] : [],
);

const challengeStartEpic = onOpening([opened.pushChallengeStart], ({ challengeID }, state, { User }) => {
  if (!challengeID) return [];
  return [User.isClient(state) ? openChallengeRulesTab(challengeID) : openChallengeScreen(challengeID)];
});

const challengeThresholdReachedEpic = onOpening(
  [opened.pushChallengeThresholdReached],
  ({ challengeID, levelReached }) =>
    challengeID && levelReached !== undefined ? [handleChallengeThresholdNotification(challengeID, levelReached)] : [],
);

const challengeFinishedEpic = onOpening([opened.pushChallengeFinished], ({ challengeID, currentPosition }) =>
  challengeID && currentPosition !== undefined ? [handleChallengeFinishNotification(challengeID, currentPosition)] : [],
);

/** Links of this kind sign somebody in. Who is in already stays. */
const ssoLoginEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(opened.ssoLogin),
    filter(() => !User.id(getState(), true)),
    mergeMap(({ payload }) => {
      const { loginToken, logintoken, userID, userid } = payload.notification.data;
      const token = loginToken || logintoken;
      return from(token ? [authorizeSSOLogin(token, userID || userid)] : []);
    }),
  );

export const openEpics = combineEpics(
  updateTrainigPlanEpic,
  updateMealPlanEpic,
  mealPlanUpdatedEpic,
  updateCalendarEpic,
  updateAppointmentEpic,
  pushOpenAppointmentEpic,
  msgOpenEpic,
  msgAddUserEpic,
  pushCommentEpic,
  workoutOpenEpic,
  cardioOpenEpic,
  openGoalsEpic,
  appOpenEpic,
  mfpSyncFailedEpic,
  mfpUpsellEpic,
  fitbitDisconnectedEpic,
  classOpenEpic,
  openPaymentMethodEpic,
  openPaymentMethodFailedEpic,
  sessionCreditGiftedEpic,
  announcementEpic,
  openUrlEpic,
  openChallengeEpic,
  challengeStartEpic,
  challengeThresholdReachedEpic,
  challengeFinishedEpic,
  ssoLoginEpic,
);
