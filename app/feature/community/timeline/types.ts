import type { UserProfile } from '@/common/user/types';
import type { PhotoDay } from '@/feature/progress/photos/types';

/** The types of activities, with the server's names. Only the app itself uses the last three. */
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

/**
 * The type of the activity in which the server sends all habits of a day. The app splits it into `HABITS_STREAK` and
 * `HABITS_NON_STREAK` activities.
 */
export const HABITS = 'habits';

type Named = { id?: number; name?: string };
export type Purchase = { id?: number; name?: string; type?: string };
export type TimelineHabit = {
  habitsDailyItemID: number;
  name?: string;
  type?: string;
  /** The number of days in a row. */
  streak: number;
  streakMilestone: number;
};
export type TimelineMeal = { mealGuid: string; modifiedAt?: string; hasImage: boolean };

/** The details of an activity. Each type only has some of them, and the server may leave out any field. */
export type ActivityData = Partial<{
  dailyWorkout: { id: number; name?: string; rpe?: number | null };
  personalBests: number;
  numberOfComments: number;
  /** The number of this workout if it is a milestone, such as 100 for the client's hundredth workout. */
  milestoneWorkout: number;
  /** The type of cardio. */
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

/** Something that a client has done or that has happened to them. */
export type TimelineActivity = {
  id: number;
  /** An `ActivityType`, `HABITS`, or a type that this version of the app doesn't know. */
  type: string;
  user: TimelineUser;
  /** The client's local date, usually with the time. */
  date: string;
  data: ActivityData;
};

export const requestDirection = { older: 'older', newer: 'newer' } as const;
export type RequestDirection = keyof typeof requestDirection;

/** The loaded activities on the trainer's overview. Changed by the timeline's epics. */
export type TimelineState = {
  /** The loaded activities, newest first and without gaps. `null` until activities have been loaded. */
  timelineData: TimelineActivity[] | null;
  /** True if the activities were stored before a restart. The first page replaces them, so that there is no gap. */
  isOld: boolean;
  inProgress: boolean;
  /** The direction of the running request, or of the last one. */
  indicatorDirection?: RequestDirection;
  /** Set if the last request has failed. `errorCode` is missing if no response arrived. */
  failure: { errorCode?: number } | null;
  /** The progress photos of the visible days, by `photoDayKey`. `null` for a day without photos. */
  photoDays: Record<string, PhotoDay | null>;
};

export type ClientDay = { userID: number; date: string };

/** The filter of the timeline. `null` means that a field isn't filtered. */
export type TimelineFilter = {
  view: string | null;
  clientID: number | null;
  trainerID: number | null;
  locationID: number | null;
  userGroupID: number | null;
  category: string | null;
  /** `true` shows only activities with comments. */
  comments: true | null;
};

declare module '@/core/store/state' {
  interface RootState {
    timeline: TimelineState;
    timelineFilter: TimelineFilter;
  }
}
