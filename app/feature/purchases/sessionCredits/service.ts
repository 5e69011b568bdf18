import { map } from 'rxjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { sessionCreditPaths as paths } from '@/feature/purchases/sessionCredits/paths';
import type {
  ProductSubscription,
  SessionBalanceLocation,
  SessionCredit,
  SessionCreditGift,
} from '@/feature/purchases/sessionCredits/types';

type CreditsAnswer = { sessionCredits: SessionCredit[] };
type BalanceAnswer = { locations: SessionBalanceLocation[] };

export class SessionTrackingService {
  constructor(private readonly service: RequestService) {}

  getCreditList(userID: number) {
    return this.service
      .fetch$<CreditsAnswer>({ url: paths.getCreditList, body: { userID } })
      .pipe(map(({ data }) => readList(data.sessionCredits, 'sessionCreditID', 'appointmentTypeID', 'amount')));
  }

  getSubscriptionList(body: { userID: number }) {
    return this.service.fetch$<{ subscriptions: ProductSubscription[] }>({ url: paths.getSubscriptionList, body }).pipe(
      map(({ data }) => ({
        ...data,
        subscriptions: readList(data.subscriptions, 'subscriptionID', 'status', 'plan'),
      })),
    );
  }

  cancelSubscription(body: { userID: number; subscriptionID: number }) {
    return this.service.fetch$({ url: paths.cancelSubscription, body }).pipe(onlyAccepted);
  }

  getSessionBalance$(userID: number) {
    return this.service.fetch$<BalanceAnswer>({ url: paths.getSessionBalance, body: { userID } }).pipe(
      map(({ data }) =>
        readList(data.locations, 'sessions').map((location) => ({
          ...location,
          sessions: readList(location.sessions, 'eventTypeExternalID', 'levelID', 'availableCredits'),
        })),
      ),
    );
  }

  giftSessionCredit$(gift: Omit<SessionCreditGift, 'userIDs'> & { userID: number }) {
    return this.service.fetch$({ url: paths.giftCredits, body: gift }).pipe(onlyAccepted);
  }
}

declare module '@/core/store/state' {
  interface Services {
    SessionTrackingService: SessionTrackingService;
  }
}
