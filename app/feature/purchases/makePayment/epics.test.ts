import AsyncStorage from '@react-native-async-storage/async-storage';
import { applyMiddleware, combineReducers, createStore } from 'redux';
import { navigateBack } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { stateOf } from '@/common/testing/people';
import { showInfo } from '@/core/requests/actions';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { xolMakeClubAccountPaymentAction, xolMakePaymentAction } from '@/feature/purchases/makePayment/actions';
import { makePaymentEpics } from '@/feature/purchases/makePayment/epics';
import { makePaymentPaths } from '@/feature/purchases/makePayment/paths';
import { MakePaymentService } from '@/feature/purchases/makePayment/service';
import { saveMembership } from '@/feature/purchases/membership/actions';
import * as Membership from '@/feature/purchases/membership/membership';
import { membershipPaths } from '@/feature/purchases/membership/paths';
import { membershipReducer } from '@/feature/purchases/membership/reducer';
import { MembershipService } from '@/feature/purchases/membership/service';
import { PaymentInfoService } from '@/feature/purchases/paymentInfo/service';
import { setClubAccountInvoiceDetails } from '@/feature/purchases/recurringServices/actions';
import { recurringServicePaths } from '@/feature/purchases/recurringServices/paths';
import { xolCancelRecurringReducer } from '@/feature/purchases/recurringServices/reducer';
import { XolCancelRecurringService } from '@/feature/purchases/recurringServices/service';

const emptyBooks = { data: { paymentHistory: [], transactions: [] } };

const start = (answer: Parameters<typeof fakeServer>[0]) => {
  const sent = fakeServer(answer);
  const requests = new RequestService('https://api.test');
  const routes: { name: string; key?: string }[] = [{ name: RouteNames.MakePayment }];
  const tiles: string[] = [];
  const messages: unknown[] = [];
  const middleware = createEpicMiddleware({
    InfoBlock: { showPaymentFailedBlock: () => undefined, showPaymentSuccessfulBlock: () => tiles.push('paid') },
    Membership,
    NavigationService: { selectors: { getSnapshot: () => ({ routes, index: routes.length - 1 }) } },
    RouteNames,
    makePaymentService: new MakePaymentService(requests),
    membershipService: new MembershipService(requests),
    paymentInfoService: new PaymentInfoService(requests),
    xolCancelRecurringService: new XolCancelRecurringService(requests),
  } as any);
  const log = (types: string[] = [], action: Action) => {
    if (showInfo.match(action)) messages.push([action.payload.title, action.payload.message]);
    return [...types, action.type];
  };
  const { session, user } = stateOf('clubClient');
  const store = createStore(
    combineReducers({
      log,
      membership: membershipReducer,
      session: () => session,
      user: () => user,
      xolCancelRecurring: xolCancelRecurringReducer,
    }),
    applyMiddleware(middleware),
  );
  middleware.run(makePaymentEpics);
  const send = async (action: Action) => {
    store.dispatch(action);
    await new Promise((resolve) => setTimeout(resolve, 20));
  };
  return { routes, send, sent, store, tiles, messages };
};

beforeEach(() => AsyncStorage.clear());

const twenty = { accountInfoId: 'A1', paymentAmount: 20 };
const toAccount = xolMakeClubAccountPaymentAction(twenty);
const { makeClubAccountPayment, makePayment } = makePaymentPaths;
test.each([
  ['was refused', toAccount, makeClubAccountPayment, { status: 406, data: { message: 'Declined' } }, 1],
  ['may have been made to the club account', toAccount, makeClubAccountPayment, { status: 504 }, 1],
  ['may have been made for the membership', xolMakePaymentAction(twenty), makePayment, { status: 504 }, 1],
  ['was never sent', toAccount, recurringServicePaths.getInvoice, { status: 504 }, 0],
])('the screen stays after a payment that %s', async (_what, pay, failing, failure, count) => {
  const membership = { membershipStatus: 'Active', overdueAmount: 20 };
  const paid = () => sent.filter(({ url }) => /make\w*Payment/i.test(url)).length;
  const { send, sent, store } = start(({ url }) => {
    if (url.includes(failing)) return failure;
    // The response no longer has the amounts due. That doesn't mean that nothing is due.
    const amounts = paid() ? null : { ...membership, totalOverDueAmount: 20, PASAmount: 20 };
    return { data: { ...emptyBooks.data, ...amounts } };
  });
  store.dispatch(saveMembership(membership));
  store.dispatch(setClubAccountInvoiceDetails({ PASAmount: 20 }));
  await send(pay);
  await send(pay);
  expect(paid()).toBe(count);
  expect(store.getState().log).not.toContain(navigateBack.type);
});

