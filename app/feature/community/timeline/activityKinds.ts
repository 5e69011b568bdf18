/*
 * Decides how an activity in the timeline is presented: the sentence that describes it, the icon
 * on the client's picture and the item that receives a like. The table `kinds` holds these three
 * parts by type of activity, and the exported functions look up the type and read one part. A type
 * without an entry still gets a sentence from `getUnknownActivity`, but no icon and no like. The
 * code keeps no state and sends nothing; it only returns what the caller needs for display or for
 * the like.
 */
import type { QuickLike } from '@/feature/community/comments/actions';
import { type CommentType, commentTypes } from '@/feature/community/comments/types';
import { timelineImages } from '@/feature/community/timeline/images';
import type { Piece } from '@/feature/community/timeline/links';
import * as business from '@/feature/community/timeline/sentences/business';
import * as progress from '@/feature/community/timeline/sentences/progress';
import * as training from '@/feature/community/timeline/sentences/training';
import { type ActivityData, type TimelineActivity, activityTypes as types } from '@/feature/community/timeline/types';

type Sentence = (activity: TimelineActivity, units: training.ShortUnits) => Piece[];
/**
 * Only the sentence is required. An entry such as `CLIENT_SETUP` has neither an icon nor a like,
 * and the functions below then return `undefined` for both.
 */
type Kind = {
  getSentence: Sentence;
  /** The icon on the client's picture. */
  icon?: number | ((data: ActivityData) => number | undefined);
  /** The item that gets the like. Missing if the activity can't be liked. */
  like?: {
    on: CommentType;
    /**
     * Reads the id from the activity's data. `undefined` means that the data no longer contains
     * the item, so there is nothing to like.
     */
    id: (data: ActivityData) => number | undefined;
    /** True if the activity is about all photos of a day. Then the first photo of that day gets the like. */
    isOfDay?: boolean;
  };
};

const { alert, bodyStats, cardio, customForm, goal, habit, nutrition, nutritionTracking, payment, photo, workout } =
  timelineImages;
/**
 * The keys must match `connectedApp` exactly, including upper and lower case, as in `mFP`. An app
 * that isn't listed here gets no icon.
 */
const apps: Record<string, number | undefined> = {
  facebook: timelineImages.facebook.icon,
  mFP: timelineImages.mfp.icon,
  withings: timelineImages.withings.icon,
  fitbit: timelineImages.fitbit.icon,
};

/**
 * Used for workouts, cardio and the comments on both: a like for a comment goes to the daily
 * workout, not to the comment itself.
 */
const ofWorkout = { on: commentTypes.DAILY_WORKOUT, id: ({ dailyWorkout }: ActivityData) => dailyWorkout?.id };
const ofMeals = { on: commentTypes.DAILY_NUTRITION, id: ({ dailyNutrition }: ActivityData) => dailyNutrition?.id };
/**
 * `PROGRESS_PHOTO` copies this and adds `isOfDay`, while `COMMENT_PHOTO` uses it unchanged.
 * Setting the flag here would also add a date to likes for comments on a single photo.
 */
const ofPhoto = { on: commentTypes.PROGRESS_PHOTO, id: (data: ActivityData) => data.photo?.id };

/** If the client has set a personal best, the icon for personal bests replaces the usual one. */
const withBest =
  ({ personalBestIcon }: typeof workout, icon: number) =>
  ({ personalBests = 0 }: ActivityData) =>
    personalBests > 0 ? personalBestIcon : icon;
/**
 * For payment activities with the usual payment icon. Disputes and failed payments have their own
 * entries because they show the alert icon.
 */
const paid = (getSentence: Sentence): Kind => ({ getSentence, icon: payment.icon });

