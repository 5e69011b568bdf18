import { EMPTY, firstValueFrom, of, toArray } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { showInfo, showPromt } from '@/core/requests/actions';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { paymentInfoPaths } from '@/feature/purchases/paymentInfo/paths';
import { PaymentInfoService } from '@/feature/purchases/paymentInfo/service';
import { readBooks$ } from '@/feature/purchases/payments/books';
import { notesOf } from '@/feature/purchases/payments/notes';
import { pay } from '@/feature/purchases/payments/pay';
import { storage } from '@/platform/storage/storage';

/** As browsers do it: a phone has the app open once. */
jest.mock('@/platform/tabs/tabs', () => {
  let last = Promise.resolve();
  const inTurn = (_: string, work: () => Promise<void>) => {
    const done = last.then(work);
    last = done.catch(() => undefined);
    return done;
  };
  return { tabs: { inTurn } };
});

const { alreadyPaid, noRoom, notConfirmed, payAgain, paymentFailed, tryOnceMore } = strings.xolShopStrings;
const state = stateOf('clubClient');
const notes = notesOf(User.id(state, true));
const asked = { type: 'PAY' };

type Fate = 'accepted' | 'refused' | 'lost' | 'booked later' | 'timed out';

/** A club that takes $50.00 at each request, and a member who presses "Pay". */
const start = async () => {
  await Promise.all(['dues', 'plan'].map(notes.remove));
  /** Who is signed in. */
  const phone = { state, isLeft: false };
  const club = { price: 50, booked: 0, areBooksOpen: true, charges: 0, name: '', listed: '' };
  /** What the phone had noted when each charge came to the club. */
  const noted: unknown[] = [];
  let fate: Fate = 'accepted';
  fakeServer(async ({ url }) => {
    if (!url.includes('charge')) {
      const paymentHistory = Array.from({ length: club.booked }, () => ({
        paid: club.price || undefined,
        date: '2026-01-01',
        description: club.listed,
      }));
      const isOpen = club.areBooksOpen && url.includes(paymentInfoPaths.getPaymentHistory);
      return isOpen ? { data: { paymentHistory } } : { status: 504 };
    }
    noted.push(await notes.read('dues'));
    if (fate === 'refused') return { status: 406, data: { message: 'Declined' } };
    club.charges += 1;
    if (fate === 'timed out') return { status: 408 };
    if (fate === 'accepted' || fate === 'lost') club.booked += 1;
    return fate === 'accepted' ? {} : { status: 504, data: { message: 'Gateway Time-out' } };
  });
  const requests = new RequestService('https://api.test');
  /** What else is on the device. */
  const persistor = { makeRoom: jest.fn() };
  const services: any = { paymentInfoService: new PaymentInfoService(requests), persistor };
  const dispatched: Action[] = [];
  const run = async (seen: number, subject: string) => {
    const payment = {
      asked,
      subject,
      amount: seen,
      name: club.name,
      change$: null,
      // Requests end silently when their user signs out.
      check$: () => (phone.isLeft ? EMPTY : of(club.price === seen ? [] : [{ type: 'NEW PRICE' }])),
      charge$: () => requests.read$({ url: 'charge' }),
      paid: () => [{ type: 'PAID' }],
      failed: () => [{ type: 'FAILED' }],
    };
    const store = { getState: () => phone.state, dispatch: (action: any) => dispatched.push(action) as any };
    return firstValueFrom(pay(payment, store, services).pipe(toArray()));
  };
  const press = async (next: Fate = 'accepted', seen = 50, subject = 'dues') => {
    fate = next;
    const actions = await run(seen, subject);
    const question = actions.find(showPromt.match);
    return {
      told: actions.map((one) => (showInfo.match(one) || showPromt.match(one) ? one.payload.title : one.type)),
      sayYes: async () => {
        question?.payload.buttons?.[1].onPress?.();
        await new Promise((resolve) => setTimeout(resolve, 20));
      },
    };
  };
  return { club, dispatched, noted, persistor, phone, press };
};

