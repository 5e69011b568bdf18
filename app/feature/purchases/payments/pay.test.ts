import AsyncStorage from '@react-native-async-storage/async-storage';
import { EMPTY, firstValueFrom, map, NEVER, of, ReplaySubject, toArray } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { reloadOpenScreens, showInfo, showPromt } from '@/core/requests/actions';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { getXOLPaymentMethods, paymentMade } from '@/feature/purchases/paymentInfo/actions';
import { PaymentInfoService } from '@/feature/purchases/paymentInfo/service';
import { notesOf } from '@/feature/purchases/payments/notes';
import { type Payment, pay } from '@/feature/purchases/payments/pay';
import { storage } from '@/platform/storage/storage';

/** Browser tabs take turns with a lock. On a phone there is only one instance of the app. */
jest.mock('@/platform/tabs/tabs', () => {
  let last = Promise.resolve();
  const inTurn = (_: string, work: () => Promise<void>) => {
    const done = last.then(work);
    last = done.catch(() => undefined);
    return done;
  };
  return { tabs: { inTurn } };
});

const { alreadyPaid, noRoom, notConfirmed, onceMore, payAgain, paymentFailed } = strings.xolShopStrings;
const state = stateOf('clubClient');
const HOUR = 3_600_000;
const unconfirmed = [paymentFailed, reloadOpenScreens.type];

beforeEach(() => AsyncStorage.clear());
afterEach(() => jest.useRealTimers());

const travel = (time: number) =>
  jest.useFakeTimers({ doNotFake: ['setTimeout', 'nextTick', 'setImmediate', 'queueMicrotask'], now: time });

type Fate = 'accepted' | 'accepted with a code' | 'refused' | 'refused with a code' | 'lost' | 'arrives later';

/** A club that sells sessions for $50.00 each, and a member who presses "Pay". */
const start = () => {
  const phone = { state, isLeft: false };
  const club = {
    price: 50,
    sessions: 0,
    charges: 0,
    isRecordOpen: true,
    areBooksOpen: true,
    /** The descriptions of $50.00 payments in the payment history. */
    booked: [] as string[],
    /** What the member sees instead of paying. */
    instead: undefined as Action[] | undefined,
  };
  const book = (name = 'Session') => {
    club.sessions += 1;
    club.booked.push(name);
  };
  /** The note on the device at the time of each charge. */
  const noted: unknown[] = [];
  const persistor = { makeRoom: jest.fn() };
  const notes = notesOf(User.id(state, true), persistor);
  let fate: Fate = 'accepted';
  fakeServer(async ({ url }) => {
    if (url.includes('record')) return club.isRecordOpen ? { data: club.sessions } : { status: 504 };
    if (!url.includes('charge')) {
      if (!club.areBooksOpen) return { status: 504 };
      const transactions = club.booked.map((description) => ({ paid: 50, date: '2026-01-01', description }));
      // The server leaves out empty lists.
      return { data: transactions.length ? { transactions } : {} };
    }
    noted.push((await notes.read()).open.at(-1));
    if (fate === 'refused') return { status: 406, data: { message: 'Declined' } };
    if (fate === 'refused with a code') return { data: { code: 1, message: 'Declined' } };
    club.charges += 1;
    if (fate !== 'arrives later') book();
    if (fate === 'accepted with a code') return { data: { code: 1 } };
    return fate === 'accepted' ? {} : { status: 504 };
  });
  const requests = new RequestService('https://api.test');
  const routes = [{ key: 'home' }, { key: 'checkout' }];
  const closed = new ReplaySubject<void>(1);
  const InfoBlock = { showNothingSentBlock: jest.fn() };
  const services: any = {
    InfoBlock,
    paymentInfoService: new PaymentInfoService(requests),
    persistor,
    NavigationService: { selectors: { getSnapshot: () => ({ routes }) }, whenClosed$: () => closed },
  };
  const dispatched: Action[] = [];
  const store = { getState: () => phone.state, dispatch: (action: any) => dispatched.push(action) as any };

  const press = async (
    next: Fate = 'accepted',
    more: Partial<Payment<unknown>> = {},
    asked: Action = { type: 'PAY' },
  ) => {
    fate = next;
    const payment: Payment<unknown> = {
      asked,
      subjects: ['sessions'],
      record$: () =>
        requests.read$({ url: 'record' }).pipe(map(({ data }) => ({ count: data, instead: club.instead }))),
      adds: 1,
      isInBooks: true,
      amount: 50,
      // After a sign-out, requests end without a response.
      check$: () => (phone.isLeft ? EMPTY : of(club.price === 50 ? [] : [{ type: 'NEW PRICE' }])),
      charge$: () => requests.read$({ url: 'charge' }).pipe(onlyAccepted),
      paid: () => [{ type: 'PAID' }],
      failed: () => [{ type: 'FAILED' }],
      ...more,
    };
    const actions = await firstValueFrom(pay(payment, store, services).pipe(toArray()));
    const question = actions.find(showPromt.match)?.payload;
    return {
      shown: actions
        .filter((one) => !paymentMade.match(one))
        .map((one) => (showInfo.match(one) || showPromt.match(one) ? one.payload.title : one.type)),
      isMade: actions.some(paymentMade.match),
      message: question?.message,
      infos: actions.filter(showInfo.match).map(({ payload }) => payload.message),
      /** Presses "Pay now" and returns the messages that follow. */
      sayYes: async (fateThen?: Fate) => {
        dispatched.length = 0;
        question?.buttons?.[1].onPress?.();
        return dispatched[0] ? (await press(fateThen, more, dispatched[0])).shown : null;
      },
    };
  };
  return { book, closed, club, InfoBlock, noted, notes, persistor, phone, press, routes };
};
type App = ReturnType<typeof start>;

