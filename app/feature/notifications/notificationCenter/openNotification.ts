import { getCurrentDate } from '@/common/dates/timeHelpers';
import { navigateTo, openTab, openTabTrainer } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { refreshMealPlan, refreshProgramAndPhasesAndWorkouts } from '@/common/programs/actions';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { isSafeLink } from '@/core/externalLinks/isSafeLink';
import { PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import { showInfo } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION, EVENT_FROM } from '@/core/usage/types';
import {
  handleChallengeFinishNotification,
  handleChallengeThresholdNotification,
  openChallengeRulesTab,
  openChallengeScreen,
} from '@/feature/community/challenges/actions';
import { openComments } from '@/feature/community/comments/actions';
import { pushNotificationOpenThread } from '@/feature/community/messenger/actions/push';
import { openGroupById } from '@/feature/community/messenger/actions/threads';
import { openNotificationCenter } from '@/feature/notifications/notificationCenter/actions';
import { actionType, type Opening } from '@/feature/notifications/notificationCenter/notificationCenter';
import { PUSH_ACTIONS, type PushRecord } from '@/feature/notifications/pushes/types';
import { getNutritionGoal, openNutrition, pushOpenNutritionComments } from '@/feature/nutrition/dailyNutrition/actions';
import { fetchMealPlan } from '@/feature/nutrition/mealPlanner/actions/plan';
import { openProfile } from '@/feature/people/profile/actions';
import { fetchGoals, openAllGoals, openAllGoalsAndHabits } from '@/feature/progress/goals/actions';
import { openMFPUpsellNotificationLink } from '@/feature/progress/healthSync/actions';
import { getCard } from '@/feature/purchases/paymentInfo/actions';
import { openSessionCredits } from '@/feature/purchases/sessionCredits/actions';
import { openAppointment } from '@/feature/schedule/appointments/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { openClassAction } from '@/feature/schedule/classes/actions';
import { openCardio } from '@/feature/training/cardio/actions';
import { openSearchExercise } from '@/feature/training/exerciseLibrary/actions';
import { openDailyWorkout } from '@/feature/training/workoutTracker/actions';

/** Who opens a notification, and where: by a press on a push, or in the notification centre. */
export type Reader = {
  from: 'pushNotification' | 'notificationCenter';
  /** Clients and trainers find the same data on different screens. */
  isClient: boolean;
  /** The user whose data is opened if the notification names nobody. */
  userID: number;
};
export type Open = (record: PushRecord, reader: Reader, services: Services) => Action[];

export const openItemComments: Open = ({ attachType, attachTo, attachToUser }, { from, userID }, services) => {
  if (!attachType || !attachTo) return [];
  const ownerID = attachToUser ?? userID;
  if (attachType !== 'dailyNutrition') return [openComments({ type: attachType, attachTo, attachToUser: ownerID })];
  const source = PERFORMANCE_METRIC_SOURCES[from].nutritionComment;
  services.PerformanceMetrics.epicStartPerformanceMetric({ source });
  return [pushOpenNutritionComments(attachTo, ownerID)];
};

const openTodaysNutrition: Open = (_record, _reader, { PerformanceMetrics }) => {
  const source = PERFORMANCE_METRIC_SOURCES.notificationCenter.dailyNutrition;
  PerformanceMetrics.epicStartPerformanceMetric({ source });
  return [openNutrition({ date: getCurrentDate() })];
};

const openCalendar: Open = (_record, { isClient }) => [
  refreshCalendar(),
  isClient ? openTab('Calendar', true) : openTabTrainer('Appts', true),
];

/** Opens a screen of a challenge, if the notification contains the challenge's id. */
const ofChallenge =
  (open: (challenge: number, record: PushRecord) => Action): Open =>
  (record) =>
    record.challengeID ? [open(record.challengeID, record)] : [];

const openPaymentMethod =
  (params: { paymentFailed?: true }): Open =>
  ({ accountInfoId }) =>
    accountInfoId
      ? [navigateTo(RouteNames.PaymentMethodInfoXOL, { accountInfoId, ...params }, String(accountInfoId))]
      : [];

/**
 * Opens the link of a notification if it is safe. Anyone can write such a link, because the app also accepts links in
 * the format of a notification.
 */
const follow = (link = '') => {
  const isFollowed = isSafeLink(link);
  if (isFollowed) externalLinks.openApp(link);
  return isFollowed;
};

/**
 * What each kind of notification opens. This table is used for push notifications, for the entries of the notification
 * centre, and for links in the format of a notification.
 */
