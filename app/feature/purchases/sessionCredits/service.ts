import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { type ListOptions, listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { Noted } from '@/feature/purchases/payments/notes';
import { sessionCreditPaths as paths } from '@/feature/purchases/sessionCredits/paths';
import type {
  ProductSubscription,
  SessionBalanceItem,
  SessionBalanceLocation,
  SessionCredit,
  SessionCreditGift,
} from '@/feature/purchases/sessionCredits/types';

/**
 * The state of the purchases that the client has seen before cancelling one: which products there are, and which have begun. If
 * the server's state differs, nothing is cancelled.
 */
const standingOf = (purchases: ProductSubscription[]) => ({
  purchases: purchases.map(({ subscriptionID, status }) => ({ subscriptionID, hasBegun: status !== 'upcoming' })),
});

type CreditsAnswer = { sessionCredits: SessionCredit[] };
type BalanceAnswer = { locations: SessionBalanceLocation[] };

export class SessionTrackingService {
  constructor(private readonly service: RequestService) {}

  getCreditList(userID: number) {
    return this.service
      .read$<CreditsAnswer>({ url: paths.getCreditList, body: { userID } })
      .pipe(
        map(({ data }) => readList(listIn(data, 'sessionCredits'), 'sessionCreditID', 'appointmentTypeID', 'amount')),
      );
  }

  getSubscriptionList(userID: number, options?: ListOptions) {
    return this.service
      .read$<{ subscriptions: ProductSubscription[] }>({ url: paths.getSubscriptionList, body: { userID } })
      .pipe(map(({ data }) => readList(listIn(data, 'subscriptions', options), 'subscriptionID', 'status', 'plan')));
  }

  /** Cancels a running purchase, or removes one that hasn't begun. If the purchase no longer exists, that isn't a failure. */
  cancelSubscription(body: { userID: number; subscriptionID: number }, seen: ProductSubscription[]) {
    const { userID, subscriptionID } = body;
    return this.service.remove$({
      url: paths.cancelSubscription,
      body,
      record: records.subscription(subscriptionID),
      read$: (own) =>
        new SessionTrackingService(own).getSubscriptionList(userID, { isListRequired: true }).pipe(map(standingOf)),
      when: ({ purchases }) => purchases.some((purchase) => purchase.subscriptionID === subscriptionID),
      seen: standingOf(seen),
    });
  }

  getSessionBalance$(userID: number) {
    return this.service.read$<BalanceAnswer>({ url: paths.getSessionBalance, body: { userID } }).pipe(
      map(({ data }) =>
        readList(listIn(data, 'locations'), 'sessions').map((location) => ({
          ...location,
          sessions: readList(location.sessions, readSessions, 'eventTypeExternalID', 'availableCredits'),
        })),
      ),
    );
  }

  giftSessionCredit$(gift: Omit<SessionCreditGift, 'userIDs'> & { userID: number }, note: Noted) {
    return this.service.charge$({ url: paths.giftCredits, body: gift }, note);
  }
}

/** Sessions of a type without levels have no `levelID`. */
const readSessions = ({ levelID = '', ...item }: SessionBalanceItem): SessionBalanceItem => ({ ...item, levelID });

declare module '@/core/store/state' {
  interface Services {
    SessionTrackingService: SessionTrackingService;
  }
}
