import { dayjs } from '@/common/dates/dayjs';
import {
  type ActivityData,
  type ActivityType,
  type activityTypes,
  activityTypes as types,
} from '@/feature/community/timeline/types';
import type { Business, Seed } from '../business';
import type { PlannedItem } from './calendar';

/** An activity of a client, for their trainers. */
export type TimelineEntry = {
  id: number;
  userID: number;
  type: ActivityType | 'habits';
  /** The time of the activity. */
  moment: string;
  /** The client's day on which it happened. */
  day: string;
  /** The items of the activity. If one of them changes, the entry is removed. */
  items: PlannedItem[];
  /** The details of an activity without an item in the plan. */
  data?: ActivityData;
};

declare module '../business' {
  interface Business {
    /** Each client's timeline by user id, and the keys of all reported activities. Generated when a trainer loads it. */
    timelines: Record<number, { reported: Set<string>; list: TimelineEntry[] }>;
    nextTimelineID: number;
  }
}

export const toMoment = (date: dayjs.Dayjs) => date.format('YYYY-MM-DD HH:mm:ss');

type EventType = Exclude<ActivityType, (typeof activityTypes)['NUTRITION_TRACKING_PHOTOS']>;
const training = { id: 802, name: 'Personal training, monthly', type: 'plan' };
const sessions = { id: 801, name: 'Personal training, 10 sessions', type: 'package' };
const invoice = { id: 9041, number: '#9041' };
const inAWeek = () => toMoment(dayjs().add(1, 'week'));

/** Events that aren't part of the training. */
const happenings: [type: EventType, data: () => ActivityData][] = [
  [types.PAYMENT_INVOICE, () => ({ invoice })],
  [types.CLIENT_SETUP, () => ({})],
  [types.THIRD_PARTY_CONNECT, () => ({ connectedApp: 'fitbit' })],
  [types.GOAL_HIT_WEIGHT, () => ({ goal: { weightGoal: 72 } })],
  [types.PAYMENT_FAILED, () => ({ invoice, retryCount: 2, willRetry: true })],
  [types.PAYMENT_TRAINER_PURCHASE, () => ({ plan: training, subscription: { status: 'active' } })],
  [
    types.AUTOMATION_PAYMENT,
    () => ({
      program: { name: 'Stronger in a season' },
      addonPrograms: [{ name: 'Core' }, { name: 'Mobility' }],
      userGroups: [{ name: 'Early birds' }],
    }),
  ],
  [types.PAYMENT_ADD_CREDIT_CARD, () => ({})],
  [types.PAYMENT_DISPUTE, () => ({ dispute: { status: 'needsResponse' } })],
  [types.PAYMENT_UPDATE_CREDIT_CARD, () => ({})],
  [types.PAYMENT_INVITATION, () => ({ plan: sessions })],
  [
    types.PAYMENT_INVITATION_PURCHASE,
    () => ({ plan: training, subscription: { status: 'upcoming', startDate: inAWeek() } }),
  ],
  [types.PAYMENT_NEW_CLIENT_PURCHASE, () => ({ plan: training, subscription: { status: 'active' } })],
  [types.PAYMENT_REFUND, () => ({ invoice })],
  [types.PAYMENT_SELF_CANCEL, () => ({ plan: training })],
  [types.PAYMENT_DECLINE_PURCHASE, () => ({ plan: sessions })],
  [
    types.AUTOMATION_EXTERNAL,
    () => ({ trainer: { firstName: 'Tara', lastName: 'Brook' }, userTags: [{ name: 'New' }] }),
  ],
  [types.AUTO_IMPORTED_USER, () => ({})],
  [types.TRAINER_SETUP, () => ({})],
];

/** Distributes these events among the clients of a trainer. */
export const happeningsOf = ({ profiles }: Business, userID: number) => {
  const { trainerID } = profiles[userID];
  const fellows = Object.values(profiles).filter((one) => one.type === 'client' && one.trainerID === trainerID);
  const place = fellows.findIndex(({ id }) => id === userID);
  return happenings.flatMap(([type, data], index) =>
    index % fellows.length === place
      ? { type, data: data(), moment: toMoment(dayjs().subtract(3 + index * 4, 'minute')) }
      : [],
  );
};

export const seedTimeline: Seed = (business) => {
  business.timelines = {};
  business.nextTimelineID = 0;
};
