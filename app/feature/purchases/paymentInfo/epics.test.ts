import { applyMiddleware, combineReducers, createStore } from 'redux';
import * as Group from '@/common/group/selectors';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { fullRefreshApp, resumeApp } from '@/core/appState/actions';
import { showInfo } from '@/core/requests/actions';
import { showUnconfirmed } from '@/core/requests/helpers';
import { inPlace } from '@/core/requests/inPlace';
import { RequestService } from '@/core/server/RequestService';
import { RefusalCode } from '@/core/server/refusalCodes';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { QlUsage } from '@/core/usage/qlUsage';
import * as actions from '@/feature/purchases/paymentInfo/actions';
import { paymentInfoEpics } from '@/feature/purchases/paymentInfo/epics';
import * as Payment from '@/feature/purchases/paymentInfo/payment';
import { buildPayPageAddress } from '@/feature/purchases/paymentInfo/payPageAddress';
import { paymentInfoReducer } from '@/feature/purchases/paymentInfo/reducer';
import { PaymentInfoService } from '@/feature/purchases/paymentInfo/service';
import {
  gatewayStatuses,
  type PaymentAccount,
  type PaymentHistoryWindow,
  PaymentMethodPickerScreens,
  PaymentMethodTypes,
  type ProspectPayment,
} from '@/feature/purchases/paymentInfo/types';
import { network } from '@/platform/network/network';

type Answer = Awaited<ReturnType<Parameters<typeof fakeServer>[0]>>;
type Answers = Record<string, Answer | Promise<Answer> | (() => Answer)>;

const method = (accountInfoId: string) => ({ accountInfoId, paymentMethodType: PaymentMethodTypes.CREDIT_CARD });
const methods = (...ids: string[]) => ({ data: { paymentMethods: ids.map(method) } });

/** Starts the epics for a club member on the given screen. `answers` are the responses by the last part of the path. */
const start = (
  answers: Answers = {},
  screen: { name?: string; accountInfoId?: string; paymentFailed?: boolean } = {},
) => {
  const sent = fakeServer(({ url }) => {
    const answer = answers[url.split('/').at(-1) ?? ''] ?? { data: { code: 0 } };
    return typeof answer === 'function' ? answer() : answer;
  });
  const confirmed: string[] = [];
  const services: any = {
    paymentInfoService: new PaymentInfoService(new RequestService('https://api.test')),
    InfoBlock: new Proxy({}, { get: (_, name: string) => () => confirmed.push(name) }),
    NavigationService: {
      selectors: {
        currentScreenKey: () => undefined,
        currentScreenName: () => screen.name,
        currentScreenParams: () => screen,
        getSnapshot: () => undefined,
        mainTabsFocusedName: () => undefined,
        isScreenInRoutes: (name: string) => () => name === RouteNames.PaymentHistoryXOL && name === screen.name,
        screenParams: () => () => undefined,
      },
    },
    ...{ Group, Payment, QlUsage, RouteNames, User },
  };
  const handled: Action[] = [];
  const log = (slice = null, action: Action) => {
    const heard = [showInfo, navigateBack, navigateTo, actions.getPaymentMethodPickerAction];
    if (heard.some(({ type }) => type === action.type)) handled.push(action);
    return slice;
  };
  const state = stateOf('clubClient');
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({ ...others, paymentInfo: paymentInfoReducer, log }),
    { ...state, paymentInfo: undefined } as any,
    applyMiddleware(middleware),
  );
  middleware.run(paymentInfoEpics);
  const send = async (...all: Action[]) => {
    for (const action of all) store.dispatch(action);
    await jest.advanceTimersByTimeAsync(100);
  };
  const paths = () => sent.map(({ url }) => url.split('/').at(-1));
  return {
    answers,
    send,
    sent,
    paths,
    handled,
    confirmed,
    screen,
    state: () => store.getState() as unknown as RootState,
  };
};

beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2025, 2, 1, 12) });
  jest.spyOn(network, 'isConnected').mockReturnValue(true);
});

const contactClub = 'Something went wrong. Please contact the club.';
const pay = { name: 'AddXOLPaymentMethod' };