test('an error code in a successful response says nothing about the payment: the record decides', async () => {
  const { club, press } = start();
  const refused = ['FAILED', getXOLPaymentMethods.type, reloadOpenScreens.type];
  expect((await press('refused with a code')).shown).toEqual(refused);
  // The note stays, so the member is asked.
  const again = await press('accepted with a code');
  expect(again.shown).toEqual([payAgain]);
  expect(await again.sayYes('accepted with a code')).toEqual(['PAID']);
  expect(club.charges).toBe(1);
});

/** The first press ends without a confirmation. Each row says what happens then, and what a second press shows. */
test.each<[string, (app: App) => unknown, string[], number]>([
  ['the record shows the payment', ({ book }) => book(), [alreadyPaid, 'PAID'], 1],
  ['the record doesn’t show the payment', () => undefined, [payAgain], 1],
  [
    'the payment history has the same amount, perhaps for something else',
    ({ club }) => club.booked.push('Session'),
    [payAgain],
    1,
  ],
  ['the record can’t be loaded', ({ club }) => Object.assign(club, { isRecordOpen: false }), [payAgain], 1],
  ['the price has changed', ({ club }) => Object.assign(club, { price: 60 }), ['NEW PRICE'], 1],
  [
    'the member already has the item',
    ({ club }) => Object.assign(club, { instead: [{ type: 'HAS IT' }] }),
    ['HAS IT'],
    1,
  ],
  ['most of a day has passed', () => travel(Date.now() + 23 * HOUR), [payAgain], 1],
  ['a day has passed', () => travel(Date.now() + 24 * HOUR), ['PAID'], 2],
  ['the clock was set back', () => travel(Date.now() - 720 * HOUR), ['PAID'], 2],
])('after an unconfirmed payment, a second press when %s', async (_what, happen, expected, charges) => {
  const app = start();
  expect((await app.press('arrives later')).shown).toEqual(unconfirmed);
  happen(app);
  expect((await app.press()).shown).toEqual(expected);
  expect(app.club.charges).toBe(charges);
});

