import { applyMiddleware, combineReducers, createStore } from 'redux';
import * as Group from '@/common/group/selectors';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { fullRefreshApp, resumeApp } from '@/core/appState/actions';
import { showInfo } from '@/core/requests/actions';
import { tellUnconfirmed } from '@/core/requests/helpers';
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
  const services: any = {
    paymentInfoService: new PaymentInfoService(new RequestService('https://api.test')),
    InfoBlock: new Proxy({}, { get: () => () => undefined }),
    NavigationService: {
      selectors: {
        currentScreenKey: () => undefined,
        currentScreenName: () => screen.name,
        currentScreenParams: () => screen,
        getSnapshot: () => undefined,
        mainTabsFocusedName: () => undefined,
        isScreenInRoutes: () => () => false,
      },
    },
    ...{ Group, Payment, QlUsage, RouteNames, User },
  };
  const told: Action[] = [];
  const log = (slice = null, action: Action) => {
    const heard = [showInfo, navigateBack, navigateTo, actions.getPaymentMethodPickerAction];
    if (heard.some(({ type }) => type === action.type)) told.push(action);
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
  return { answers, send, sent, paths, told, screen, state: () => store.getState() as unknown as RootState };
};

beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2025, 2, 1, 12) });
  jest.spyOn(network, 'isConnected').mockReturnValue(true);
});

const contactClub = 'Something went wrong. Please contact the club.';
const pay = { name: 'AddXOLPaymentMethod' };

test.each([
  ['the server’s text', actions.resetPaymentSlot('A1', 'cardonfile'), { message: 'Not now' }, ['', 'Not now']],
  ['never nothing', actions.resetPaymentSlot('A1', 'cardonfile'), {}, ['', contactClub]],
  [
    'the text of a known code',
    actions.setPrimaryPaymentMethod('A1'),
    { code: RefusalCode.clubPaymentMethodNotAllowed, message: 'E7' },
    ['This payment method can’t be used for your membership.', undefined],
  ],
  ['its own text', actions.setPrimaryPaymentMethod('A1'), {}, ['Unable to set up payment method', undefined]],
])('a refused change tells %s', async (_what, action, data, [title, message]) => {
  const refusal = { status: 406, data };
  const app = start({ resetPaymentSlot: refusal, assignPaymentMethodToPaymentSlot: refusal });
  await app.send(action);
  expect(app.told).toEqual([showInfo(title, message)]);
  expect(app.state().paymentInfo.inProgress).toBe(false);
});

test('the pay page opens at the address that the club gives, and without one nothing does', async () => {
  const app = start({ getPayPageCreateAgreementUrl: { data: {} } });
  await app.send(actions.addXOLPaymentMethod());
  expect(app.told).toEqual([]);
  app.answers.getPayPageCreateAgreementUrl = { data: { url: 'https://pay.example.com/?id=1' } };
  await app.send(actions.addXOLPaymentMethod());
  expect(app.told).toEqual([navigateTo('AddXOLPaymentMethod', { webview: 'https://pay.example.com/?id=1' })]);
});

test('what was entered on the pay page is added once, also when it is told twice or the answer gets lost', async () => {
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
  expect(app.told).toEqual([navigateBack()]);
  expect(Payment.xolPaymentMethods(app.state())).toHaveLength(2);
});

test('nobody reads that a card was added because there is one on a list that wasn’t known before', async () => {
  const answers = { getMemberPaymentMethods: methods('A1'), AssignTransactionIDToWallet: { status: 502 } };
  const app = start(answers, pay);
  await app.send(actions.updatePrimaryPaymentMethod('t-1'));
  // Waits, because a slow server may still add the card.
  await jest.advanceTimersByTimeAsync(5000);
  expect(app.told.map(({ type }) => type)).toEqual([showInfo.type, navigateBack.type]);
});

test.each([
  ['a card pays there, and the list closes', PaymentMethodTypes.CREDIT_CARD, 2],
  ['a bank account that can’t pay there leaves it open', PaymentMethodTypes.EFT, 1],
])('of what is added from the list to choose from %s', async (_what, paymentMethodType, closed) => {
  const app = start({ getMemberPaymentMethods: methods('A1') }, { ...pay });
  await app.send(actions.getXOLPaymentMethods());
  const added = { accountInfoId: 'A2', paymentMethodType };
  app.answers.getMemberPaymentMethods = () => {
    if (app.told.length) app.screen.name = 'PaymentMethodPicker';
    return { data: { paymentMethods: [method('A1'), added] } };
  };
  const { XOLShopDueTodayCheckoutScreen } = PaymentMethodPickerScreens;
  await app.send(actions.updatePrimaryPaymentMethod('t-1', XOLShopDueTodayCheckoutScreen));
  const [picked] = app.told.filter(actions.getPaymentMethodPickerAction.match);
  expect(picked.payload).toMatchObject({ paymentMethod: added, screenType: XOLShopDueTodayCheckoutScreen });
  expect(app.told.filter(navigateBack.match)).toHaveLength(closed);
});