/** The sentence, the icon and the like for each type of activity. */
const kinds: Record<string, Kind | undefined> = {
  [types.ACTIVITY_WORKOUT]: {
    getSentence: training.getActivityWorkout,
    icon: withBest(workout, workout.icon),
    like: ofWorkout,
  },
  [types.MISSED_WORKOUT]: { getSentence: training.getMissedWorkout, icon: withBest(workout, workout.missedIcon) },
  [types.ACTIVITY_CARDIO]: {
    getSentence: training.getActivityCardio,
    icon: withBest(cardio, cardio.icon),
    like: ofWorkout,
  },
  [types.MISSED_CARDIO]: { getSentence: training.getMissedCardio, icon: withBest(cardio, cardio.missedIcon) },
  [types.COMMENT_WORKOUT]: { getSentence: training.getCommentWorkout, icon: workout.comment, like: ofWorkout },
  [types.COMMENT_CARDIO]: { getSentence: training.getCommentCardio, icon: cardio.comment, like: ofWorkout },

  [types.BODY_STATS]: {
    getSentence: progress.getBodyStats,
    icon: bodyStats.icon,
    like: { on: commentTypes.BODY_STATS, id: ({ bodyStatusID }) => bodyStatusID },
  },
  [types.PROGRESS_PHOTO]: {
    getSentence: progress.getProgresssPhoto,
    icon: photo.icon,
    like: { ...ofPhoto, isOfDay: true },
  },
  [types.COMMENT_BODYSTAT]: {
    getSentence: progress.getComment,
    like: { on: commentTypes.BODY_STATS, id: (data) => data.bodyStats?.id },
  },
  [types.COMMENT_PHOTO]: { getSentence: progress.getComment, like: ofPhoto },
  [types.COMMENT_NUTRITION]: { getSentence: progress.getCommentNutrition, like: ofMeals },
  [types.NUTRITION_TRACKING]: {
    getSentence: progress.getNutritionTracking,
    icon: nutritionTracking.icon,
    like: ofMeals,
  },
  [types.NUTRITION_HIT_GOAL]: { getSentence: progress.getNutritionHitGoal, icon: nutrition.icon },
  [types.GOAL_HIT_WEIGHT]: { getSentence: progress.getGoalHitWeight, icon: goal.icon },
  [types.GOAL_HIT_TEXT]: { getSentence: progress.getGoalHitCustom, icon: goal.icon },
  [types.HABITS_NON_STREAK]: { getSentence: progress.getHabitsNonStreak, icon: habit.icon },
  [types.HABITS_STREAK]: { getSentence: progress.getHabitsStreak, icon: habit.icon },
  [types.CUSTOMFORM_COMPLETED]: { getSentence: progress.getCustomFormCompleted, icon: customForm.icon },

  [types.CLIENT_SETUP]: { getSentence: business.getClientSetup },
  [types.TRAINER_SETUP]: { getSentence: business.getTrainerSetup },
  [types.AUTO_IMPORTED_USER]: { getSentence: business.getAutoImportedUser },
  [types.THIRD_PARTY_CONNECT]: {
    getSentence: business.getThirdPartyConnect,
    icon: ({ connectedApp = '' }) => apps[connectedApp],
  },
  [types.PAYMENT_DISPUTE]: { getSentence: business.getPaymentDispute, icon: alert.icon },
  [types.PAYMENT_FAILED]: { getSentence: business.getPaymentFailed, icon: alert.icon },
  [types.PAYMENT_ADD_CREDIT_CARD]: paid(business.getAddCreditCard),
  [types.PAYMENT_UPDATE_CREDIT_CARD]: paid(business.getUpdateCreditCard),
  [types.PAYMENT_INVITATION]: paid(business.getPaymentInvitation),
  [types.PAYMENT_INVOICE]: paid(business.getPaymentInvoice),
  [types.PAYMENT_REFUND]: paid(business.getPaymentRefund),
  [types.PAYMENT_TRAINER_PURCHASE]: paid(business.getPaymentTrainerPurchase),
  [types.PAYMENT_NEW_CLIENT_PURCHASE]: paid(business.getPaymentNewClientPurchase),
  [types.PAYMENT_INVITATION_PURCHASE]: paid(business.getPaymentInvitationPurchase),
  [types.PAYMENT_SELF_CANCEL]: paid(business.getPaymentSelfCancel),
  [types.PAYMENT_DECLINE_PURCHASE]: paid(business.getPaymentDeclinePurchase),
  [types.AUTOMATION_PAYMENT]: paid(business.getPaymentAutomation),
  [types.AUTOMATION_EXTERNAL]: paid(business.getPaymentAutomation),
};

/**
 * The fallback is chosen before the call, so known and unknown types receive the same arguments.
 */
export const getMessagesByType = (activity: TimelineActivity, units: training.ShortUnits) =>
  (kinds[activity.type]?.getSentence ?? business.getUnknownActivity)(activity, units);

export const getActivityIcon = ({ type, data }: TimelineActivity) => {
  // Either a fixed image or a function of the data. For a workout with `personalBests` 2, the
  // function returns the icon for personal bests; with 0 or no value, it returns the usual one.
  const icon = kinds[type]?.icon;
  return typeof icon === 'function' ? icon(data) : icon;
};

/** Returns the item that gets the like for an activity. `undefined` if the item was deleted or can't be liked. */
export const getQuickLikeActivity = ({ type, user, data, date }: TimelineActivity): QuickLike | undefined => {
  // For a `PROGRESS_PHOTO` with photo id 7, the result has `attachTo` 7 and the activity's date as
  // `photoDate`. A `COMMENT_PHOTO` on the same photo gives the same target without `photoDate`,
  // because spreading `undefined` adds no field.
  const like = kinds[type]?.like;
  const attachTo = like?.id(data);
  // Covers three cases: an unknown type, a type without a like, and a missing id. An id of 0 also
  // counts as missing.
  if (!like || !attachTo) return undefined;
  // An activity about new photos is about all photos of a day, and the first of them gets the like. An activity about a comment
  // is about a single photo.
  return { type: like.on, attachTo, attachToUser: user.id, ...(like.isOfDay && { photoDate: date }) };
};
