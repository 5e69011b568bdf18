import { applyMiddleware, combineReducers, createStore } from 'redux';
import { navigateBack } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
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

const start = (answer: Parameters<typeof fakeServer>[0]) => {
  const sent = fakeServer(answer);
  const requests = new RequestService('https://api.test');
  const middleware = createEpicMiddleware({
    InfoBlock: { showPaymentFailedBlock: () => undefined, showPaymentSuccessfulBlock: () => undefined },
    Membership,
    NavigationService: { selectors: { currentScreenName: () => RouteNames.MakePayment } },
    RouteNames,
    makePaymentService: new MakePaymentService(requests),
    membershipService: new MembershipService(requests),
  } as any);
  const log = (types: string[] = [], { type }: Action) => [...types, type];
  const store = createStore(combineReducers({ log, membership: membershipReducer }), applyMiddleware(middleware));
  middleware.run(makePaymentEpics);
  const send = async (action: Action) => {
    store.dispatch(action);
    await new Promise((resolve) => setTimeout(resolve, 20));
  };
  return { send, sent, store };
};

/** Pays to the club account, and tells whether that closes the screen. */
const pay = async (failing: string, failure: { status: number; data?: object }) => {
  const { send, sent, store } = start(({ url }) => (url.includes(failing) ? failure : {}));
  await send(xolMakeClubAccountPaymentAction({ accountInfoId: 'A1', paymentAmount: 20 }));
  return {
    isSent: sent.some(({ url }) => url.includes(makePaymentPaths.makeClubAccountPayment)),
    isClosed: store.getState().log.includes(navigateBack.type),
  };
};

test.each([
  ['was refused', makePaymentPaths.makeClubAccountPayment, { status: 406, data: { message: 'Declined' } }, true, false],
  ['may have been made', makePaymentPaths.makeClubAccountPayment, { status: 504 }, true, true],
  ['was never sent', membershipPaths.getMembership, { status: 504 }, false, false],
])('after a payment to the club account that %s', async (_what, failing, failure, isSent, isClosed) => {
  expect(await pay(failing, failure)).toEqual({ isSent, isClosed });
});

test('what is overdue isn’t paid once it is another amount: the member sees that one first', async () => {
  // The record lags behind the invoices.
  const { send, sent, store } = start(({ url }) => {
    if (url.includes(membershipPaths.getInvoices)) return { data: { totalOverDueAmount: 20 } };
    return { data: url.includes(membershipPaths.getMembership) ? { overdueAmount: 50 } : {} };
  });
  const paid = () => sent.filter(({ url }) => url.includes(makePaymentPaths.makePayment)).map(({ body }) => body);
  store.dispatch(saveMembership({ overdueAmount: 50 }));
  await send(xolMakePaymentAction({ accountInfoId: 'A1', paymentAmount: 50 }));
  expect([paid(), store.getState().membership.data]).toEqual([[], { overdueAmount: 20 }]);
  const rest = { accountInfoId: 'A1', paymentAmount: 20 };
  await send(xolMakePaymentAction(rest));
  expect(paid()).toEqual([rest]);
});