/** The device has no note, as if the member had paid on another one. */
test.each<[string, (app: App) => unknown, string[]]>([
  ['there is no earlier payment', () => undefined, ['PAID']],
  [
    'the member has paid the same amount today, perhaps for something else',
    ({ club }) => club.booked.push('Gift card'),
    [payAgain],
  ],
  ['the payment history can’t be loaded', ({ club }) => Object.assign(club, { areBooksOpen: false }), [payAgain]],
  ['the record can’t be loaded', ({ club }) => Object.assign(club, { isRecordOpen: false }), [payAgain]],
  ['the member already has the item', ({ club }) => Object.assign(club, { instead: [{ type: 'HAS IT' }] }), ['HAS IT']],
])('a first press when %s', async (_what, happen, expected) => {
  const app = start();
  happen(app);
  const question = await app.press();
  expect(question.shown).toEqual(expected);
  if (expected[0] === payAgain) expect(await question.sayYes()).toEqual(['PAID']);
});

test('stores a note before the request is sent, and keeps it while the payment may still arrive', async () => {
  const { noted, notes, press } = start();
  for (const [fate, count] of [
    ['refused', 0],
    ['lost', 0],
    ['arrives later', 1],
  ] as const) {
    await (await press(fate)).sayYes(fate);
    expect(noted.at(-1)).toMatchObject({ amount: 50, time: expect.any(String) });
    expect((await notes.read()).open).toHaveLength(count);
  }
});

test('"Pay now" applies only to its own press and to the reasons that were shown', async () => {
  const { book, club, press } = start();
  await press('arrives later');
  const first = await press();
  const second = await press();
  // The card was declined, perhaps because it was deleted on another phone. The first payment may still arrive.
  expect(await first.sayYes('refused')).toEqual(['FAILED', getXOLPaymentMethods.type]);
  expect((await press()).shown).toEqual([payAgain]);
  expect(await first.sayYes()).toEqual(['PAID']);
  // The second tab has a new reason to show.
  expect(await second.sayYes()).toEqual([payAgain]);
  expect(club.charges).toBe(2);

  await press('arrives later');
  const third = await press('arrives later');
  const fourth = await third.sayYes('arrives later');
  const open = await press();
  book();
  expect([fourth, await open.sayYes()]).toEqual([unconfirmed, [alreadyPaid, 'PAID']]);
});

test("asks about a related payment, and doesn't mistake an unrelated one in the record for it", async () => {
  const { club, press } = start();
  const five: Partial<Payment<unknown>> = { subjects: ['sessions', 'five'], adds: 5, amount: 200, isInBooks: false };
  await press('arrives later', five);
  expect((await press('accepted', { subjects: ['appointment', 'five'] })).shown).toEqual([payAgain]);
  expect((await press('accepted', { subjects: ['dues'] })).shown).toEqual(['PAID']);
  expect((await press('accepted', five)).shown).toEqual([payAgain]);
  club.sessions = 5;
  // The five sessions have arrived, but for another booking.
  const other = await press('accepted', { ...five, subjects: ['sessions', 'five', 'tomorrow'] });
  expect(other.message).toMatch(/\$200\.00.* went through/);
  expect(await other.sayYes()).toEqual(['PAID']);
});

test("a related payment of another kind doesn't confirm the one that is still open", async () => {
  const { club, press } = start();
  await press('arrives later');
  const monthly = await press('accepted', { subjects: ['every month', 'sessions'], isInBooks: false });
  expect(await monthly.sayYes()).toEqual(['PAID']);
  club.booked = [];
  expect((await press()).shown).toEqual([payAgain]);
});