test.each([
  ['the server’s message', actions.resetPaymentSlot('A1', 'cardonfile'), { message: 'Not now' }, ['', 'Not now']],
  ['a default message', actions.resetPaymentSlot('A1', 'cardonfile'), {}, ['', contactClub]],
  [
    'the app’s message for a known code',
    actions.setPrimaryPaymentMethod('A1'),
    { code: RefusalCode.clubPaymentMethodNotAllowed, message: 'E7' },
    ['This payment method can’t be used for your membership.', undefined],
  ],
  [
    'the change’s own message',
    actions.setPrimaryPaymentMethod('A1'),
    {},
    ['Unable to set up payment method', undefined],
  ],
])('a refused change shows %s', async (_what, action, data, [title, message]) => {
  const refusal = { status: 406, data };
  const app = start({ resetPaymentSlot: refusal, assignPaymentMethodToPaymentSlot: refusal });
  await app.send(action);
  expect(app.handled).toEqual([showInfo(title, message)]);
  expect(app.state().paymentInfo.inProgress).toBe(false);
});

test('opens the pay page at the address from the server, and opens nothing without an address', async () => {
  const app = start({ getPayPageCreateAgreementUrl: { data: {} } });
  await app.send(actions.addXOLPaymentMethod());
  expect(app.handled).toEqual([]);
  app.answers.getPayPageCreateAgreementUrl = { data: { url: 'https://pay.example.com/?id=1' } };
  await app.send(actions.addXOLPaymentMethod());
  expect(app.handled).toEqual([navigateTo('AddXOLPaymentMethod', { webview: 'https://pay.example.com/?id=1' })]);
});

test('adds a payment method from the pay page once, also after a repeated message or a lost response', async () => {
  let held = ['A1'];
  const app = start(
    {
      getMemberPaymentMethods: () => methods(...held),
      AssignTransactionIDToWallet: () => {
        held = ['A1', 'A2'];
        return { status: 502, data: undefined };
      },
    },
    pay,
  );
  await app.send(actions.getXOLPaymentMethods());
  await app.send(actions.updatePrimaryPaymentMethod('t-1'), actions.updatePrimaryPaymentMethod('t-1'));
  expect(app.paths().filter((path) => path === 'AssignTransactionIDToWallet')).toHaveLength(1);
  expect(app.handled).toEqual([navigateBack()]);
  expect(Payment.xolPaymentMethods(app.state())).toHaveLength(2);
});

test("doesn't report a card as added when the list of methods wasn't loaded before", async () => {
  const answers = { getMemberPaymentMethods: methods('A1'), AssignTransactionIDToWallet: { status: 502 } };
  const app = start(answers, pay);
  await app.send(actions.updatePrimaryPaymentMethod('t-1'));
  // Waits, because a slow server may still add the card.
  await jest.advanceTimersByTimeAsync(5000);
  expect(app.handled.map(({ type }) => type)).toEqual([showInfo.type, navigateBack.type]);
});

test.each([
  ['selects a card and closes the picker', PaymentMethodTypes.CREDIT_CARD, 2],
  ['keeps the picker open for a bank account that can’t be used', PaymentMethodTypes.EFT, 1],
])('a payment method that is added from the picker: %s', async (_what, paymentMethodType, closed) => {
  const app = start({ getMemberPaymentMethods: methods('A1') }, { ...pay });
  await app.send(actions.getXOLPaymentMethods());
  const added = { accountInfoId: 'A2', paymentMethodType };
  app.answers.getMemberPaymentMethods = () => {
    if (app.handled.length) app.screen.name = 'PaymentMethodPicker';
    return { data: { paymentMethods: [method('A1'), added] } };
  };
  const { XOLShopDueTodayCheckoutScreen } = PaymentMethodPickerScreens;
  await app.send(actions.updatePrimaryPaymentMethod('t-1', XOLShopDueTodayCheckoutScreen));
  const [picked] = app.handled.filter(actions.getPaymentMethodPickerAction.match);
  expect(picked.payload).toMatchObject({ paymentMethod: added, screenType: XOLShopDueTodayCheckoutScreen });
  expect(app.handled.filter(navigateBack.match)).toHaveLength(closed);
});