test.each<[string, () => { status: number }, string[]]>([
  [
    'without a connection',
    () => {
      throw new Error('Network Error');
    },
    ['Unable to load', 'Please check your internet connection and try again'],
  ],
  ['if the server fails', () => ({ status: 500 }), ['Unable to pay', 'Something went wrong. Please contact the club.']],
])('%s, nothing is paid, and the message gives the reason', async (_what, fail, message) => {
  const { send, messages } = start(({ url }) => (url.includes(recurringServicePaths.getInvoice) ? fail() : emptyBooks));
  await send(toAccount);
  expect(messages).toEqual([message]);
});

test("doesn't pay an overdue amount that has changed: the member sees the new amount first", async () => {
  const membership = { membershipStatus: 'Active' };
  // The membership record is updated later than the invoices.
  const { send, sent, store } = start(({ url }) => {
    if (url.includes(membershipPaths.getInvoices)) return { data: { totalOverDueAmount: 20 } };
    if (url.includes(recurringServicePaths.getInvoice)) return { data: { PASAmount: '0.00' } };
    return url.includes(membershipPaths.getMembership) ? { data: { ...membership, overdueAmount: 50 } } : emptyBooks;
  });
  const paid = () => sent.filter(({ url }) => /make\w*Payment/i.test(url)).map(({ body }) => body);
  store.dispatch(saveMembership({ overdueAmount: 50 }));
  store.dispatch(setClubAccountInvoiceDetails({ PASAmount: '49.99' }));
  await send(xolMakePaymentAction({ accountInfoId: 'A1', paymentAmount: 50 }));
  await send(xolMakeClubAccountPaymentAction({ accountInfoId: 'A1', paymentAmount: 49.99 }));
  expect([paid(), store.getState().membership.data]).toEqual([[], { ...membership, overdueAmount: 20 }]);
  expect(store.getState().xolCancelRecurring.clubAccountInvoiceDetails).toEqual({ PASAmount: '0.00' });
  const rest = { accountInfoId: 'A1', paymentAmount: 20 };
  await send(xolMakePaymentAction(rest));
  expect(paid()).toEqual([rest]);
});

test.each([
  ['the club account', toAccount],
  ['the membership dues', xolMakePaymentAction(twenty)],
])('after a part of %s is paid, shows only the rest as due, also before the server does', async (_what, pay) => {
  const due = { membershipStatus: 'Active', overdueAmount: 50 };
  const { send, store } = start(() => ({
    data: { ...emptyBooks.data, ...due, PASAmount: 50, totalOverDueAmount: 50 },
  }));
  store.dispatch(saveMembership(due));
  store.dispatch(setClubAccountInvoiceDetails({ PASAmount: 50 }));
  await send(pay);
  const { membership, xolCancelRecurring } = store.getState();
  const left = [xolCancelRecurring.clubAccountInvoiceDetails?.PASAmount, membership.data?.overdueAmount];
  expect(left).toEqual(pay === toAccount ? [30, 50] : [50, 30]);
});

test('after one of two equal dues is paid and the response was lost, the other one is still due', async () => {
  const server = { overdueAmount: 40, isDown: false };
  const record = () => ({ membershipStatus: 'Active', overdueAmount: server.overdueAmount });
  const { send, sent, store } = start(({ url }) => {
    if (url.includes(makePayment)) Object.assign(server, { overdueAmount: 20, isDown: true });
    if (server.isDown) return { status: 504 };
    return { data: { ...emptyBooks.data, ...record(), totalOverDueAmount: server.overdueAmount } };
  });
  store.dispatch(saveMembership(record()));
  await send(xolMakePaymentAction(twenty));
  server.isDown = false;
  store.dispatch(saveMembership(record()));
  await send(xolMakePaymentAction(twenty));
  expect(sent.filter(({ url }) => url.includes(makePayment))).toHaveLength(1);
  expect(store.getState().log).toContain(navigateBack.type);
  expect(store.getState().membership.data).toMatchObject(record());
});

test('shows the result of a payment also if another checkout is open by then', async () => {
  const membership = { membershipStatus: 'Active', nextPayment: 20 };
  const { routes, send, store, tiles, messages } = start(({ url }) => {
    if (url.includes(makePayment)) routes.push({ name: RouteNames.PackagesCheckoutScreen, key: 'another' });
    return { data: { ...emptyBooks.data, ...membership } };
  });
  store.dispatch(saveMembership(membership));
  await send(xolMakePaymentAction(twenty));
  expect([messages, tiles]).toEqual([[['Payment successful', 'Payment to your club']], []]);
});
