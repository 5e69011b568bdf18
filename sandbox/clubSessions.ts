import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { Business } from './business';

/** An appointment type or class type that members can book. `sessions` contains the paid sessions by user id. */
type Bookable = { isFree?: boolean; sessions: Record<number, number> };

/** An unlimited number of sessions. */
export const UNLIMITED = -1;

export const hasSession = ({ isFree, sessions }: Bookable, userID: number) => isFree || Boolean(sessions[userID]);

/** Uses one session for a booking. */
export const takeSession = ({ isFree, sessions }: Bookable, userID: number) => {
  if (!isFree && sessions[userID] > 0) sessions[userID] -= 1;
};

const addSessions = ({ sessions }: Bookable, userID: number, count: number) => {
  const left = sessions[userID] ?? 0;
  sessions[userID] = count === UNLIMITED || left === UNLIMITED ? UNLIMITED : left + count;
};

/** Returns a session after a cancellation. */
export const giveSessionBack = (type: Bookable, userID: number) => {
  if (!type.isFree) addSessions(type, userID, 1);
};

type Kind = { eventTypeID: string; levelID: string };

/** Lists the types of appointments and classes that members pay for by session. */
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

/** Adds purchased sessions to a member's account. A quantity of 0 means unlimited. */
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