test('selects an added card at the checkout, also if an older list arrives while it is being added', async () => {
  const [list, adding] = [later<Answer>(), later<Answer>()];
  const app = start({ getMemberPaymentMethods: methods('A1') }, { ...pay });
  await app.send(actions.getXOLPaymentMethods());
  Object.assign(app.answers, { getMemberPaymentMethods: list.promise, AssignTransactionIDToWallet: adding.promise });
  const { XOLMakeAPaymentCheckoutScreen } = PaymentMethodPickerScreens;
  await app.send(
    inPlace(actions.getXOLPaymentMethods()),
    actions.updatePrimaryPaymentMethod('t-1', XOLMakeAPaymentCheckoutScreen),
  );
  list.give(methods('A1'));
  await jest.advanceTimersByTimeAsync(100);
  app.answers.getMemberPaymentMethods = methods('A1', 'A2');
  adding.give({ data: { code: 0 } });
  await jest.advanceTimersByTimeAsync(100);
  const [picked] = app.handled.filter(actions.getPaymentMethodPickerAction.match);
  expect(picked?.payload.paymentMethod).toMatchObject({ accountInfoId: 'A2' });
});

test('if the list with an added card fails to load, nothing can be paid until it is loaded, and the card is selected then', async () => {
  const app = start({ getMemberPaymentMethods: methods('A1') }, { ...pay });
  await app.send(actions.getXOLPaymentMethods());
  app.answers.getMemberPaymentMethods = { status: 500 };
  const { XOLMakeAPaymentCheckoutScreen } = PaymentMethodPickerScreens;
  await app.send(actions.updatePrimaryPaymentMethod('t-1', XOLMakeAPaymentCheckoutScreen));
  await jest.advanceTimersByTimeAsync(60_000);
  const failed = showInfo('Your payment methods couldn’t be loaded');
  expect(app.handled.splice(0)).toEqual([navigateBack(), failed]);
  expect(Payment.areMethodsOutdated(app.state())).toBe(true);

  // The picker opens and loads the list silently, but the list on screen is outdated.
  await app.send(inPlace(actions.getXOLPaymentMethods()));
  await jest.advanceTimersByTimeAsync(60_000);
  expect(app.handled.splice(0)).toEqual([failed]);

  app.answers.getMemberPaymentMethods = methods('A1', 'A2');
  await app.send(actions.getXOLPaymentMethods());
  expect(Payment.areMethodsOutdated(app.state())).toBe(false);
  const [picked] = app.handled.filter(actions.getPaymentMethodPickerAction.match);
  expect(picked?.payload.paymentMethod).toMatchObject({ accountInfoId: 'A2' });
});

test.each<[string, Answer]>([
  ['at all', { status: 500 }],
  ['after the first one was added', methods()],
])('if the payment methods couldn’t be loaded %s, they can be loaded again', async (_when, before) => {
  const app = start({ getMemberPaymentMethods: before });
  await app.send(inPlace(actions.getXOLPaymentMethods()));
  app.answers.getMemberPaymentMethods = { status: 500 };
  await app.send(actions.getXOLPaymentMethods());
  await jest.advanceTimersByTimeAsync(60_000);
  const areUnknown = () => [Payment.areMethodsMissing(app.state()), Payment.areMethodsOutdated(app.state())];
  expect(areUnknown()).toEqual([true, true]);
  app.answers.getMemberPaymentMethods = methods('A1');
  await app.send(actions.getXOLPaymentMethods());
  expect(areUnknown()).toEqual([false, false]);
});

test("an added card doesn't replace a card that was selected before the new list arrived", async () => {
  const list = later<Answer>();
  const app = start({ getMemberPaymentMethods: methods('A1') }, { ...pay });
  await app.send(actions.getXOLPaymentMethods());
  app.answers.getMemberPaymentMethods = list.promise;
  const { XOLShopDueTodayCheckoutScreen } = PaymentMethodPickerScreens;
  await app.send(actions.updatePrimaryPaymentMethod('t-1', XOLShopDueTodayCheckoutScreen));
  const chosen = actions.getPaymentMethodPickerAction(
    Payment.getPaymentMethodById(app.state(), 'A1'),
    XOLShopDueTodayCheckoutScreen,
  );
  await app.send(chosen);
  list.give(methods('A1', 'A2'));
  await jest.advanceTimersByTimeAsync(100);
  expect(Payment.xolPaymentMethods(app.state())).toHaveLength(2);
  expect(app.handled.filter(actions.getPaymentMethodPickerAction.match)).toEqual([chosen]);
});

const onCard = { name: 'PaymentMethodInfoXOL', accountInfoId: 'A1' };

