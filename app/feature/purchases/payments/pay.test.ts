import { firstValueFrom, of, toArray } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { showInfo, showPromt } from '@/core/requests/actions';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { paymentInfoPaths } from '@/feature/purchases/paymentInfo/paths';
import { PaymentInfoService } from '@/feature/purchases/paymentInfo/service';
import { notesOf } from '@/feature/purchases/payments/notes';
import { pay } from '@/feature/purchases/payments/pay';
import { storage } from '@/platform/storage/storage';

const { alreadyPaid, notConfirmed, payAgain, paymentFailed, tryOnceMore } = strings.xolShopStrings;
const state = stateOf('clubClient');
const notes = notesOf(User.id(state, true));
const asked = { type: 'PAY' };

type Fate = 'accepted' | 'refused' | 'lost' | 'booked later';

/** A club that takes $50.00 at each request, and a member who presses "Pay". */
const start = async () => {
  await notes.remove('dues');
  const club = { price: 50, booked: 0, areBooksOpen: true, charges: 0 };
  /** What the phone had noted when each charge came to the club. */
  const noted: unknown[] = [];
  let fate: Fate = 'accepted';
  fakeServer(async ({ url }) => {
    if (!url.includes('charge')) {
      const paymentHistory = Array.from({ length: club.booked }, () => ({
        paid: club.price || undefined,
        date: '2026-01-01',
      }));
      const isOpen = club.areBooksOpen && url.includes(paymentInfoPaths.getPaymentHistory);
      return isOpen ? { data: { paymentHistory } } : { status: 504 };
    }
    noted.push(await notes.read('dues'));
    if (fate === 'refused') return { status: 406, data: { message: 'Declined' } };
    club.charges += 1;
    if (fate === 'accepted' || fate === 'lost') club.booked += 1;
    return fate === 'accepted' ? {} : { status: 504, data: { message: 'Gateway Time-out' } };
  });
  const requests = new RequestService('https://api.test');
  const services: any = { paymentInfoService: new PaymentInfoService(requests) };
  const dispatched: Action[] = [];
  const run = async (seen: number) => {
    const payment = {
      asked,
      subject: 'dues',
      amount: seen,
      check$: () => of(club.price === seen ? [] : [{ type: 'NEW PRICE' }]),
      charge$: () => requests.fetch$({ url: 'charge' }),
      paid: () => [{ type: 'PAID' }],
      failed: () => [{ type: 'FAILED' }],
    };
    const store = { getState: () => state, dispatch: (action: any) => dispatched.push(action) as any };
    return firstValueFrom(pay(payment, store, services).pipe(toArray()));
  };
  const press = async (next: Fate = 'accepted', seen = 50) => {
    fate = next;
    const actions = await run(seen);
    const question = actions.find(showPromt.match);
    return {
      told: actions.map((one) => (showInfo.match(one) || showPromt.match(one) ? one.payload.title : one.type)),
      sayYes: async () => {
        question?.payload.buttons?.[1].onPress?.();
        await new Promise((resolve) => setTimeout(resolve, 20));
      },
    };
  };
  return { club, dispatched, noted, press };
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
  const { club, press } = await start();
  jest.spyOn(storage, 'set').mockRejectedValueOnce(new Error('The disk is full'));
  expect((await press()).told).toEqual(['FAILED']);
  expect((await press('accepted', 40)).told).toEqual(['NEW PRICE']);
  expect(club.charges).toBe(0);
});

test('whoever presses again after a lost answer pays once', async () => {
  const { club, press } = await start();
  expect((await press('lost')).told).toEqual(['PAID']);
  // The gateway gives up, and the club goes on.
  expect((await press('booked later')).told).toEqual([paymentFailed]);
  expect((await press()).told).toEqual([payAgain]);
  club.booked += 1;
  expect((await press()).told).toEqual(['PAID', alreadyPaid]);
  expect(club.charges).toBe(2);
  expect((await press()).told).toEqual(['PAID']);
});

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
