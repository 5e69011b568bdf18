/*
 * Gives clients session credits and purchased products. `seedSessionCredits` creates the two lists
 * and fills them through `addCredit` and `subscribe`, which other code can call later to append
 * more. Both derive the next id from the length of their list, so the lists must exist first.
 * Profiles, `businessOf` and products have to be seeded before this.
 */
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import type { ProductSubscription, SessionCredit } from '@/feature/purchases/sessionCredits/types';
import type { Business, Seed } from '../business';
import { lot } from './form';

type StoredCredit = Pick<SessionCredit, 'sessionCreditID' | 'userID' | 'amount' | 'expires' | 'invoiceID'> & {
  appointmentTypeID: number | string;
};

declare module '../business' {
  interface Business {
    /** The clients' remaining credits. Each purchase and each gift has its own entry. */
    sessionCredits: StoredCredit[];
    /** The products that clients have bought. */
    subscriptions: (ProductSubscription & { userID: number })[];
  }
}

/** `days` is the number of days until the credits expire. */
type Credit = [appointmentTypeID: number, amount: number, days?: number, invoiceID?: number];

/** Adds credits. Credits from a gift have no invoice. */
export const addCredit = (business: Business, userID: number, [typeID, amount, days, invoiceID]: Credit) => {
  // The first entry gets 4001. Ids stay unique as long as entries remain in the list, even when
  // their credits are used up.
  business.sessionCredits.push({
    sessionCreditID: 4001 + business.sessionCredits.length,
    userID,
    appointmentTypeID: typeID,
    amount,
    expires: days === undefined ? null : convertToUtc(dayjs().add(days, 'day')),
    invoiceID: invoiceID ?? null,
  });
};

/**
 * Counts from midnight today, whereas the expiry in `addCredit` keeps the current time of day.
 */
const inDays = (days: number) => convertToUtc(dayjs().startOf('day').add(days, 'day'));

type Bought = Partial<Pick<ProductSubscription, 'status' | 'startDate' | 'nextRenewDate'>> & { sessionCount?: number };
/** Adds a product to a client's purchases. By default it starts today. */
export const subscribe = (business: Business, userID: number, id: number, { sessionCount, ...rest }: Bought = {}) => {
  // The name, price and interval are copied from the product, so an unknown id can't be stored and
  // throws instead.
  const product = business.products.find(({ planID }) => planID === id);
  if (!product) throw new Error(`There is no product ${id}`);
  const { name, productType, planType, amount, currency, interval, intervalType } = product;
  // Only a plan without an explicit status gets a renewal date by default. Passing a status, even
  // `active`, turns this off.
  const isRunning = planType === 'plan' && !rest.status;
  // `rest` comes after the defaults so that the caller's dates win. The default renewal is one
  // interval from today, or one month if the product has none, and doesn't follow a `startDate`
  // that is passed in.
  const subscription = {
    userID,
    subscriptionID: 6001 + business.subscriptions.length,
    status: 'active' as const,
    startDate: inDays(0),
    ...(isRunning && {
      nextRenewDate: convertToUtc(
        dayjs()
          .startOf('day')
          .add(interval ?? 1, intervalType ?? 'month'),
      ),
    }),
    ...rest,
    plan: { name, productType, planType, amount, currency, interval, intervalType, canCancel: true },
    ...(sessionCount && { sessionPacks: [{ sessionCount }] }),
  };
  business.subscriptions.push(subscription);
  // This is the stored object itself, so changes to it also change the list.
  return subscription;
};

const client = people.fullClient.profile.id;
const [personalTraining, videoCheckIn, smallGroup] = [1, 2, 4];

export const seedSessionCredits: Seed = (business) => {
  business.sessionCredits = [];
  const clients = Object.values(business.profiles).filter(
    ({ id, type }) => type === 'client' && business.businessOf[id] === people.trainer.business.id,
  );
  for (const { id } of clients) {
    // The main client gets a fixed set, including credits that expired nine days ago. For the
    // others, a `lot` of 0.5 in both calls would give floor(4.5) = 4 credits that expire in 30 +
    // 30 = 60 days. The amount can be 0.
    const credits: Credit[] =
      id === client
        ? [
            [personalTraining, 6, 60, 5101],
            [personalTraining, 1],
            [personalTraining, 2, -9, 5032],
            [videoCheckIn, 2, 21],
            [smallGroup, 4, 90, 5102],
          ]
        : [[personalTraining, Math.floor(lot(id, 41) * 9), 30 + Math.floor(lot(id, 42) * 60), 5200 + id]];
    for (const credit of credits) addCredit(business, id, credit);
  }

  business.subscriptions = [];
  // Started 75 days ago, so the renewal date is given here in place of the default one month from
  // today.
  subscribe(business, client, 802, { startDate: inDays(-75), nextRenewDate: inDays(15) });
  subscribe(business, client, 803, { status: 'upcoming', startDate: inDays(10) });
  subscribe(business, client, 801, { status: 'pending', startDate: inDays(3), sessionCount: 10 });
};
