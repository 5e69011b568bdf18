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
    /** What clients may still book, each purchase and each gift for itself. */
    sessionCredits: StoredCredit[];
    /** What clients have bought of the trainers' products. */
    subscriptions: (ProductSubscription & { userID: number })[];
  }
}

/** Days from today until the credits end. */
type Credit = [appointmentTypeID: number, amount: number, days?: number, invoiceID?: number];

/** Credits are money that somebody has paid or given: those of a gift have no invoice. */
export const addCredit = (business: Business, userID: number, [typeID, amount, days, invoiceID]: Credit) => {
  business.sessionCredits.push({
    sessionCreditID: 4001 + business.sessionCredits.length,
    userID,
    appointmentTypeID: typeID,
    amount,
    expires: days === undefined ? null : convertToUtc(dayjs().add(days, 'day')),
    invoiceID: invoiceID ?? null,
  });
};

const client = people.fullClient.profile.id;
const [personalTraining, videoCheckIn, smallGroup] = [1, 2, 4];

export const seedSessionCredits: Seed = (business) => {
  business.sessionCredits = [];
  const clients = Object.values(business.profiles).filter(
    ({ id, type }) => type === 'client' && business.businessOf[id] === people.trainer.business.id,
  );
  for (const { id } of clients) {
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

  const day = (days: number) => convertToUtc(dayjs().startOf('day').add(days, 'day'));
  const bought = { userID: client, status: 'active' } as const;
  const paid = { currency: 'USD', canCancel: true };
  const monthly = { ...paid, planType: 'plan', interval: 1, intervalType: 'month' } as const;
  business.subscriptions = [
    {
      ...bought,
      subscriptionID: 6001,
      startDate: day(-75),
      nextRenewDate: day(15),
      plan: { ...monthly, name: 'Personal training, monthly', productType: 'core', amount: 28000 },
    },
    {
      ...bought,
      subscriptionID: 6002,
      status: 'upcoming',
      startDate: day(10),
      plan: { ...monthly, name: 'Online coaching', productType: 'addon', amount: 12000 },
    },
    {
      ...bought,
      subscriptionID: 6003,
      status: 'pending',
      startDate: day(3),
      plan: {
        ...paid,
        name: 'Personal training, 10 sessions',
        productType: 'session',
        planType: 'package',
        amount: 65000,
      },
      sessionPacks: [{ sessionCount: 10 }],
    },
  ];
};
