import type { UserProfile } from '@/common/user/types';
import type { PhotoDay } from '@/feature/progress/photos/types';

/** What has happened, in the server's words. The last three are made by the app. */
export const activityTypes = {
  ACTIVITY_WORKOUT: 'activityWorkout',
  MISSED_WORKOUT: 'missedWorkout',
  ACTIVITY_CARDIO: 'activityCardio',
  MISSED_CARDIO: 'missedCardio',
  BODY_STATS: 'bodyStats',
  PROGRESS_PHOTO: 'progressPhoto',
  NUTRITION_HIT_GOAL: 'nutritionHitGoal',
  GOAL_HIT_TEXT: 'goalHitText',
  GOAL_HIT_WEIGHT: 'goalHitWeight',
  NUTRITION_TRACKING: 'nutritionTracking',
  CUSTOMFORM_COMPLETED: 'customFormCompleted',
  TRAINER_SETUP: 'trainerSetup',
  CLIENT_SETUP: 'clientSetup',
  THIRD_PARTY_CONNECT: 'thirdPartyConnect',
  AUTO_IMPORTED_USER: 'autoImportedUser',
  PAYMENT_FAILED: 'paymentFailed',
  PAYMENT_DISPUTE: 'paymentDispute',
  PAYMENT_ADD_CREDIT_CARD: 'paymentAddCreditCard',
  PAYMENT_UPDATE_CREDIT_CARD: 'paymentUpdateCreditCard',
  PAYMENT_INVITATION: 'paymentInvitation',
  PAYMENT_INVOICE: 'paymentInvoice',
  PAYMENT_REFUND: 'paymentRefund',
  PAYMENT_TRAINER_PURCHASE: 'paymentTrainerPurchase',
  PAYMENT_NEW_CLIENT_PURCHASE: 'paymentNewClientPurchase',
  PAYMENT_INVITATION_PURCHASE: 'paymentInvitationPurchase',
  PAYMENT_SELF_CANCEL: 'paymentSelfCancel',
  PAYMENT_DECLINE_PURCHASE: 'paymentDeclinePurchase',
  AUTOMATION_PAYMENT: 'automationPayment',
  AUTOMATION_EXTERNAL: 'automationExternal',
  COMMENT_WORKOUT: 'commentWorkout',
  COMMENT_CARDIO: 'commentCardio',
  COMMENT_BODYSTAT: 'commentBodyStat',
  COMMENT_PHOTO: 'commentPhoto',
  COMMENT_NUTRITION: 'commentNutrition',
  HABITS_NON_STREAK: 'habitsNonStreak',
  HABITS_STREAK: 'habitsStreak',
  NUTRITION_TRACKING_PHOTOS: 'nutritionTrackingPhotos',
} as const;
export type ActivityType = (typeof activityTypes)[keyof typeof activityTypes];

/** A day's habits come as one activity of this kind, and become one of each kind of habits. */
export const HABITS = 'habits';

type Named = { id?: number; name?: string };
export type Purchase = { id?: number; name?: string; type?: string };
export type TimelineHabit = {
  habitsDailyItemID: number;
  name?: string;
  type?: string;
  /** Days in a row. */
  streak: number;
  streakMilestone: number;
};
export type TimelineMeal = { mealGuid: string; modifiedAt?: string; hasImage: boolean };

/** The details of an activity. Each kind has its own few, and the server may leave out any of them. */
export type ActivityData = Partial<{
  dailyWorkout: { id: number; name?: string; rpe?: number | null };
  personalBests: number;
  numberOfComments: number;
  /** Which of the client's workouts it was, when that is worth a word. */
  milestoneWorkout: number;
  /** Which kind of cardio. */
  exerciseID: number;
  /** In the trainer's unit. */
  distance: number;
  /** In seconds. */
  time: number;
  milestone: { milestoneValue: number; type: string; unit?: string };

  bodyStatusID: number;
  weight: number;
  fat: number;
  bloodPressureSystolic: number;
  bloodPressureDiastolic: number;
  heartRate: number;
  bodyStats: { id: number };

  photo: { id: number };
  dailyNutrition: {
    id: number;
    date?: string;
    source?: string;
    mealPhoto?: { id?: number };
    meals?: TimelineMeal[];
  };
  habits: TimelineHabit[];
  goal: { id?: number; text?: string; weightGoal?: number };
  customForm: { id: number; name?: string };

  dispute: { status?: string };
  retryCount: number;
  willRetry: boolean;
  isArchived: boolean;
  invoice: { id?: number; number?: string };
  plan: Purchase;
  subscription: { status?: string; startDate?: string };

  userGroups: Named[];
  userTags: Named[];
  program: Named;
  addonPrograms: Named[];
  copyProgram: Named;
  trainer: { firstName?: string; lastName?: string };
  mealPlan: Named;

  connectedApp: string;
}>;

export type TimelineUser = Pick<UserProfile, 'firstName' | 'lastName' | 'profileIconUrl'> & { id: number };

/** Something that a client did, or that happened to one. */
export type TimelineActivity = {
  id: number;
  /** An `ActivityType`, `HABITS`, or one that this version doesn't know. */
  type: string;
  user: TimelineUser;
  /** The client's day, mostly with the time. */
  date: string;
  data: ActivityData;
};

export const requestDirection = { older: 'older', newer: 'newer' } as const;
export type RequestDirection = keyof typeof requestDirection;

/** What the trainer's overview has loaded. Filled by the timeline's epics. */
export type TimelineState = {
  /** Newest first and without gaps. `null` as long as nothing has come. */
  timelineData: TimelineActivity[] | null;
  /** It was stored before the app ended. The first page takes its place, so that nothing is missing between them. */
  isOld: boolean;
  inProgress: boolean;
  /** Of the request that is running, or else of the last one. */
  indicatorDirection?: RequestDirection;
  /** The last request has brought nothing but an error, with the server's code where it has answered. */
  failure: { errorCode?: number } | null;
  /** The progress photos of the days that came into sight, by `photoDayKey`. `null` where there are none left. */
  photoDays: Record<string, PhotoDay | null>;
};

export type ClientDay = { userID: number; date: string };

/** What the timeline is narrowed to. `null` leaves it open. */
export type TimelineFilter = {
  view: string | null;
  clientID: number | null;
  trainerID: number | null;
  locationID: number | null;
  userGroupID: number | null;
  category: string | null;
  /** Only activities with comments. */
  comments: true | null;
};

declare module '@/core/store/state' {
  interface RootState {
    timeline: TimelineState;
    timelineFilter: TimelineFilter;
  }
}
