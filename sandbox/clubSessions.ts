import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { Business } from './business';

/** What the clubs let their members book, appointments and classes alike, and for whom it is paid: sessions by user. */
type Bookable = { isFree?: boolean; sessions: Record<number, number> };

/** As many as the member likes. */
export const UNLIMITED = -1;

export const hasSession = ({ isFree, sessions }: Bookable, userID: number) => isFree || Boolean(sessions[userID]);

/** Pays for one booking. */
export const takeSession = ({ isFree, sessions }: Bookable, userID: number) => {
  if (!isFree && sessions[userID] > 0) sessions[userID] -= 1;
};

const addSessions = ({ sessions }: Bookable, userID: number, count: number) => {
  const left = sessions[userID] ?? 0;
  sessions[userID] = count === UNLIMITED || left === UNLIMITED ? UNLIMITED : left + count;
};

/** After a cancellation. */
export const giveSessionBack = (type: Bookable, userID: number) => {
  if (!type.isFree) addSessions(type, userID, 1);
};

type Kind = { eventTypeID: string; levelID: string };

/** The kinds of appointments and classes for which members pay by the session. */
export const listBookables = ({ clubAppointmentTypes, paidClassTypes }: Business) => [
  ...clubAppointmentTypes.map(({ externalAppointmentTypeID, eventLevelID, eventLevelName = '', ...type }) => ({
    ...type,
    category: 'appointment',
    eventTypeID: externalAppointmentTypeID,
    levelID: eventLevelID,
    levelName: eventLevelName,
  })),
  ...paidClassTypes.map((type) => ({ ...type, isVideoCall: false, category: 'class' })),
];

export const findBookable = (business: Business, { eventTypeID, levelID }: Partial<Kind>) =>
  listBookables(business).find((one) => one.eventTypeID === eventTypeID && (!levelID || one.levelID === levelID));

/** Sessions that a member has paid for; 0 stands for as many as they like. */
export const addPurchase = (
  business: Business,
  userID: number,
  { eventTypeID, levelID }: Kind,
  quantity: number,
  months?: number,
) => {
  const bookable = findBookable(business, { eventTypeID, levelID });
  if (!bookable) throw new Error(`Nothing is paid for with ${eventTypeID}`);
  addSessions(bookable, userID, quantity || UNLIMITED);
  business.sessionPurchases.push({
    userID,
    eventTypeID,
    levelID,
    count: quantity,
    date: convertToUtc(new Date()),
    ...(months && { expires: convertToUtc(dayjs().add(months, 'month')) }),
  });
};
