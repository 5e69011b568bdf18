/*
 * Looks up the details behind the cards that messages show for workouts, products and
 * appointments. Most selectors take an id first and return a function of the state. Product
 * details and senders are reached through the message, the others directly by their own id.
 * Missing entries mostly give undefined, so a card has to cope with details that aren't there.
 */
import type { RootState } from '@/core/store/state';
import { getEditOrMainMessage, getMessageById } from '@/feature/community/messenger/selectors/messages';
import { getMessageUserById } from '@/feature/community/messenger/selectors/users';
import type {
  AppointmentInfo,
  CouponInfo,
  MessageId,
  PlanInfo,
  WorkoutInfo,
} from '@/feature/community/messenger/types';
import { selectWorkoutDef } from '@/feature/training/workoutDef/selectors';

// Selectors for shared workouts

export const getWorkoutInfoById =
  (workoutId: number) =>
  ({ messengerV4 }: RootState): WorkoutInfo | undefined =>
    messengerV4.messages.workoutInfo[workoutId];
/**
 * Selects the id of the user's own copy of a shared workout. If the workout was shared several times, each message has its own
 * copy.
 */
export const getDailyWorkoutId = (workoutId: number, messageId?: MessageId) => (state: RootState) =>
  messageId === undefined
    ? getWorkoutInfoById(workoutId)(state)?.dailyWorkoutID
    : getEditOrMainMessage(messageId)(state)?.dailyWorkoutID;
/**
 * Uses the first entry of the definition. The optional access covers only a missing definition,
 * not one without `workoutData`.
 */
export const getWorkoutDef = (workoutId: number) => (state: RootState) =>
  selectWorkoutDef(state, workoutId)?.workoutData[0];
/**
 * An id of undefined or 0 means that there is no copy, and gives undefined like an unknown id.
 */
export const getDailyWorkoutStatus =
  (dailyWorkoutId?: number) =>
  ({ workout }: RootState) =>
    dailyWorkoutId ? workout.data.byId[dailyWorkoutId]?.[0]?.status : undefined;

// Selectors for shared products

export const getPlanDetail =
  (messageId: MessageId) =>
  (state: RootState): PlanInfo | undefined =>
    state.messengerV4.messages.planInfo[getMessageById(messageId)(state)?.productInfo?.planID ?? 0];
/**
 * If the message, its product or the coupon id is missing, 0 is looked up, which gives undefined
 * as long as no coupon is stored under 0.
 */
export const getCouponDetail =
  (messageId: MessageId) =>
  (state: RootState): CouponInfo | undefined =>
    state.messengerV4.messages.couponInfo[getMessageById(messageId)(state)?.productInfo?.couponID ?? 0];

// Selectors for shared appointments

export const getAppointmentInfo =
  (appointmentTypeId: number) =>
  ({ messengerV4 }: RootState): AppointmentInfo | undefined =>
    messengerV4.messages.appointmentInfo[appointmentTypeId];
/**
 * Returns null if the message is unknown or has no sender.
 */
export const getMessageSender = (messageId: MessageId) => (state: RootState) => {
  const sender = getMessageById(messageId)(state)?.sender;
  return sender === undefined ? null : getMessageUserById(sender)(state);
};
