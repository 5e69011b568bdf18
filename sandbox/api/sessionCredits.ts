/*
 * Reports which sessions a client has, and lets staff give more away or end a subscription. The
 * handlers pass the requested user through `findManaged` before they read or change anything.
 * Credits and subscriptions are read from the lists in `business`, while the balance for clubs is
 * put together from bookable sessions, purchases and coming appointments. Gifts end in
 * `addCredit`, whose entries `getCredits` then joins with their appointment type.
 */
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { GroupSettings } from '@/common/group/types';
import { StaffRole } from '@/common/user/types';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import { sessionCreditPaths } from '@/feature/purchases/sessionCredits/paths';
import type {
  SessionBalanceLocation,
  SessionCredit,
  SessionCreditGift,
} from '@/feature/purchases/sessionCredits/types';
import { type Api, type Call, Refusal } from '../api';
import { listBookables } from '../clubSessions';
import { addCredit } from '../seed/sessionCredits';
import { findManaged } from './user';

type About<More = unknown> = Call<{ userID: number } & More>;

const getCredits = (call: About): { sessionCredits: SessionCredit[] } => {
  const { business, body } = call;
  findManaged(call, body.userID);
  // `flatMap` can filter and convert in one step: a credit whose appointment type no longer exists
  // returns an empty array and disappears. A credit without `expires` is reported as not expired.
  const sessionCredits = business.sessionCredits
    .filter(({ userID }) => userID === body.userID)
    .flatMap((credit) => {
      const type = business.appointmentTypes.find((one) => one.appointmentTypeID === credit.appointmentTypeID);
      if (!type) return [];
      return {
        ...credit,
        appointmentTypeID: Number(type.appointmentTypeID),
        name: type.name,
        isExpired: Boolean(credit.expires && credit.expires < convertToUtc(new Date())),
        isPrivate: type.isPrivate ?? false,
        isVideoCall: type.actionInfo?.isVideoCall ?? false,
        appointmentTypeDuration: type.duration,
        eventCategory: type.eventCategory,
      };
    });
  return { sessionCredits };
};

/** Returns a member's remaining sessions for each appointment type and class of the clubs. */
const getBalance = (call: About): { locations: SessionBalanceLocation[] } => {
  const { business, body } = call;
  const { userID } = body;
  findManaged(call, userID);
  // Collected once for all clubs. The `scheduled` number below counts the entries that match a
  // session's type and level.
  const coming = business.appointments.filter(
    ({ startDate, attendents = [] }) =>
      startDate > convertToUtc(new Date()) && attendents.some((one) => one.userID === userID),
  );
  // A session is listed under the first of its clubs, so one that several clubs offer doesn't
  // appear twice. The `in` check looks for an entry, not for an amount, so a member with 0
  // sessions left still sees it.
  const locations = business.connectedLocations.map(({ externalApplicationID, locationName }) => ({
    locationName,
    sessions: listBookables(business)
      .filter(({ clubs, sessions }) => clubs[0] === externalApplicationID && userID in sessions)
      .map(({ eventTypeID, levelID, levelName, name, isVideoCall, sessions }) => {
        // The counts of all matching purchases are added up, so 10 and 5 give 15, but the dates
        // come from the last one in the list. Without a purchase, the sum is 0, the purchase date
        // is now and there is no expiration date.
        const bought = business.sessionPurchases.filter(
          (one) => one.userID === userID && one.eventTypeID === eventTypeID && one.levelID === levelID,
        );
        return {
          eventTypeExternalID: eventTypeID,
          levelID,
          levelName,
          sessionName: name,
          isVideoCall,
          availableCredits: sessions[userID],
          purchased: bought.reduce((sum, { count }) => sum + count, 0),
          scheduled: coming.filter((one) => one.appointmentType?.externalID === eventTypeID && one.levelID === levelID)
            .length,
          purchaseDate: bought.at(-1)?.date ?? convertToUtc(new Date()),
          expirationDateUtc: bought.at(-1)?.expires,
        };
      }),
  }));
  // Clubs in which the member has no sessions are left out.
  return { locations: locations.filter(({ sessions }) => sessions.length) };
};

