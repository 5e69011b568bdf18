import { groupCredits } from '@/feature/purchases/sessionCredits/credits';
import { findMistake, type GiftForm, isCount } from '@/feature/purchases/sessionCredits/gift';
import { getPurchaseDate, getPurchaseSections, hasMenu } from '@/feature/purchases/sessionCredits/purchases';
import type { ProductSubscription, SessionCredit, SubscribedPlan } from '@/feature/purchases/sessionCredits/types';

type Bought = Partial<Omit<ProductSubscription, 'plan'>> & { plan?: Partial<SubscribedPlan> };
const bought = ({ plan, ...more }: Bought): ProductSubscription => ({
  subscriptionID: 1,
  status: 'active',
  ...more,
  plan: { name: 'Coaching', productType: 'core', planType: 'plan', ...plan },
});

test('lists a session pack only until it is paid, and lists all product types also without purchases', () => {
  const plan = { productType: 'session' } as const;
  const list = (status: ProductSubscription['status']) =>
    getPurchaseSections([bought({ status, plan })]).map(({ data, title }) => [title, data.length]);
  expect(list('pending')).toEqual([
    ['Main product', 0],
    ['Add-ons', 0],
    ['Session Packs', 1],
  ]);
  expect(list('active').at(-1)).toEqual(['Session Packs', 0]);
});

const [startDate, nextRenewDate, endDate] = ['2026-03-02 12:00:00', '2026-04-02 12:00:00', '2026-06-02 12:00:00'];
test.each<[Bought, string]>([
  [{ status: 'upcoming', startDate }, 'Starts on 2 Mar 2026'],
  [{ startDate, nextRenewDate }, 'Renews on 2 Apr 2026'],
  [{ startDate, nextRenewDate, endDate }, 'Renews on 2 Apr 2026 until 2 Jun 2026'],
  [{ startDate, endDate }, 'Expires on 2 Jun 2026'],
  [{ status: 'canceled', nextRenewDate, endDate }, 'Expires on 2 Jun 2026'],
])('%j has the date "%s"', (purchase, text) => {
  const { date, title } = getPurchaseDate(bought(purchase));
  expect(`${title} ${date}`).toBe(text);
});

test.each<[Bought, boolean]>([
  [{ status: 'upcoming' }, true],
  [{ status: 'upcoming', plan: { planType: 'package' } }, false],
  [{ status: 'active' }, false],
  [{ status: 'active', plan: { canCancel: true } }, true],
  [{ status: 'pending', plan: { canCancel: true } }, false],
  [{ status: 'canceled', plan: { canCancel: true } }, false],
])('%j can be cancelled: %s', (purchase, expected) => expect(hasMenu(bought(purchase))).toBe(expected));

test('groups credits by type and puts the latest expiry date first', () => {
  const credit = (sessionCreditID: number, more: Partial<SessionCredit> = {}) =>
    ({ sessionCreditID, appointmentTypeID: 1, amount: 1, eventCategory: 'appointment', ...more }) as SessionCredit;
  const credits = [
    credit(1, { expires: '2027-02-01 00:00:00' }),
    credit(2, { expires: '2027-04-01 00:00:00' }),
    credit(3),
    credit(4, { invoiceID: 9 }),
    credit(5, { invoiceID: 8 }),
    credit(6, { appointmentTypeID: 2, eventCategory: 'class', amount: 0 }),
    credit(7, { isExpired: true, expires: '2025-04-01 00:00:00' }),
    // This credit expired after it was loaded.
    credit(8, { expires: '2025-03-01 00:00:00' }),
  ];
  const list = (onlyUsable?: boolean) =>
    groupCredits(credits, onlyUsable).map(({ data }) =>
      data.map(({ creditList }) => creditList.map(({ sessionCreditID }) => sessionCreditID)),
    );
  expect(list()).toEqual([[[5, 4, 3, 2, 1, 7, 8]], [[6]]]);
  expect(list(true)).toEqual([[[5, 4, 3, 2, 1]]]);
  expect(groupCredits([])).toEqual([]);
});

const form: GiftForm = {
  appointmentTypeID: 1,
  sessionCount: '9999',
  expires: 'lastFor',
  expireDuration: '36',
  expireDurationType: 'month',
  userIDs: [11],
};
test.each<[Partial<GiftForm>, string | undefined]>([
  [{}, undefined],
  [{ appointmentTypeID: null }, 'Select event type'],
  [{ sessionCount: '' }, 'missing number of sessions'],
  [{ sessionCount: '10000' }, 'Session credits must be less than 9999'],
  [{ expireDuration: '' }, 'missing expiry duration'],
  [{ expireDuration: '', expires: 'never' }, undefined],
  [{ expireDuration: '53', expireDurationType: 'week' }, expect.stringContaining('52 weeks') as unknown as string],
  [{ expireDuration: '365', expireDurationType: 'day' }, undefined],
  [{ userIDs: [] }, 'invalid input'],
])('adding credits with %j shows the error %s', (change, mistake) =>
  expect(findMistake({ ...form, ...change })).toEqual(mistake),
);

test('accepts an empty text or a whole number above 0 as the number of sessions', () => {
  expect(['', '7', '120', '0', '07', '1.5', '-1', '1e3'].filter(isCount)).toEqual(['', '7', '120']);
});