test('a payment is on the device before its request leaves, and only an answer takes it away', async () => {
  const { noted, press } = await start();
  for (const fate of ['accepted', 'refused', 'booked later'] as const) {
    await press(fate);
    expect(noted.at(-1)).toMatchObject({ amount: 50, time: expect.any(String) });
    expect((await notes.read('dues')) !== null).toBe(fate === 'booked later');
  }
});

test('what can’t be noted isn’t sent, and nobody pays another price than the one on the screen', async () => {
  const { club, persistor, press } = await start();
  const set = jest.spyOn(storage, 'set').mockRejectedValue(new Error('The disk is full'));
  expect((await press()).told).toEqual([noRoom]);
  expect((await press('accepted', 40)).told).toEqual(['NEW PRICE']);
  expect(club.charges).toBe(0);
  persistor.makeRoom.mockImplementation(() => set.mockRestore());
  expect((await press()).told).toEqual(['PAID']);
});

test('whoever presses in several tabs at once pays once, also when the first card is declined', async () => {
  const { club, press } = await start();
  const read = await Promise.all([press(), press(), press()]);
  expect(club.charges).toBe(1);
  expect(read.filter(({ told }) => told[0] === 'PAID' && !told[1])).toHaveLength(1);
  await press('refused');
  expect((await press()).told).toEqual(['PAID']);
  expect(club.charges).toBe(2);
});

test('who signs out before the payment is sent pays nothing, and the next user reads nothing of it', async () => {
  const { club, phone, press } = await start();
  phone.isLeft = true;
  expect((await press()).told).toEqual([]);
  expect(club.charges).toBe(0);
});

test('a clock that is put back after a payment keeps nobody from the next one', async () => {
  const { press } = await start();
  jest.useFakeTimers({
    doNotFake: ['setTimeout', 'nextTick', 'setImmediate', 'queueMicrotask'],
    now: Date.now() + 3_600_000,
  });
  await press();
  jest.useRealTimers();
  expect((await press()).told).toEqual(['PAID']);
});

test('odd notes lead to a question, and those that were answered to none', async () => {
  const { club, press } = await start();
  for (const odd of ['{"amount":', '{"amount":50}', '[]', 'null']) {
    await storage.set(`@payment:${User.id(state, true)}:dues`, odd);
    expect((await press()).told).toEqual([tryOnceMore]);
  }
  expect(club.charges).toBe(0);
});

test('a payment of the same sum is proof only when the books call it by its name', async () => {
  const { club, press } = await start();
  club.name = 'Massage, 5 sessions';
  await press('booked later');
  club.booked += 1;
  club.listed = 'Gift card';
  expect((await press()).told).toEqual([payAgain]);
  club.listed = 'MASSAGE 5 sessions (online)';
  expect((await press()).told).toEqual(['PAID', alreadyPaid]);
  expect(club.charges).toBe(1);
});

test.each(['booked later', 'timed out'] as const)(
  'whoever presses again after a lost answer pays once: %s',
  async (fate) => {
    const { club, press } = await start();
    expect((await press('lost')).told).toEqual(['PAID']);
    // The gateway gives up, and the club goes on.
    expect((await press(fate)).told).toEqual([paymentFailed]);
    expect((await press()).told).toEqual([payAgain]);
    club.booked += 1;
    expect((await press()).told).toEqual(['PAID', alreadyPaid]);
    expect(club.charges).toBe(2);
    expect((await press()).told).toEqual(['PAID']);
  },
);

test('where the books tell nothing, only the member’s word sends it again', async () => {
  const { club, dispatched, press } = await start();
  club.areBooksOpen = false;
  expect((await press('lost')).told).toEqual([paymentFailed]);
  const [first, second] = [await press(), await press()];
  expect([first.told, second.told, club.charges]).toEqual([[payAgain], [payAgain], 1]);
  await first.sayYes();
  await second.sayYes();
  expect(dispatched).toEqual([asked]);
  expect((await press()).told).toEqual(['PAID']);
});

