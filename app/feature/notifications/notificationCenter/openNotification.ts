import { getCurrentDate } from '@/common/dates/timeHelpers';
import { navigateTo, openTab, openTabTrainer } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { refreshProgramAndPhasesAndWorkouts } from '@/common/programs/actions';
import { PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import type { Action } from '@/core/store/action';
import type { RootState, Services } from '@/core/store/state';
import {
  handleChallengeFinishNotification,
  handleChallengeThresholdNotification,
  openChallengeRulesTab,
  openChallengeScreen,
} from '@/feature/community/challenges/actions';
import { openComments } from '@/feature/community/comments/actions';
import { pushNotificationOpenThread } from '@/feature/community/messenger/actions/push';
import type { Opening } from '@/feature/notifications/notificationCenter/notificationCenter';
import * as pushes from '@/feature/notifications/pushes/actions';
import type { PushRecord } from '@/feature/notifications/pushes/types';
import { openNutrition, pushOpenNutritionComments } from '@/feature/nutrition/dailyNutrition/actions';
import { fetchMealPlan } from '@/feature/nutrition/mealPlanner/actions/plan';
import { openProfile } from '@/feature/people/profile/actions';
import { openAllGoals, openAllGoalsAndHabits } from '@/feature/progress/goals/actions';
import { openMFPUpsellNotificationLink } from '@/feature/progress/healthSync/actions';
import { getCard } from '@/feature/purchases/paymentInfo/actions';
import { openSessionCredits } from '@/feature/purchases/sessionCredits/actions';
import { openAppointment } from '@/feature/schedule/appointments/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { openCardio } from '@/feature/training/cardio/actions';
import { openSearchExercise } from '@/feature/training/exerciseLibrary/actions';

type Open = (record: PushRecord, state: RootState, services: Services) => Action[];

const openItemComments: Open = ({ attachType, attachTo, attachToUser }, state, { User }) =>
  attachType && attachTo
    ? [openComments({ type: attachType, attachTo, attachToUser: attachToUser ?? User.id(state) })]
    : [];

const openNutritionComments: Open = ({ attachTo, attachToUser }, state, { PerformanceMetrics, User }) => {
  if (!attachTo) return [];
  const source = PERFORMANCE_METRIC_SOURCES.notificationCenter.nutritionComment;
  PerformanceMetrics.epicStartPerformanceMetric({ source });
  return [pushOpenNutritionComments(attachTo, attachToUser ?? User.id(state))];
};

const openTodaysNutrition: Open = (_record, _state, { PerformanceMetrics }) => {
  const source = PERFORMANCE_METRIC_SOURCES.notificationCenter.dailyNutrition;
  PerformanceMetrics.epicStartPerformanceMetric({ source });
  return [openNutrition({ date: getCurrentDate() })];
};

/** With the challenge's id, once there is one. */
const ofChallenge =
  (open: (challenge: number, record: PushRecord) => Action): Open =>
  (record) =>
    record.challengeID ? [open(record.challengeID, record)] : [];

/** What opens each thing. Tabs lie under the notifications, which are closed for them. */
const openers: Record<Opening, Open> = {
  openAnnouncement: (record) => (record.actionData ? [pushes.pushAnnouncement(record)] : []),
  openAppointment: ({ appointmentID }) => (appointmentID ? [openAppointment({ id: appointmentID })] : []),
  openBodyStatsComment: openItemComments,
  openCalendar: (_record, state, { User }) => [
    refreshCalendar(),
    User.isClientSession(state) ? openTab('Calendar', true) : openTabTrainer('Appts', true),
  ],
  openCardio: ({ dailyWorkoutID, clientID }, state, { User }) =>
    dailyWorkoutID ? [openCardio(dailyWorkoutID, null, clientID ?? User.id(state))] : [],
  openCardioComment: openItemComments,
  openChallenge: ofChallenge(openChallengeScreen),
  openChallengeTabRules: ofChallenge(openChallengeRulesTab),
  challengeFinished: ofChallenge((challenge, { currentPosition }) =>
    currentPosition ? handleChallengeFinishNotification(challenge, currentPosition) : openChallengeScreen(challenge),
  ),
  challengeThresholdPassed: ofChallenge((challenge, { levelReached }) =>
    levelReached ? handleChallengeThresholdNotification(challenge, levelReached) : openChallengeScreen(challenge),
  ),
  openClassDetails: (record) => [pushes.pushClassOpen(record)],
  openDailyNutritionComment: openNutritionComments,
  openDailyWorkout: (record) => [pushes.workoutOpen(record)],
  openDailyWorkoutComment: openItemComments,
  openExerciseLibrary: () => [openSearchExercise()],
  openExternalLink: (record) => [pushes.pushOpenUrl(record)],
  openFitbitIntegration: () => [navigateTo(RouteNames.FitbitApp)],
  openGoal: ({ clientID, userID }, state, { User }) =>
    User.isClientSession(state) ? [openAllGoalsAndHabits()] : [openAllGoals(clientID ?? userID)],
  openGroup: (record) => [pushes.msgAddUser(record)],
  openMealPlanner: () => [fetchMealPlan(), openTab('MealPlanner', true)],
  openMessage: (record) => [pushNotificationOpenThread(record)],
  openMfpAppScreen: () => [navigateTo(RouteNames.MfpApp)],
  openMFPUpsellLink: () => [openMFPUpsellNotificationLink()],
  openNutrition: openTodaysNutrition,
  openPayment: () => [navigateTo(RouteNames.PaymentInfo), getCard()],
  openPaymentMethod: (record) => [pushes.pushOpenPaymentMethod(record)],
  openPaymentMethodFailed: (record) => [pushes.pushPaymentMethodFailed(record)],
  openProfile: ({ clientID, userID }) => [openProfile(clientID ?? userID)],
  openProfileVideo: () => [navigateTo(RouteNames.ProfileVideoUpload)],
  openProgressPhotoComment: openItemComments,
  openReferral: () => [navigateTo(RouteNames.EarnFreeMonths)],
  openSessionCredits: () => [openSessionCredits()],
  openTrainingPlan: () => [refreshProgramAndPhasesAndWorkouts(), openTab('Plans', true)],
  openWelcomeVideo: () => [navigateTo(RouteNames.WelcomeVideoUpload)],
  readonly: () => [],
};

/** What tapping a notification leads to. Some only have something to say. */
export const openNotification: Open = (record, state, services) => {
  const { type, action, attachType, workoutType, goalType } = record;
  // A trainer in a client's account reads what the client was told.
  const isTrainer = !services.User.isClientSession(state);
  const opening = services.NotificationCenterModule.getSwitchIntoAction(
    type,
    action,
    isTrainer,
    attachType,
    workoutType,
    goalType,
  );
  return opening === 'NO_OP' ? [] : openers[opening](record, state, services);
};