test('a card that was added pays there, also when a list from before comes while it is being added', async () => {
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
  const [picked] = app.told.filter(actions.getPaymentMethodPickerAction.match);
  expect(picked?.payload.paymentMethod).toMatchObject({ accountInfoId: 'A2' });
});

test('a card that was added takes the place of none that was chosen since, though the list comes late', async () => {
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
  expect(app.told.filter(actions.getPaymentMethodPickerAction.match)).toEqual([chosen]);
});

const onCard = { name: 'PaymentMethodInfoXOL', accountInfoId: 'A1' };

test.each([
  ['may be gone', 504, 'A1', [tellUnconfirmed()]],
  ['has to stay', 406, 'A1', [showInfo('Unable to delete payment method', 'It pays')]],
  ['was removed on another phone', 406, 'A2', [navigateBack()]],
])('of a card that %s the member reads what is so', async (_what, status, held, told) => {
  const app = start(
    { deletePaymentMethod: { status, data: { message: 'It pays' } }, getMemberPaymentMethods: methods(held) },
    onCard,
  );
  await app.send(actions.deleteXOLPaymentMethod('A1'));
  // The request is repeated for some seconds.
  await jest.advanceTimersByTimeAsync(10_000);
  expect(app.told).toEqual(told);
  expect(Payment.xolPaymentMethods(app.state()).map(({ accountInfoId }) => accountInfoId)).toEqual([held]);
});

test('a card whose type an answer lacks isn’t only said to be deleted', async () => {
  const app = start({ getMemberPaymentMethods: { data: { paymentMethods: [{ accountInfoId: 'A1' }] } } }, onCard);
  await app.send(actions.deleteXOLPaymentMethod('A1'));
  expect(app.paths()).toContain('deletePaymentMethod');
});

test('a card’s screen closes with the card, and no other screen does', async () => {
  const answer = later<Answer>();
  const app = start({ deletePaymentMethod: answer.promise, getMemberPaymentMethods: methods('A1', 'A2') }, onCard);
  await app.send(actions.deleteXOLPaymentMethod('A2'), actions.deleteXOLPaymentMethod('A1'));
  answer.give({ data: { code: 0 } });
  await app.send();
  expect(app.told).toEqual([navigateBack()]);
});

const renewal = {
  accountInfoId: 'A1',
  cardExpMonth: '4',
  cardExpYear: '2031',
  isMembershipCard: true,
  isOneTimeCard: false,
};
test.each([true, false])(
  'whoever renews a card doesn’t go on reading that it has failed: %s',
  async (paymentFailed) => {
    const app = start({}, { ...onCard, paymentFailed });
    await app.send(actions.updateXOLPaymentMethod(renewal));
    expect(app.told).toEqual(paymentFailed ? [navigateTo('PaymentMethodInfoXOL', { accountInfoId: 'A1' }, 'A1')] : []);
  },
);

const sold = (date: string) => ({ date, description: 'Towel', tax: 0 });
const bodies = (app: ReturnType<typeof start>) => app.sent.map(({ body }) => body as Record<string, unknown>);

test('whoever is chosen last is shown, and a repeat sends nothing', async () => {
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

test('half years without payments are passed over, and so are those that bring only what is there', async () => {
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

test('whoever has read on to old payments still has them when the latest are loaded anew', async () => {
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

test('whoever comes back after half a year finds all that was paid since', async () => {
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

test.each([false, true])(
  'a load that nobody sees keeps nobody waiting who pulls, or reads on: %s',
  async (loadMore) => {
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
  },
);

test('what a member has seen of their payments stays without reception, beneath no loader', async () => {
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
  expect(app.told).toEqual([]);
});

test('of a card the phone keeps what its owner is shown, and no more', async () => {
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
])('the pay page is asked for what can be paid with: %j %s %s', (from, type, paymentMethod, types) => {
  const theme = { buttons: { general: { backgroundColor: 'rgb(0, 0, 0)', text: { color: '#FFF' } } } };
  const params = { webview: 'https://pay.example.com/?a=ä', type: type as ProspectPayment, paymentMethod, ...from };
  expect(buildPayPageAddress(params, theme)).toBe(
    `https://pay.example.com/?a=ä${types}&buttons-style=font-color:#FFF;background-color:rgb(0,%200,%200)`,
  );
});

test('payments that a business sets up while somebody is signed in are there after their return', async () => {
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