test.each([
  ['may have been deleted', 504, 'A1', [showUnconfirmed()]],
  ['can’t be deleted', 406, 'A1', [showInfo('Unable to delete payment method', 'It pays')]],
  ['was deleted on another phone', 406, 'A2', [navigateBack()]],
])('shows the right result for a card that %s', async (_what, status, held, expected) => {
  const app = start(
    { deletePaymentMethod: { status, data: { message: 'It pays' } }, getMemberPaymentMethods: methods(held) },
    onCard,
  );
  await app.send(actions.deleteXOLPaymentMethod('A1'));
  // The request is repeated for some seconds.
  await jest.advanceTimersByTimeAsync(10_000);
  expect(app.handled).toEqual(expected);
  expect(Payment.xolPaymentMethods(app.state()).map(({ accountInfoId }) => accountInfoId)).toEqual([held]);
});

test('sends the deletion also if the list has a card without a type', async () => {
  const app = start({ getMemberPaymentMethods: { data: { paymentMethods: [{ accountInfoId: 'A1' }] } } }, onCard);
  await app.send(actions.deleteXOLPaymentMethod('A1'));
  expect(app.paths()).toContain('deletePaymentMethod');
});

test('a deleted bank account isn’t called a card', async () => {
  const account = { accountInfoId: 'B1', paymentMethodType: PaymentMethodTypes.EFT };
  const app = start({ getMemberPaymentMethods: { data: { paymentMethods: [method('A1'), account] } } });
  await app.send(actions.getXOLPaymentMethods());
  for (const id of ['A1', 'B1']) await app.send(actions.deleteXOLPaymentMethod(id));
  expect(app.confirmed).toEqual(['showCardDeletedBlock', 'showDeletedBlock']);
});

test('after a deletion only the screen of the deleted card closes', async () => {
  const answer = later<Answer>();
  const app = start({ deletePaymentMethod: answer.promise, getMemberPaymentMethods: methods('A1', 'A2') }, onCard);
  await app.send(actions.deleteXOLPaymentMethod('A2'), actions.deleteXOLPaymentMethod('A1'));
  answer.give({ data: { code: 0 } });
  await app.send();
  expect(app.handled).toEqual([navigateBack()]);
});

const renewal = {
  accountInfoId: 'A1',
  cardExpMonth: '4',
  cardExpYear: '2031',
  isMembershipCard: true,
  isOneTimeCard: false,
};
test.each([true, false])('a new expiry date removes the message about a failed payment: %s', async (paymentFailed) => {
  const app = start({}, { ...onCard, paymentFailed });
  await app.send(actions.updateXOLPaymentMethod(renewal));
  expect(app.handled).toEqual(paymentFailed ? [navigateTo('PaymentMethodInfoXOL', { accountInfoId: 'A1' }, 'A1')] : []);
});

const sold = (date: string) => ({ date, description: 'Towel', tax: 0 });
const bodies = (app: ReturnType<typeof start>) => app.sent.map(({ body }) => body as Record<string, unknown>);

test('shows the purchases of the member who was selected last, and sends no repeated request', async () => {
  const [own, relative] = [later<Answer>(), later<Answer>()];
  const answers: Answers = { getMemberPOSTransactions: own.promise };
  const app = start(answers);
  await app.send(actions.getXOLPostTransactions(), actions.getXOLPostTransactions());
  answers.getMemberPOSTransactions = relative.promise;
  await app.send(actions.getXOLPostTransactions(false, 'M2'));
  own.give({ data: { transactions: [] } });
  await app.send();
  expect(app.state().paymentInfo.inProgressPOSTransactions).toBe(true);
  relative.give({ data: { transactions: [sold('2025-01-01'), sold('2025-02-01')] } });
  await app.send();
  expect(bodies(app).map(({ memberId }) => memberId)).toEqual([undefined, 'M2']);
  const { inProgressPOSTransactions, posTransactions } = app.state().paymentInfo;
  expect(inProgressPOSTransactions).toBe(false);
  expect(posTransactions.M2.data.map(({ date }) => date)).toEqual(['2025-02-01', '2025-01-01']);
});