/** True if the role can give away session credits. Owners always can, the business sets it for the others. */
const mayGift = (permission: GroupSettings['permission'] = {}, role: unknown) =>
  role === StaffRole.Owner ||
  (role === StaffRole.Admin && permission.adminGiftSessionCreditEnabled) ||
  (role === StaffRole.Manager && permission.managerGiftSessionCreditEnabled) ||
  (role === StaffRole.SharedTrainer && permission.sharedGiftSessionCreditEnabled) ||
  (role === StaffRole.Trainer && permission.trainerGiftSessionCreditEnabled);

export const sessionCreditsApi: Api = {
  [sessionCreditPaths.getCreditList]: getCredits,
  [sessionCreditPaths.getSubscriptionList]: (call: About) => {
    findManaged(call, call.body.userID);
    return { subscriptions: call.business.subscriptions.filter(({ userID }) => userID === call.body.userID) };
  },
  [sessionCreditPaths.cancelSubscription]: (call: About<{ subscriptionID: number }>) => {
    const { business, body } = call;
    findManaged(call, body.userID);
    // Both ids have to match, so the id of another user's subscription ends in the 404 below.
    const isMeant = (one: { userID: number; subscriptionID: number }) =>
      one.userID === body.userID && one.subscriptionID === body.subscriptionID;
    const subscription = business.subscriptions.find(isMeant);
    if (!subscription) throw new Refusal(404, 'This product has been removed', 404);
    // A subscription that hasn't started is deleted. An active one runs to the end of the paid period.
    if (subscription.status === 'upcoming') {
      business.subscriptions = business.subscriptions.filter((one) => one !== subscription);
    } else {
      // The date of the next renewal becomes the end date, and `rest` no longer has a renewal. The
      // plan is copied before `canCancel` changes, so other places that hold the same plan object
      // aren't affected.
      const { nextRenewDate: endDate, ...rest } = subscription;
      const plan = { ...subscription.plan, canCancel: false };
      // Puts the changed copy in the same position, so the order of the list stays.
      business.subscriptions = business.subscriptions.map((one) =>
        one === subscription ? { ...rest, endDate, plan } : one,
      );
    }
    return { code: 0 };
  },
  [sessionCreditPaths.getSessionBalance]: getBalance,
  [sessionCreditPaths.giftCredits]: (call: About<Omit<SessionCreditGift, 'userIDs'>>) => {
    // The role and the permission are those of the signed-in giver, while `userID` is the one who
    // receives the sessions.
    const { business, account, body, push } = call;
    const { userID, appointmentTypeID, sessionCount, expireDuration, expireDurationType } = body;
    findManaged(call, userID);
    if (!mayGift(business.groups[account.groupID].permission, business.profiles[account.id].role)) {
      throw new Refusal(403, 'No privilege to add session credits', 403);
    }
    // Written as a negated comparison so that a missing number is refused too. `sessionCount <= 0`
    // would be false for undefined and let it through.
    if (!(sessionCount > 0)) throw new Refusal(406, 'The number of sessions is missing', 406);
    // Without a duration there is no end, and the credit is added without a number of days.
    const end = expireDuration ? dayjs().add(expireDuration, expireDurationType) : undefined;
    // `addCredit` takes whole days. The second `dayjs()` can be a moment later than the first, so
    // two weeks may come out as 13.9999 days. Cutting off the fraction would give 13, rounding
    // gives 14.
    addCredit(business, userID, [appointmentTypeID, sessionCount, end && Math.round(end.diff(dayjs(), 'day', true))]);
    const sessions = sessionCount === 1 ? 'a session' : `${sessionCount} sessions`;
    push([userID], {
      title: 'A present for you',
      body: `You have been given ${sessions}.`,
      action: { action: PUSH_ACTIONS.SESSION_CREDIT_GIFTED },
    });
    return { code: 0 };
  },
};