export const openers: Record<Opening, Open> = {
  /** If the announcement has no link, open the notification centre, where the user can read the announcement. */
  openAnnouncement: ({ actionData }, { from }) => [
    ...(follow(actionData) || from === 'notificationCenter' ? [] : [openNotificationCenter()]),
    qlUsageThrowEvent(EVENT_ACTION.ANNOUNCEMENT_OPEN),
  ],
  openAppointment: (record, ...rest) =>
    record.appointmentID
      ? [refreshCalendar(), openAppointment({ id: record.appointmentID })]
      : openCalendar(record, ...rest),
  openBodyStatsComment: openItemComments,
  openCalendar,
  openCardio: ({ dailyWorkoutID, clientID }, { userID }) =>
    dailyWorkoutID ? [openCardio(dailyWorkoutID, null, clientID ?? userID)] : [],
  openCardioComment: openItemComments,
  openChallenge: ofChallenge(openChallengeScreen),
  openChallengeTabRules: ofChallenge(openChallengeRulesTab),
  challengeFinished: ofChallenge((challenge, { currentPosition }) =>
    currentPosition ? handleChallengeFinishNotification(challenge, currentPosition) : openChallengeScreen(challenge),
  ),
  challengeThresholdPassed: ofChallenge((challenge, { levelReached }) =>
    levelReached ? handleChallengeThresholdNotification(challenge, levelReached) : openChallengeScreen(challenge),
  ),
  openClassDetails: ({ externalEventID, externalApplicationID }) =>
    externalEventID && externalApplicationID
      ? [openClassAction(externalEventID, externalApplicationID, actionType.openClassDetails)]
      : [],
  openDailyNutritionComment: openItemComments,
  openDailyWorkout: ({ dailyWorkoutID, clientID }) =>
    dailyWorkoutID
      ? [openDailyWorkout({ id: dailyWorkoutID, clientID, qlUsageInfo: { from: EVENT_FROM.NOTIFI_CENTER } })]
      : [],
  openDailyWorkoutComment: openItemComments,
  openExerciseLibrary: () => [openSearchExercise()],
  openExternalLink: ({ actionData }) => {
    follow(actionData);
    return [];
  },
  openFitbitIntegration: () => [navigateTo(RouteNames.FitbitApp)],
  /** Opens the goals. Trainers see those of the client, because they have no tab for goals of their own. */
  openGoal: ({ clientID, userID }, { isClient }) => {
    // Also reloads the nutrition goal, because the home screen uses it.
    if (isClient) return [getNutritionGoal(), openAllGoalsAndHabits()];
    const client = clientID ?? userID;
    return client ? [openAllGoals(client)] : [];
  },
  openGroup: ({ userGroupID }) => (userGroupID ? [openGroupById(userGroupID)] : []),
  openMealPlanner: () => [fetchMealPlan(), openTab('MealPlanner', true)],
  openMessage: (record) => [pushNotificationOpenThread(record)],
  openMfpAppScreen: () => [navigateTo(RouteNames.MfpApp)],
  openMFPUpsellLink: () => [openMFPUpsellNotificationLink()],
  openNutrition: openTodaysNutrition,
  openPayment: () => [navigateTo(RouteNames.PaymentInfo), inPlace(getCard())],
  openPaymentMethod: openPaymentMethod({}),
  openPaymentMethodFailed: openPaymentMethod({ paymentFailed: true }),
  openProfile: ({ clientID, userID }) => [openProfile(clientID ?? userID)],
  openProfileVideo: () => [navigateTo(RouteNames.ProfileVideoUpload)],
  openProgressPhotoComment: openItemComments,
  openReferral: () => [navigateTo(RouteNames.EarnFreeMonths)],
  openSessionCredits: () => [openSessionCredits()],
  openTrainingPlan: ({ action }, { userID }) => [
    ...(action === PUSH_ACTIONS.TRAINING_UPDATE_MEAL_PLAN
      ? [refreshMealPlan()]
      : [refreshProgramAndPhasesAndWorkouts(), fetchGoals(userID)]),
    openTab('Plans', true),
  ],
  openWelcomeVideo: () => [navigateTo(RouteNames.WelcomeVideoUpload)],
  readonly: () => [],
};

/**
 * Screens of the signed-in user's own accounts with partner companies, and of their payments. In a client's account, a trainer
 * would see their own data there instead of the client's, and would connect their own account.
 */
const ofSignedInUser: readonly Opening[] = [
  'openFitbitIntegration',
  'openMfpAppScreen',
  'openMFPUpsellLink',
  'openPayment',
  'openPaymentMethod',
  'openPaymentMethodFailed',
  'openReferral',
];

/** Returns what a press on an entry of the notification centre opens. Some notifications open nothing. */
export const openNotification = (record: PushRecord, state: RootState, services: Services) => {
  const { type, action, attachType, workoutType, goalType } = record;
  const { NotificationCenterModule, User } = services;
  // A trainer in a client's account sees the client's notifications.
  const isClient = User.isClientSession(state);
  const opening = NotificationCenterModule.getSwitchIntoAction(
    type,
    action,
    !isClient,
    attachType,
    workoutType,
    goalType,
  );
  const reader: Reader = { from: 'notificationCenter', isClient, userID: User.id(state) };
  if (opening === 'NO_OP') return [];
  if (User.isSwitchIntoSession(state) && ofSignedInUser.includes(opening)) {
    return [showInfo('', strings.notificationCenterStrings.onlyForClient)];
  }
  return openers[opening](record, reader, services);
};