test('loads further back when half a year has no new payments', async () => {
  const due = { date: '2024-03-27', paid: 420 };
  const older = { date: '2023-04-01', paid: 400 };
  const pages = [[], [due], [due], [older]];
  const app = start({
    getMemberPaymentHistory: () => {
      const paymentHistory = pages.shift();
      return { data: { paymentHistory, hasMore: pages.length > 0 } };
    },
  });
  await app.send(actions.getXOLPaymentHistory(true));
  expect(app.sent).toHaveLength(0);
  await app.send(actions.getXOLPaymentHistory());
  expect(app.state().paymentInfo.paymentHistory[21].data).toEqual([due]);
  await app.send(actions.getXOLPaymentHistory(true));
  expect(app.state().paymentInfo.paymentHistory[21]).toMatchObject({ data: [due, older], hasMore: false });
  expect(bodies(app).map(({ startDate }) => String(startDate).slice(0, 10))).toEqual([
    '2024-09-12',
    '2024-03-26',
    '2023-10-08',
    '2023-04-21',
  ]);
});

test('a reload of the latest payments keeps the older ones that are loaded', async () => {
  const [newer, due, older] = ['2025-02-27', '2025-01-27', '2024-03-27'].map((date) => ({ date, paid: 60 }));
  const pages = [[due], [older], [newer, due]];
  const app = start({
    getMemberPaymentHistory: () => ({ data: { paymentHistory: pages.shift(), hasMore: pages.length > 1 } }),
  });
  await app.send(actions.getXOLPaymentHistory());
  await app.send(actions.getXOLPaymentHistory(true));
  const { startDate } = app.state().paymentInfo.paymentHistory[21];
  await app.send(inPlace(actions.getXOLPaymentHistory()));
  expect(app.state().paymentInfo.paymentHistory[21]).toEqual({ data: [newer, due, older], hasMore: false, startDate });
});

test('loads all payments since the last visit, also after half a year', async () => {
  const [before, between, latest] = ['2025-02-27', '2025-03-27', '2025-10-27'].map((date) => ({ date, paid: 60 }));
  const all = [latest, between, before];
  const app = start({
    getMemberPaymentHistory: () => {
      const { startDate = '', endDate = '' } = (app.sent.at(-1)?.body ?? {}) as Partial<PaymentHistoryWindow>;
      const paymentHistory = all.filter(({ date }) => date >= startDate.slice(0, 10) && date <= endDate.slice(0, 10));
      return { data: { paymentHistory, hasMore: startDate > before.date } };
    },
  });
  await app.send(actions.getXOLPaymentHistory());
  jest.setSystemTime(new Date(2025, 10, 1, 12));
  await app.send(inPlace(actions.getXOLPaymentHistory()));
  await app.send(actions.getXOLPaymentHistory(true));
  expect(app.state().paymentInfo.paymentHistory[21].data).toEqual(all);
});

test.each([false, true])("a silent load doesn't block a refresh or the next page: %s", async (loadMore) => {
  const data = { paymentHistory: [{ date: '2025-02-27' }], transactions: [sold('2025-02-01')], hasMore: true };
  const answers: Answers = { getMemberPaymentHistory: { data }, getMemberPOSTransactions: { data } };
  const app = start(answers);
  const isLoading = () => {
    const { inProgressPaymentHistory, inProgressPOSTransactions } = app.state().paymentInfo;
    return [inProgressPaymentHistory, inProgressPOSTransactions];
  };
  const latest = [actions.getXOLPaymentHistory(), actions.getXOLPostTransactions()];
  await app.send(...latest);
  for (const path of Object.keys(answers)) answers[path] = later<Answer>().promise;
  await app.send(...latest.map(inPlace));
  expect(isLoading()).toEqual([false, false]);
  await app.send(actions.getXOLPaymentHistory(loadMore), actions.getXOLPostTransactions(loadMore));
  expect(isLoading()).toEqual([true, true]);
});

