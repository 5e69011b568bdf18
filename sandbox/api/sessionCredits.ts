import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { StaffRole } from '@/common/user/types';
import { sessionCreditPaths } from '@/feature/purchases/sessionCredits/paths';
import type {
  SessionBalanceLocation,
  SessionCredit,
  SessionCreditGift,
} from '@/feature/purchases/sessionCredits/types';
import { type Api, type Call, Refusal } from '../api';
import { addCredit } from '../seed/sessionCredits';
import { findManaged } from './user';

type About<More = unknown> = Call<{ userID: number } & More>;

const getCredits = (call: About): { sessionCredits: SessionCredit[] } => {
  const { business, body } = call;
  findManaged(call, body.userID);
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

/** What a member may still book is counted with the appointments that the clubs offer. */
const getBalance = (call: About): { locations: SessionBalanceLocation[] } => {
  const { business, body } = call;
  findManaged(call, body.userID);
  const purchaseDate = convertToUtc(dayjs().startOf('day').subtract(40, 'day'));
  const locations = business.connectedLocations.map(({ externalApplicationID, locationName }) => ({
    locationName,
    sessions: business.clubAppointmentTypes
      .filter(({ clubs, sessions }) => clubs[0] === externalApplicationID && body.userID in sessions)
      .map(({ externalAppointmentTypeID, eventLevelID, eventLevelName = '', name, isVideoCall, sessions }) => ({
        eventTypeExternalID: externalAppointmentTypeID,
        levelID: eventLevelID,
        levelName: eventLevelName,
        sessionName: name,
        isVideoCall,
        availableCredits: sessions[body.userID],
        purchased: 8,
        scheduled: 1,
        purchaseDate,
        expirationDateUtc: convertToUtc(dayjs().startOf('day').add(80, 'day')),
      })),
  }));
  return { locations: locations.filter(({ sessions }) => sessions.length) };
};

export const sessionCreditsApi: Api = {
  [sessionCreditPaths.getCreditList]: getCredits,
  [sessionCreditPaths.getSubscriptionList]: (call: About) => {
    findManaged(call, call.body.userID);
    return { subscriptions: call.business.subscriptions.filter(({ userID }) => userID === call.body.userID) };
  },
  [sessionCreditPaths.cancelSubscription]: (call: About<{ subscriptionID: number }>) => {
    const { business, body } = call;
    findManaged(call, body.userID);
    const isMeant = (one: { userID: number; subscriptionID: number }) =>
      one.userID === body.userID && one.subscriptionID === body.subscriptionID;
    const subscription = business.subscriptions.find(isMeant);
    if (!subscription) throw new Refusal(404, 'This product has been removed', 404);
    // What hasn't begun is gone; what has runs to the end of what is paid.
    if (subscription.status === 'upcoming') {
      business.subscriptions = business.subscriptions.filter((one) => one !== subscription);
    } else {
      const { nextRenewDate: endDate, ...rest } = subscription;
      const plan = { ...subscription.plan, canCancel: false };
      business.subscriptions = business.subscriptions.map((one) =>
        one === subscription ? { ...rest, endDate, plan } : one,
      );
    }
    return { code: 0 };
  },
  [sessionCreditPaths.getSessionBalance]: getBalance,
  [sessionCreditPaths.giftCredits]: (call: About<Omit<SessionCreditGift, 'userIDs'>>) => {
    const { business, account, body } = call;
    const { userID, appointmentTypeID, sessionCount, expireDuration, expireDurationType } = body;
    findManaged(call, userID);
    const { type, role } = business.profiles[account.id];
    if (type !== 'trainer' || role === StaffRole.GroupInstructor) {
      throw new Refusal(403, 'No privilege to add session credits', 403);
    }
    if (!(sessionCount > 0)) throw new Refusal(406, 'The number of sessions is missing', 406);
    const end = expireDuration ? dayjs().add(expireDuration, expireDurationType) : undefined;
    addCredit(business, userID, [appointmentTypeID, sessionCount, end && Math.round(end.diff(dayjs(), 'day', true))]);
    return { code: 0 };
  },
};