test('an invoice that nobody has paid yet doesn’t prove that something free was done', async () => {
  const { club, press } = await start();
  club.price = 0;
  expect((await press('booked later', 0)).told).toEqual([notConfirmed]);
  club.booked += 1;
  expect((await press('accepted', 0)).told).toEqual([tryOnceMore]);
});

test('a note that can’t be read any longer leads to the question, and a yes to the payment', async () => {
  const { dispatched, press } = await start();
  await storage.set(`@payment:${User.id(state, true)}:dues`, '{"amount":');
  const question = await press();
  expect(question.told).toEqual([tryOnceMore]);
  await new Promise((resolve) => setTimeout(resolve, 5));
  await question.sayYes();
  expect(dispatched).toEqual([asked]);
  expect((await press()).told).toEqual(['PAID']);
});

test('a card that is declined the second time leaves the first payment open', async () => {
  const { press } = await start();
  await press('booked later');
  await (await press()).sayYes();
  expect((await press('refused')).told).toEqual(['FAILED']);
  expect((await press()).told).toEqual([payAgain]);
});

test('what comes into the books while the question is open isn’t paid again', async () => {
  const { club, press } = await start();
  await press('booked later');
  const question = await press();
  club.booked += 1;
  await question.sayYes();
  expect((await press()).told).toEqual(['PAID', alreadyPaid]);
  expect(club.charges).toBe(1);
});

test('what else happens in the books is no proof of a payment', async () => {
  const { club, press } = await start();
  const pay = (fate: Fate, subject: string) => press(fate, 50, subject);
  await pay('accepted', 'dues');
  await pay('booked later', 'dues');
  // Given back, or gone from the days that are looked at.
  club.booked -= 1;
  expect((await pay('accepted', 'dues')).told).toEqual([payAgain]);
  // Something else for the same price, after it and while it's still open.
  await pay('accepted', 'plan');
  expect((await pay('accepted', 'dues')).told).toEqual([payAgain]);
  await pay('booked later', 'plan');
  club.booked += 1;
  expect((await pay('accepted', 'plan')).told).toEqual([payAgain]);
});

test('a payment of last month doesn’t pass for that of today', async () => {
  const { club, dispatched, press } = await start();
  await press('booked later');
  club.booked += 1;
  const note = (await notes.read('dues')) ?? fail();
  await notes.write('dues', { ...note, time: new Date(Date.now() - 30 * 86_400_000).toISOString() });
  const question = await press();
  expect(question.told).toEqual([payAgain]);
  await question.sayYes();
  expect(dispatched).toEqual([asked]);
  expect((await press()).told).toEqual(['PAID']);
});

test('a question is about the payment and the member that it was asked about', async () => {
  const { dispatched, phone, press } = await start();
  await press('booked later');
  const [first, second] = [await press(), await press()];
  phone.state = stateOf('trainer');
  await first.sayYes();
  phone.state = state;
  expect([dispatched, await notes.read('dues')]).toEqual([[], expect.anything()]);
  await first.sayYes();
  await press('booked later');
  await second.sayYes();
  expect([dispatched, await notes.read('dues')]).toEqual([[asked], expect.anything()]);
});

test('who travels meanwhile sees the books of the same days', () => {
  const asked: string[] = [];
  const list$ = ({ startDate }: { startDate: string }) => {
    asked.push(startDate);
    return of({ data: [] });
  };
  const paymentInfoService: any = { getXOLPaymentHistory$: list$, getXOLPOSTransactions$: list$ };
  // Still the evening before, where the tests run.
  readBooks$({ amount: 50, time: '2026-03-10T02:00:00Z' }, { paymentInfoService }).subscribe();
  expect(asked).toEqual(['2026-03-09 00:00:00', '2026-03-09 00:00:00']);
});
