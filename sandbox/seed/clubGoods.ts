import { convertToUtc, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { BannerImageStatuses } from '@/common/group/types';
import type { Seed } from '../business';
import { emblem } from '../portrait';
import { eastPier, oldTown } from './clubAppointments';
import { fileAddress } from './files';

/**
 * Sessions for one type of appointment or class. Amounts are in cents. The API converts them to the three formats that the app
 * expects.
 */
type Sessions = {
  id: string;
  name: string;
  eventTypeID: string;
  levelID: string;
  /** The price of one session, or of all if they are unlimited. */
  cents: number;
  /** 0 means unlimited. */
  quantity: number;
  discountPercentage?: number;
};

/** A one-time purchase. */
export type ClubService = Sessions & { description?: string; expiresInMonths?: number; isVirtual?: boolean };

/** A recurring purchase. */
export type RecurringPlan = Sessions & {
  frequency: 'Weekly' | 'Monthly' | 'Quarterly';
  autoRenew: boolean;
  /** The minimum number of payments. */
  payments: number;
  /** The first payment is due at the end of the first period. */
  startsFree?: boolean;
  /** Additional items that are paid at the start. */
  extras: { id: string; name: string; cents: number }[];
  /** The fee for cancelling early. */
  cancelCents: number;
};

/** A member's copy of a plan. Later changes to the plan don't affect it. */
export type RecurringAgreement = {
  id: string;
  plan: RecurringPlan;
  saleDate: string;
  finalBillingDate: string;
  autoRenew: boolean;
  isOnlineCancellable: boolean;
};

/** Classes that no membership includes. */
export type PaidClassType = {
  eventTypeID: string;
  levelID: string;
  levelName: string;
  name: string;
  clubs: string[];
  /** The paid sessions, by user id. */
  sessions: Record<number, number>;
};

declare module '../business' {
  interface Business {
    paidClassTypes: PaidClassType[];
    /**
     * The purchases of sessions, for the member's balance. The remaining sessions are stored with the types of appointments and
     * classes.
     */
    sessionPurchases: {
      userID: number;
      eventTypeID: string;
      levelID: string;
      count: number;
      date: string;
      expires?: string;
    }[];
    clubServices: ClubService[];
    recurringPlans: RecurringPlan[];
    /** The agreements by user id. */
    recurringAgreements: Record<number, RecurringAgreement[]>;
  }
}

const training = { eventTypeID: 'PT60', levelID: '2' };
const massage = { eventTypeID: 'MAS45', levelID: '1' };
const pilates = { eventTypeID: 'PIL50', levelID: '1' };

/** Services that only the front desk can add. The club's system lists them too, but members can't buy them. */
const desk = [
  'Welcome session',
  'Equipment tour',
  'Make-up session',
  'Session of a gift card',
  'Session for staff',
  'Prize of the spring raffle',
  'Trainer’s trial session',
  'Session moved from another club',
  'Session after a complaint',
  'Open day, ten minutes',
  'Photo shoot',
];

const longText =
  'Your trainer looks at how you move, asks what you are after, and writes a plan for the weeks to come. Every session begins with ten minutes of mobility and ends with a stretch. You can bring a friend to one of the sessions at no charge, move a session up to a day before it starts, and change to another trainer of the same level at any time.';

const services: Omit<ClubService, 'id'>[] = [
  ...desk.map((name) => ({ ...training, name, cents: 0, quantity: 1 })),
  { ...training, name: 'Personal training, single session', cents: 7500, quantity: 1, expiresInMonths: 1 },
  {
    ...training,
    name: 'Personal training, 8 sessions',
    description: longText,
    cents: 7000,
    quantity: 8,
    expiresInMonths: 6,
    discountPercentage: 10,
  },
  { ...training, name: 'Personal training, 20 sessions', cents: 6250, quantity: 20, expiresInMonths: 12 },
  { ...training, name: 'Personal training by video, 4 sessions', cents: 4995, quantity: 4, isVirtual: true },
  { ...training, name: 'Personal training, as much as you like', cents: 49900, quantity: 0, expiresInMonths: 1 },
  { ...massage, name: 'Sports massage', cents: 6000, quantity: 1, expiresInMonths: 3 },
  { ...massage, name: 'Sports massage, 5 sessions', cents: 5500, quantity: 5, expiresInMonths: 12 },
  { ...pilates, name: 'Reformer Pilates, single class', cents: 2500, quantity: 1, expiresInMonths: 1 },
  { ...pilates, name: 'Reformer Pilates, 4 classes', cents: 2250, quantity: 4, expiresInMonths: 3 },
];

const monthly = { frequency: 'Monthly', autoRenew: true, payments: 12, extras: [], cancelCents: 0 } as const;
const plans: (Omit<RecurringPlan, 'id' | 'extras'> & { extras: readonly RecurringPlan['extras'][number][] })[] = [
  {
    ...training,
    ...monthly,
    name: 'Two trainings a week',
    cents: 16000,
    quantity: 8,
    discountPercentage: 6.25,
    extras: [{ id: 'X1', name: 'Heart rate strap', cents: 4000 }],
    cancelCents: 2500,
  },
  { ...training, ...monthly, name: 'One training a week', cents: 6500, quantity: 4, cancelCents: 2500 },
  { ...massage, ...monthly, name: 'A massage every month', cents: 5000, quantity: 1, autoRenew: false, payments: 6 },
  { ...training, ...monthly, name: 'First month free', cents: 7000, quantity: 2, startsFree: true },
  {
    ...training,
    ...monthly,
    name: 'Race preparation',
    frequency: 'Weekly',
    cents: 7250,
    quantity: 2,
    autoRenew: false,
  },
  { ...massage, ...monthly, name: 'Recovery', frequency: 'Quarterly', cents: 5250, quantity: 6, payments: 4 },
  { ...training, ...monthly, name: 'Three trainings a week', cents: 5900, quantity: 12, discountPercentage: 15 },
];

export const inPeriods = (count: number, { frequency }: Pick<RecurringPlan, 'frequency'>) => {
  const [length, unit] = ({ Weekly: [1, 'week'], Monthly: [1, 'month'], Quarterly: [3, 'month'] } as const)[frequency];
  return dayjs().add(count * length, unit);
};

/** Returns an agreement that started the given number of periods ago. */
export const agree = (id: string, plan: RecurringPlan, periodsAgo = 0): RecurringAgreement => ({
  id,
  plan: structuredClone(plan),
  saleDate: getAPIFormattedDate(inPeriods(-periodsAgo, plan)),
  finalBillingDate: getAPIFormattedDate(inPeriods(plan.payments - periodsAgo, plan)),
  autoRenew: plan.autoRenew,
  isOnlineCancellable: true,
});

export const seedClubGoods: Seed = (business) => {
  business.paidClassTypes = [
    { ...pilates, levelName: 'Small group', name: 'Reformer Pilates', clubs: [eastPier, oldTown], sessions: {} },
  ];
  business.clubServices = services.map((service, index) => ({ ...service, id: `S${601 + index}` }));
  business.recurringPlans = plans.map((plan, index) => ({ ...plan, id: `R${701 + index}`, extras: [...plan.extras] }));

  const idOf = (key: string) => business.accounts.find((account) => account.key === key)?.id ?? 0;
  const day = (days: number) => convertToUtc(dayjs().startOf('day').add(days, 'day'));
  business.sessionPurchases = [{ ...training, userID: idOf('clubClient'), count: 8, date: day(-40), expires: day(80) }];
  const all = business.recurringPlans;
  business.recurringAgreements = {
    [idOf('clubClient')]: [agree('RS8101', all[1], 3)],
    // More than one page of agreements.
    [idOf('robinAtClub')]: [
      agree('RS8201', all[0], 4),
      agree('RS8202', all[2], 2),
      { ...agree('RS8203', all[5], 1), isOnlineCancellable: false },
      ...Array.from({ length: 9 }, (_, index) => agree(`RS${8204 + index}`, { ...all[2], payments: 12 }, 11 - index)),
    ],
  };

  const picture = business.files.push({
    type: 'image/png',
    get content() {
      return emblem('person-lifting-weights-medium', 3);
    },
    modified: Date.now(),
    data: { attachTo: 20, attachType: 'shopBanner' },
  });
  Object.assign(business.groups[20].addons?.xol ?? {}, {
    xolServicesBannerImageType: BannerImageStatuses.Custom,
    // The spaces are intentional: a person may have pasted the address like this.
    xolServicesBannerFileURL: ` ${fileAddress(picture)} `,
    xolServicesBannerText: 'Train with somebody who knows you',
  });
};
