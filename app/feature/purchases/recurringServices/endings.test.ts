import { lastValueFrom, type Observable } from 'rxjs';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import { MembershipService } from '@/feature/purchases/membership/service';
import { XolCancelRecurringService } from '@/feature/purchases/recurringServices/service';

type Ending = (requests: RequestService) => Observable<unknown>;
const going = { isFrozen: true, autoRenewCancellable: true };
const endings: [string, Ending][] = [
  ['a freeze', (requests) => new MembershipService(requests).unfreezeMembership$()],
  ['a membership’s renewal', (requests) => new MembershipService(requests).cancelAutoRenewMembership$()],
  [
    'a service’s renewal',
    (requests) => new XolCancelRecurringService(requests).cancelAutoRenew$({ recurringServiceId: '7' }),
  ],
];

test.each(endings.flatMap(([what, end]) => [true, false].map((arrives) => [what, arrives, end] as const)))(
  '%s has ended when the club’s record says so, not when it refuses another try: %s',
  async (_, arrives, end) => {
    let tries = 0;
    fakeServer(({ url, method }) => {
      const terms = tries && arrives ? {} : going;
      if (method === 'get' || /preview/i.test(url)) return { data: { ...terms, recurringServiceDetails: [terms] } };
      tries += 1;
      return { status: tries === 1 ? 504 : 406 };
    });
    const ended = lastValueFrom(end(new RequestService('https://api.test')));
    if (arrives) await expect(ended).resolves.toBeDefined();
    else await expect(ended).rejects.toMatchObject({ response: { status: 406 } });
  },
);