test('without a connection the loaded payments stay on screen, without a loading indicator', async () => {
  let isDown = false;
  const unless = (data: object) => () => (isDown ? { status: 504 } : { data });
  const app = start({
    getMemberPaymentMethods: unless({ paymentMethods: [method('A1')] }),
    getMemberPaymentHistory: unless({ paymentHistory: [{ date: '2025-02-27', paid: 60 }] }),
    getMemberPOSTransactions: unless({ transactions: [sold('2025-02-01')] }),
  });
  const load = [actions.getXOLPaymentMethods(), actions.getXOLPaymentHistory(), actions.getXOLPostTransactions()];
  await app.send(...load);
  const seen = app.state().paymentInfo;
  expect(seen).toMatchObject({
    XOLPaymentMethods: { 21: [{ accountInfoId: 'A1' }] },
    paymentHistory: { 21: { data: [{ paid: 60 }] } },
    posTransactions: { 21: { data: [{ description: 'Towel' }] } },
  });
  isDown = true;
  const again = app.send(...load.map(inPlace));
  expect(app.state().paymentInfo).toEqual(seen);
  await again;
  await jest.advanceTimersByTimeAsync(60_000);
  expect(app.state().paymentInfo).toEqual(seen);
  expect(app.handled).toEqual([]);

  // After a payment the old history would be wrong, because it lacks that payment.
  await app.send(actions.paymentMade(), ...load.map(inPlace));
  const { paymentHistory, posTransactions } = app.state().paymentInfo;
  expect([paymentHistory, posTransactions]).toEqual([{}, {}]);
});

test('payments that were requested before a new payment don’t replace the list that contains it', async () => {
  const page = (paid: number) => ({ data: { paymentHistory: [{ date: '2025-02-27', paid }], hasMore: true } });
  const older = later<Answer>();
  const app = start({ getMemberPaymentHistory: page(60) }, { name: RouteNames.PaymentHistoryXOL });
  await app.send(actions.getXOLPaymentHistory());
  app.answers.getMemberPaymentHistory = older.promise;
  await app.send(actions.getXOLPaymentHistory(true));
  const newer = later<Answer>();
  app.answers.getMemberPaymentHistory = newer.promise;
  await app.send(actions.paymentMade());
  // Without the loading indicator, the empty screen would say that the payments couldn't be loaded.
  expect(app.state().paymentInfo.inProgressPaymentHistory).toBe(true);
  older.give(page(45));
  newer.give(page(75));
  await app.send();
  expect(app.state().paymentInfo.paymentHistory[21].data).toMatchObject([{ paid: 75 }]);
});

test('stores only the card data that the screens show', async () => {
  const shown = { creditCardType: 'Visa', creditCardAccountNumberLastFour: '4242' };
  const card = { ...method('A1'), creditCardInfo: { ...shown, creditCardPostalCode: '7500' }, token: 'T-1' };
  const app = start({ getMemberPaymentMethods: { data: { paymentMethods: [card] } } });
  await app.send(actions.getXOLPaymentMethods());
  expect(JSON.parse(JSON.stringify(app.state().paymentInfo.XOLPaymentMethods[21]))).toEqual([
    { ...method('A1'), creditCardInfo: shown },
  ]);
});

test.each([
  [{}, undefined, undefined, ''],
  [{ isFromConvertProspect: true }, 'dueToday', 'EFT', '&accountTypes=card'],
  [{ isFromConvertProspect: true }, 'recurring', 'EFT', '&accountTypes=eft'],
  [{ isFromConvertProspect: true }, 'recurring', undefined, '&accountTypes=card,eft'],
])(
  'the address of the pay page contains the accepted payment methods: %j %s %s',
  (from, type, paymentMethod, types) => {
    const theme = { buttons: { general: { backgroundColor: 'rgb(0, 0, 0)', text: { color: '#FFF' } } } };
    const params = { webview: 'https://pay.example.com/?a=ä', type: type as ProspectPayment, paymentMethod, ...from };
    expect(buildPayPageAddress(params, theme)).toBe(
      `https://pay.example.com/?a=ä${types}&buttons-style=font-color:#FFF;background-color:rgb(0,%200,%200)`,
    );
  },
);

test('detects payments that the business has enabled when the user comes back to the app', async () => {
  const account = { gatewayStatus: gatewayStatuses.notLive, stripePublishKey: 'pk' } as PaymentAccount;
  const app = start({
    getAccount: () => ({ data: account }),
    getAllCurrencies: { data: { currencies: [] } },
    getCardList: { data: { cards: [] } },
  });
  await app.send(actions.refreshPaymentAccount());
  expect(app.paths()).toEqual(['getAccount', 'getAllCurrencies']);
  expect(app.state().paymentInfo.paymentStatus).toBe('notEnabled');
  account.gatewayStatus = gatewayStatuses.live;
  await app.send(resumeApp());
  expect(app.state().paymentInfo.paymentStatus).toBe('enabled');
  // A reload would cover the current screen with a loading indicator.
  await app.send(fullRefreshApp());
  expect(app.paths().filter((path) => path === 'getCardList')).toHaveLength(1);
});
