import type { RootState } from '@/core/store/state';
import type {
  NotificationStatus,
  NotificationView,
  UserNotification,
} from '@/feature/notifications/notificationCenter/types';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';

// The views of the notification centre, and functions for its lists

export const views = { all: { value: 'all' }, unread: { value: 'unread' } } as const;

export const isUnreadFilter = (view: NotificationView) => view === views.unread.value;
export const isUnreadView = ({ notificationCenterReducer }: RootState) =>
  isUnreadFilter(notificationCenterReducer.filter);
export const isUnreadStatus = (status?: NotificationStatus) => status === 'unread';
export const getNextStatus = (status: NotificationStatus): NotificationStatus =>
  isUnreadStatus(status) ? 'read' : 'unread';

/**
 * Adds a page to the list, without the notifications that the list already has. If nothing is new, returns the same
 * list, because a new one would load the next page again and again.
 */
export const updateNotificationList = (held: UserNotification[], page: UserNotification[], append: boolean) => {
  if (!append) return page;
  const ids = new Set(held.map(({ id }) => id));
  const fresh = page.filter(({ id }) => !ids.has(id));
  return fresh.length ? [...held, ...fresh] : held;
};

/** Marks a notification as read or unread. The unread view removes it, because it shows only unread notifications. */
export const updateNotificationItemStatus = (held: UserNotification[], view: NotificationView, id: number) =>
  isUnreadFilter(view)
    ? held.filter((item) => item.id !== id)
    : held.map((item) => (item.id === id ? { ...item, status: getNextStatus(item.status) } : item));

export const getNotifications = (state: RootState) => {
  const { notifications, unreadNotifications } = state.notificationCenterReducer;
  return isUnreadView(state) ? unreadNotifications : notifications;
};
export const getNotificationListTotal = (state: RootState) => {
  const { notificationsTotal, unreadNotificationsTotal } = state.notificationCenterReducer;
  return isUnreadView(state) ? unreadNotificationsTotal : notificationsTotal;
};
export const getCurrentStatus = (state: RootState, id: number) =>
  getNotifications(state).find((item) => item.id === id)?.status;

// The screens that notifications open

export const actionType = {
  openAnnouncement: 'openAnnouncement',
  openAppointment: 'openAppointment',
  openBodyStatsComment: 'openBodyStatsComment',
  openCalendar: 'openCalendar',
  openCardio: 'openCardio',
  openCardioComment: 'openCardioComment',
  openChallenge: 'openChallenge',
  openChallengeTabRules: 'openChallengeTabRules',
  challengeFinished: 'challengeFinished',
  challengeThresholdPassed: 'challengeThresholdPassed',
  openClassDetails: 'openClassDetails',
  openDailyNutritionComment: 'openDailyNutritionComment',
  openDailyWorkout: 'openDailyWorkout',
  openDailyWorkoutComment: 'openDailyWorkoutComment',
  openExerciseLibrary: 'openExerciseLibrary',
  openExternalLink: 'openExternalLink',
  openFitbitIntegration: 'openFitbitIntegration',
  openGoal: 'openGoal',
  openGroup: 'openGroup',
  openMealPlanner: 'openMealPlanner',
  openMessage: 'openMessage',
  openMfpAppScreen: 'openMfpAppScreen',
  openMFPUpsellLink: 'openMFPUpsellLink',
  openNutrition: 'openNutrition',
  openPayment: 'openPayment',
  openPaymentMethod: 'openPaymentMethod',
  openPaymentMethodFailed: 'openPaymentMethodFailed',
  openProfile: 'openProfile',
  openProfileVideo: 'openProfileVideo',
  openProgressPhotoComment: 'openProgressPhotoComment',
  openReferral: 'openReferral',
  openSessionCredits: 'openSessionCredits',
  openTrainingPlan: 'openTrainingPlan',
  openWelcomeVideo: 'openWelcomeVideo',
  readonly: 'readonly',
} as const;
export type Opening = keyof typeof actionType;

type About = {
  action?: string;
  isTrainer: boolean;
  /** The type of the item that was commented on. */
  itemKind?: string;
  workoutKind?: string;
  goalKind?: string;
};
type Find = (about: About) => Opening | undefined;

const openWorkout: Find = ({ workoutKind }) =>
  workoutKind === 'cardio' ? actionType.openCardio : actionType.openDailyWorkout;
const openCardio: Find = ({ action }) => (action === PUSH_ACTIONS.WORKOUT_OPEN ? actionType.openCardio : undefined);

const openComment: Find = ({ itemKind, workoutKind }) => {
  switch (itemKind) {
    case 'dailyWorkout':
      return workoutKind === 'cardio' ? actionType.openCardioComment : actionType.openDailyWorkoutComment;
    case 'bodyStats':
      return actionType.openBodyStatsComment;
    case 'dailyNutrition':
      return actionType.openDailyNutritionComment;
    case 'progressPhoto':
      return actionType.openProgressPhotoComment;
  }
};