test.each<Fate>(['accepted', 'arrives later'])(
  'asks before each further payment until both earlier ones have arrived: %s',
  async (fate) => {
    const { book, club, press } = start();
    await press('arrives later');
    await (await press()).sayYes(fate);
    if (fate !== 'accepted') {
      book();
      expect((await press()).shown).toEqual([alreadyPaid, 'PAID']);
    }
    club.booked = [];
    expect((await press()).shown).toEqual([payAgain]);
    book();
    expect((await press()).shown).toEqual([alreadyPaid, 'PAID']);
    expect(club.charges).toBe(2);
  },
);

test('reports a payment that went through, also if the price has changed since', async () => {
  const { book, club, press } = start();
  await press('arrives later');
  book();
  club.booked = [];
  club.price = 60;
  const dearer: Partial<Payment<unknown>> = { amount: 60, check$: () => of([]) };
  expect((await press('accepted', { ...dearer, check$: () => of([{ type: 'NEW PRICE' }]) })).shown).toEqual([
    'NEW PRICE',
  ]);
  expect((await press('accepted', dearer)).message).toMatch(/\$50\.00.* went through/);
});

test('sends no payment without a stored note, and frees storage for the note first', async () => {
  const { club, persistor, press } = start();
  const set = jest.spyOn(storage, 'set').mockRejectedValue(new Error('The disk is full'));
  expect((await press()).shown).toEqual([noRoom]);
  expect(club.charges).toBe(0);
  persistor.makeRoom.mockImplementation(() => set.mockRestore());
  expect((await press()).shown).toEqual(['PAID']);
});

test.each([
  ['accepted', true],
  ['lost', true],
  ['arrives later', true],
  ['refused', false],
] as const)('if a payment is %s, data from before it is forgotten: %s', async (fate, isMade) => {
  expect((await start().press(fate)).isMade).toBe(isMade);
});

test('presses in several tabs at once charge once', async () => {
  const { club, press } = start();
  const read = await Promise.all([press(), press(), press()]);
  expect(club.charges).toBe(1);
  const others = read.filter(({ shown }) => shown.includes(payAgain) || shown.includes(alreadyPaid));
  expect(others).toHaveLength(2);
});

test('nothing is charged after a sign-out, and a question of the old user does nothing for the next one', async () => {
  const { club, phone, press } = start();
  await press('arrives later');
  const question = await press();
  phone.state = stateOf('trainer');
  expect(await question.sayYes()).toBeNull();
  phone.state = state;
  phone.isLeft = true;
  expect((await press()).shown).toEqual([]);
  expect(club.charges).toBe(1);
});

test('asks before a repeated purchase also if it is free', async () => {
  const { press } = start();
  expect((await press('arrives later', { amount: 0 })).shown).toEqual([notConfirmed, reloadOpenScreens.type]);
  expect((await press('accepted', { amount: 0 })).shown).toEqual([onceMore]);
});

test.each(['record$', 'check$'])('leaving the checkout during %s charges nothing, and says so', async (read) => {
  const { closed, club, InfoBlock, press } = start();
  const goBack$ = () => {
    closed.next();
    return NEVER;
  };
  expect((await press('accepted', { [read]: goBack$ })).shown).toEqual([]);
  expect(club.charges).toBe(0);
  expect(InfoBlock.showNothingSentBlock).toHaveBeenCalledTimes(1);
});

test('on another screen, messages about the payment contain its name', async () => {
  const { press, routes } = start();
  const failed = () => [showInfo('Unable to pay', 'Declined')];
  expect((await press('refused', { name: 'Massage', failed })).infos).toEqual(['Declined']);
  const leave = () => {
    routes.push({ key: 'another checkout' });
    return failed();
  };
  expect((await press('refused', { name: 'Massage', failed: leave })).infos).toEqual(['Massage\nDeclined']);
  routes.pop();
  await press('arrives later');
  const check$ = () => {
    routes.push({ key: 'another checkout' });
    return of([]);
  };
  expect((await press('accepted', { name: 'Massage', check$ })).message).toMatch(/^Massage\n/);
});
