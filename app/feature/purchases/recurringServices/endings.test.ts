import { lastValueFrom, type Observable } from 'rxjs';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import { strings } from '@/core/strings/strings';
import { MembershipService } from '@/feature/purchases/membership/service';
import { XolCancelRecurringService } from '@/feature/purchases/recurringServices/service';

type Ending = {
  what: string;
  end: (requests: RequestService) => Observable<unknown>;
  /** The server's record before and after the end. */
  going: object;
  over: object;
};

const freeze: Ending = {
  what: 'a freeze',
  end: (requests) => new MembershipService(requests).unfreezeMembership$(),
  going: { isFrozen: true },
  over: { isFrozen: false },
};
const renewals: Ending[] = [
  {
    what: 'a membership’s renewal',
    end: (requests) => new MembershipService(requests).cancelAutoRenewMembership$(),
    going: { autoRenew: true, autoRenewCancellable: true },
    over: { autoRenew: false, autoRenewCancellable: false },
  },
  {
    what: 'a service’s renewal',
    end: (requests) => new XolCancelRecurringService(requests).cancelAutoRenew$({ recurringServiceId: '7' }),
    going: { autoRenew: 'true', autoRenewCancellable: true },
    over: { autoRenew: 'false', autoRenewCancellable: false },
  },
];

/**
 * Starts the change and returns its result and the number of requests. The response to the first request gets lost, and a
 * second request is refused.
 */
const start = ({ end }: Ending, recordAfter: (tries: number) => object) => {
  const sent = { tries: 0 };
  fakeServer(({ url, method }) => {
    const terms = recordAfter(sent.tries);
    if (method === 'get' || /preview/i.test(url)) return { data: { ...terms, recurringServiceDetails: [terms] } };
    sent.tries += 1;
    return { status: sent.tries === 1 ? 504 : 406 };
  });
  return { ended: lastValueFrom(end(new RequestService('https://api.test'))), sent };
};

const all = [freeze, ...renewals];
test.each([
  ...all.map((one) => [one.what, 'has ended', one, one.over, undefined] as const),
  ...all.map((one) => [one.what, 'goes on', one, one.going, 406] as const),
  ...all.map((one) => [one.what, 'isn’t told', one, { membershipStatus: 'Active' }, 406] as const),
])('%s whose record, after a lost response, says that it %s', async (_what, _says, ending, later, refusal) => {
  const { ended, sent } = start(ending, (tries) => (tries ? later : ending.going));
  if (refusal) await expect(ended).rejects.toMatchObject({ response: { status: refusal } });
  else await expect(ended).resolves.toBeDefined();
  expect(sent.tries).toBe(refusal ? 2 : 1);
});

test.each(renewals)("$what that only the club may cancel isn't cancelled, and the member sees why", async (renewal) => {
  const { ended, sent } = start(renewal, () => ({ ...renewal.going, autoRenewCancellable: false }));
  await expect(ended).rejects.toMatchObject({ response: { data: { message: strings.membership.renewsOn } } });
  expect(sent.tries).toBe(0);
});

test("a service's id is sent back as the server has sent it", async () => {
  fakeServer(() => ({ data: { recurringServices: [{ recurringServiceId: 7, serviceItem: 'Towels' }] } }));
  const services = new XolCancelRecurringService(new RequestService('https://api.test'));
  const { recurringServices } = await lastValueFrom(services.fetchServices$({ start: 0, count: 10 }));
  expect(recurringServices[0].recurringServiceId).toBe(7);
});