const openVideo: Find = ({ action }) => {
  switch (action) {
    case PUSH_ACTIONS.REFRESH_VIDEO_EXERCISE_VIDEO:
      return actionType.openExerciseLibrary;
    case PUSH_ACTIONS.REFRESH_VIDEO_PROFILE_VIDEO:
      return actionType.openProfileVideo;
    case PUSH_ACTIONS.REFRESH_VIDEO_WELCOME_VIDEO:
      return actionType.openWelcomeVideo;
  }
};

/**
 * Returns what a notification about a trainer's change opens. For trainers, it opens nothing, because they are also
 * notified about changes that they made themselves.
 */
const openTrainerUpdate: Find = ({ action, isTrainer }) => {
  if (isTrainer) return undefined;
  switch (action) {
    case PUSH_ACTIONS.TRAINER_UPDATE_TRAINIG_PLAN:
    case PUSH_ACTIONS.TRAINING_UPDATE_MEAL_PLAN:
      return actionType.openTrainingPlan;
    case PUSH_ACTIONS.TRAINER_UPDATE_CALENDAR:
    case 'trainerUpdate.middleware':
      return actionType.openCalendar;
  }
};

/** The screen that each type of notification opens. */
const openings: Record<string, Opening | Find> = {
  milestoneCardio: openCardio,
  allCardio: openCardio,
  appointmentScheduled: 'openAppointment',
  appointmentRescheduled: 'openAppointment',
  appointmentCanceledByClient: 'openCalendar',
  appointmentCanceled: 'openCalendar',
  videoLive: openVideo,
  subsequentWorkout: openWorkout,
  personalBest: openWorkout,
  firstWorkout: openWorkout,
  paymentEvent: ({ isTrainer }) => (isTrainer ? actionType.openProfile : undefined),
  newPurchase: 'openProfile',
  newClient: 'openProfile',
  NewClientAssigned: 'openProfile',
  AutoSync: 'openProfile',
  trainerUpdate: openTrainerUpdate,
  'comment.new': openComment,
  newComment: openComment,
  newCommentReaction: openComment,
  'msg.addUser': 'openGroup',
  'msg.new': 'openMessage',
  message: 'openMessage',
  'msg.report': 'openGroup',
  paymentFailed: 'openPayment',
  needVerification: 'openPayment',
  payoutMethod: 'openPayment',
  paymentSelfCancel: 'openProfile',
  referral: 'openReferral',
  hitTextGoal: ({ goalKind }) =>
    goalKind === 'weightGoal' || goalKind === 'textGoal' ? actionType.openGoal : undefined,
  'mealPlan.updated': 'openMealPlanner',
  'goal.nutrition.updated': 'openNutrition',
  'goal.weightGoal.updated': 'openGoal',
  'goal.textGoal.updated': 'openGoal',
  mfpSyncFailed: 'openMfpAppScreen',
  'nutrition.flow.updated': 'readonly',
  waitlistToFreeSpot: 'openClassDetails',
  'member.paymentmethod.failure': 'openPaymentMethodFailed',
  'member.creditcard.expired': 'openPaymentMethod',
  'member.creditcard.expires.soon': 'openPaymentMethod',
  fitbit: ({ action }) =>
    action === PUSH_ACTIONS.INTEGRATION_DISCONNECT ? actionType.openFitbitIntegration : undefined,
  announcement: 'openAnnouncement',
  giftedSessionCredits: 'openSessionCredits',
  'challenge.start': ({ isTrainer }) => (isTrainer ? actionType.openChallenge : actionType.openChallengeTabRules),
  'challenge.participantAdded': 'openChallengeTabRules',
  'challenge.weeklyTrainer': 'openChallenge',
  'challenge.weeklyParticipant': 'openChallenge',
  'challenge.leaderBoardTop3': 'openChallenge',
  'challenge.finish': 'challengeFinished',
  'challenge.thresholdPassed': 'challengeThresholdPassed',
  mfpUpsell: 'openMFPUpsellLink',
  businessAddonPurchased: 'openExternalLink',
};
const openingOf = (type = '') => (Object.hasOwn(openings, type) ? openings[type] : undefined);

export const getSwitchIntoAction = (
  type: string | undefined,
  action: string | undefined,
  isTrainer: boolean,
  itemKind?: string,
  workoutKind?: string,
  goalKind?: string,
): Opening | 'NO_OP' => {
  const opening = openingOf(type);
  const found =
    typeof opening === 'function' ? opening({ action, isTrainer, itemKind, workoutKind, goalKind }) : opening;
  return found ?? 'NO_OP';
};

/** True if a press on the notification opens nothing, because the notification is only a text. */
export const isReadOnly = (type?: string) => (openingOf(type) ?? actionType.readonly) === actionType.readonly;
