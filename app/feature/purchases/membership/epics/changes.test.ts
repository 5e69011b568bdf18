import AsyncStorage from '@react-native-async-storage/async-storage';
import { applyMiddleware, combineReducers, createStore } from 'redux';
import { NEVER, of } from 'rxjs';
import * as Group from '@/common/group/selectors';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { reloadOpenScreens, showInfo, showPromt } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import {
  cancelAutoRenewMembershipAction,
  checkoutMembershipPlan,
  fetchMoreMembershipPlansAction,
  getMemberCancelDetails,
  getMembership,
  getMembershipPlansAction,
  goToSelfFreezeConfirmation,
  goToSelfFreezeScreen,
  goToUnfreezeMembershipScreen,
  saveMemberCancel,
  saveMembership,
  saveMembershipPlans,
  savePromoCode,
  saveSelfFreezeDetails,
  selfCancel,
  selfFreezeMembership,
  unfreezeMembership,
} from '@/feature/purchases/membership/actions';
import { membershipEpics } from '@/feature/purchases/membership/epics';
import * as Membership from '@/feature/purchases/membership/membership';
import { membershipPaths as paths } from '@/feature/purchases/membership/paths';
import { membershipReducer } from '@/feature/purchases/membership/reducer';
import { MembershipService } from '@/feature/purchases/membership/service';
import type { CurrentMembershipPlan, MemberCancelDetails, MembershipPlan } from '@/feature/purchases/membership/types';
import { markPaymentMethodsOutdated, saveXOLPaymentMethods } from '@/feature/purchases/paymentInfo/actions';
import { paymentInfoReducer } from '@/feature/purchases/paymentInfo/reducer';
import { PaymentInfoService } from '@/feature/purchases/paymentInfo/service';

type Answers = Partial<Record<string, (body: any) => unknown>>;

/** Starts the epics with their reducers and a fake server. `answers` are the responses by path. */
const start = (answers: Answers, isOpen = false) => {
  const sent = fakeServer(({ url, body }) => {
    const path = Object.keys(answers).find((one) => url.includes(one));
    const membership = { isFrozen: false, membershipStatus: 'Active', membershipType: 'Basic' };
    const data: any = path ? answers[path]?.(body) : { ...membership, paymentHistory: [], transactions: [] };
    return { status: data?.code ? 406 : 200, data };
  });
  const requests = new RequestService('https://api.test');
  const inFront: { screen: string; params?: object } = { screen: 'membership' };
  const services: any = {
    Group,
    InfoBlock: { showUnfreezeProcessed: () => undefined },
    Membership,
    NavigationService: {
      selectors: {
        currentScreenKey: () => inFront.screen,
        isScreenInRoutes: (name: string) => () => isOpen && name === RouteNames.MembershipScreen,
        getSnapshot: () => ({ routes: [{ name: RouteNames.MakePayment }, { name: inFront.screen }], index: 0 }),
        mainTabsFocusedName: () => undefined,
        screenParams: () => () => undefined,
        placeInFront: () => inFront.screen,
      },
      whenOpen$: () => NEVER,
      whenInFront$: () => of(inFront.params),
    },
    RouteNames,
    User,
    membershipService: new MembershipService(requests),
    paymentInfoService: new PaymentInfoService(requests),
  };
  const messages: unknown[] = [];
  const opened: unknown[] = [];
  const log = (slice = null, action: Action) => {
    if (navigateTo.match(action)) opened.push(action.payload.name);
    if (showInfo.match(action) || showPromt.match(action))
      messages.push([action.payload.title, action.payload.message]);
    return slice;
  };
  const { groupSettings, session, user, userProfile } = stateOf('clubClient');
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({
      membership: membershipReducer,
      paymentInfo: paymentInfoReducer,
      groupSettings: () => groupSettings,
      session: () => session,
      user: () => user,
      userProfile: () => userProfile,
      log,
    }),
    applyMiddleware(middleware),
  );
  middleware.run(membershipEpics);
  return {
    inFront,
    messages,
    opened,
    bodiesTo: (path: string) => sent.filter(({ url }) => url.includes(path)).map(({ body }) => body),
    membership: () => (store.getState() as unknown as RootState).membership,
    send: async (...actions: Action[]) => {
      for (const action of actions) store.dispatch(action);
      await new Promise((resolve) => setTimeout(resolve, 20));
    },
  };
};

beforeEach(() => AsyncStorage.clear());

const lost = () => {
  throw new Error('Network Error');
};

test('charges a plan once after a double press, and also when the first response was lost', async () => {
  const server = { type: 'Basic', isDown: false };
  const { bodiesTo, membership, send, messages } = start({
    [paths.getMembership]: () => (server.isDown ? lost() : { membershipType: server.type }),
    [paths.getPlans]: () => ({ plans: [] }),
    [paths.checkoutPlan]: () => {
      Object.assign(server, { type: 'Gold', isDown: true });
      return lost();
    },
  });
  const buy = checkoutMembershipPlan('P1', undefined, 'A1');
  await send(saveMembershipPlans({ plans: [{ ...plan('P1'), planName: 'Gold' }], hasMore: false }), buy, buy);
  expect(messages).toEqual([['Not confirmed', expect.any(String)]]);
  await send(buy);
  server.isDown = false;
  await send(buy);
  expect(bodiesTo(paths.checkoutPlan)).toEqual([{ planId: 'P1', cardOnFileAccountInfoId: 'A1' }]);
  expect(membership()).toMatchObject({ data: { membershipType: 'Gold' }, inProgress: false });
  expect(messages.map((message) => (message as string[])[0])).toEqual([
    'Not confirmed',
    'Once more?',
    'Your membership has changed',
  ]);
});

test.each([
  ['the membership is loaded', getMembership()],
  ['it turns out to be frozen already', selfFreezeMembership('Holiday', '1')],
])("an outdated membership record doesn't show a paid amount as overdue when %s", async (_when, asked) => {
  const { membership, send } = start({
    [paths.getMembership]: () => ({ isFrozen: true, overdueAmount: 45 }),
    [paths.getInvoices]: () => ({ totalOverDueAmount: 0 }),
  });
  await send(asked);
  expect(membership().data).toEqual({ isFrozen: true, overdueAmount: 0 });
});

test.each([
  ['the invoices', false],
  ['first the membership and then the invoices', true],
])("a paid amount doesn't become overdue again when %s can't be loaded", async (_what, isForgotten) => {
  const server = { isDown: false, sendsInvoices: true };
  const { membership, send } = start({
    [paths.getMembership]: () => (server.isDown ? lost() : { overdueAmount: 45 }),
    [paths.getInvoices]: () => (server.sendsInvoices ? { totalOverDueAmount: 0 } : lost()),
  });
  await send(getMembership());
  server.isDown = isForgotten;
  await send(getMembership());
  Object.assign(server, { isDown: false, sendsInvoices: false });
  await send(getMembership({ isOpening: true }));
  expect(membership().data).toMatchObject({ overdueAmount: 0 });
});

test('shows the overdue amount of the membership if the club refuses to send its invoices', async () => {
  const server = { overdueAmount: 0 };
  const refuse = () => {
    throw Object.assign(new Error(), { isAxiosError: true, response: { status: 403, data: {}, headers: {} } });
  };
  const { membership, send } = start({
    [paths.getMembership]: () => ({ ...server }),
    [paths.getInvoices]: refuse,
  });
  await send(getMembership());
  server.overdueAmount = 45;
  await send(inPlace(getMembership()));
  expect(membership().data).toMatchObject({ overdueAmount: 45 });
});

test('replaces the old amount due when the user comes back to the app after a payment', async () => {
  const server = { overdueAmount: 45, isDown: false };
  const { membership, send } = start(
    { [paths.getMembership]: () => (server.isDown ? lost() : { overdueAmount: server.overdueAmount }) },
    true,
  );
  await send(getMembership());
  Object.assign(server, { overdueAmount: 0, isDown: true });
  await send(getMembership());
  expect(membership()).toMatchObject({ data: null, isKnown: false });
  server.isDown = false;
  await send(reloadOpenScreens(true));
  expect(membership().data).toMatchObject({ overdueAmount: 0 });
});

test("doesn't change the plan if its price differs from the one on the screen, also if the plan has moved in the list", async () => {
  const priced = (planId: string, downPaymentTotalAmount: string) => ({ ...plan(planId), downPaymentTotalAmount });
  const offered = [priced('P0', '$5.00'), priced('P1', '$30.00')];
  const { bodiesTo, membership, send, messages } = start({
    [paths.getPlans]: ({ start: first, count }) => ({
      plans: offered.slice(first, first + count),
      hasMore: first + count < offered.length,
    }),
  });
  const buy = checkoutMembershipPlan('P1', undefined, 'A1');
  await send(saveMembershipPlans({ plans: [priced('P1', '$20.00')], hasMore: false }), buy);
  expect(bodiesTo(paths.checkoutPlan)).toEqual([]);
  expect(messages).toEqual([['The price has changed', expect.any(String)]]);
  expect(membership()).toMatchObject({ membershipPlans: offered, inProgress: false });
  await send(buy);
  expect(bodiesTo(paths.checkoutPlan)).toHaveLength(1);
});

const details: MemberCancelDetails = { totalDueAmount: '45.00', cancelReasons: [], isGracefulPeriod: true };
test.each<[string, Partial<MemberCancelDetails>, string | null, boolean, object, string]>([
  ['pays later', {}, null, false, {}, 'Please contact your club to pay the amount due of $45.00.'],
  ['pays now', {}, 'A1', false, { accountInfoId: 'A1' }, ''],
  ['has just joined pays nothing', { totalDueAmount: '0.00' }, 'A1', true, {}, ''],
])('a member who cancels and %s', async (_what, more, card, isPaidUp, sentToo, message) => {
  const owed = { ...details, ...more };
  const { bodiesTo, send, messages } = start({ [paths.getCancelDetails]: () => owed });
  await send(saveMemberCancel(owed), selfCancel('C1', card, 'Open', isPaidUp));
  expect(bodiesTo(paths.cancel)).toEqual([{ cancelCodeId: 'C1', cancellationType: 'Open', ...sentToo }]);
  expect(messages).toEqual([['Your membership has been canceled', message]]);
});

test("doesn't report a cancellation when the membership's status has changed to something else", async () => {
  let membershipStatus = 'Active';
  const { send, messages } = start({
    [paths.getMembership]: () => ({ membershipStatus }),
    [paths.getCancelDetails]: () => details,
    [paths.cancel]: lost,
  });
  const cancel = selfCancel('C1', 'A1', 'Open', false);
  await send(saveMemberCancel(details), cancel);
  membershipStatus = 'Delinquent';
  await send(cancel);
  membershipStatus = 'PendingCancellation';
  await send(cancel);
  const titles = messages.map((one) => (one as string[])[0]);
  expect(titles).toEqual([
    'Payment not confirmed',
    'Pay once more?',
    'Already paid',
    'Your membership has been canceled',
  ]);
});

test.each([
  [7412, 1],
  [7410, 0],
])('a refusal with code %d reloads the membership %d times', async (code, count) => {
  const beforehand = 1;
  const { bodiesTo, send, messages } = start({
    [paths.getCancelDetails]: () => details,
    [paths.cancel]: () => ({ code }),
  });
  await send(saveMemberCancel(details), selfCancel('C1', null, 'Open', true));
  expect(messages).toEqual([['', Membership.getSelfCancelErrorMessage({ code })]]);
  expect(bodiesTo(paths.getMembership)).toHaveLength(beforehand + count);
});

test.each([
  ['an empty record', {}, true],
  ['`null`', null, true],
  ['no content', '', false],
])('after a response with %s, no membership is stored', async (_what, answer, isKnown) => {
  const { membership, send, messages } = start({ [paths.getMembership]: () => answer });
  await send(getMembership());
  expect([membership().data, membership().isKnown, messages]).toEqual([null, isKnown, []]);
});

test.each([
  ['is on screen stays there without a message', inPlace(getMembership()), 'Active', false, 0],
  ['was never loaded shows no message at the club’s door', inPlace(getMembership()), undefined, true, 0],
  ['was never loaded shows a message on its screen', getMembership({ isOpening: true }), undefined, true, 1],
] as const)('without a connection, a membership that %s', async (_what, asked, membershipStatus, hasLoader, words) => {
  const { membership, send, messages } = start({ [paths.getMembership]: lost });
  if (membershipStatus) await send(saveMembership({ membershipStatus }));
  const loading = send(asked);
  expect(membership().inProgress).toBe(hasLoader);
  await loading;
  expect(membership()).toMatchObject({ inProgress: false, isKnown: membershipStatus !== undefined });
  expect([membership().data?.membershipStatus, messages.length]).toEqual([membershipStatus, words]);
});

test.each([
  ['cancelling the renewal', cancelAutoRenewMembershipAction(), false],
  ['unfreezing', unfreezeMembership(), true],
  ['freezing', selfFreezeMembership('Holiday', '1'), false],
  ['cancelling', selfCancel('C1', null, 'Open', false), false],
])(
  'after %s, the old membership disappears without an error if the new one cannot be loaded',
  async (_what, change, isFrozen) => {
    const server = { isDown: false };
    const accept = () => {
      server.isDown = true;
      return {};
    };
    const { membership, send, messages } = start({
      [paths.getMembership]: () => (server.isDown ? lost() : { membershipStatus: 'Active', isFrozen }),
      [paths.getCancelDetails]: () => details,
      [paths.getFreezeConfirmation]: () => ({}),
      [paths.cancelAutoRenew]: accept,
      [paths.unfreeze]: accept,
      [paths.freeze]: accept,
      [paths.cancel]: accept,
    });
    await send(saveMembership({ membershipStatus: 'Active' }), saveMemberCancel(details), change);
    expect(server.isDown).toBe(true);
    expect(membership()).toMatchObject({ data: null, isKnown: false, inProgress: false });
    expect(messages.flat()).not.toContain('Error');
  },
);

test('a screen that opens after a change keeps the loading indicator over the old membership', async () => {
  const { membership, send, messages } = start({ [paths.getMembership]: lost });
  await send(saveMembership({ membershipType: 'Basic' }));
  const loading = send(getMembership(), inPlace(getMembership()));
  expect(membership().inProgress).toBe(true);
  await loading;
  expect([membership().inProgress, messages.length]).toEqual([false, 0]);
});

test('a payment keeps its loading indicator while the membership is loaded silently', async () => {
  const { membership, send } = start({ [paths.getCancelDetails]: () => details });
  await send(saveMembership({ membershipStatus: 'Active' }), saveMemberCancel(details));
  const paying = send(selfCancel('C1', null, 'Open', false), inPlace(getMembership()));
  expect(membership().inProgress).toBe(true);
  await paying;
  expect(membership().inProgress).toBe(false);
});

test.each([true, false])('reloads outdated data silently, but only if its screen is open: %s', async (isOpen) => {
  let overdueAmount = 20;
  const answers = {
    [paths.getMembership]: () => ({ membershipStatus: 'Active', overdueAmount }),
    [paths.getInvoices]: lost,
  };
  const { membership, send, messages } = start(answers, isOpen);
  await send(getMembership());
  overdueAmount = 10;
  await send(reloadOpenScreens());
  expect([membership().data?.overdueAmount, messages]).toEqual([isOpen ? 10 : 20, []]);
});

test.each([
  ["can't be confirmed if the server sends no fee", undefined, 1],
  ['can be confirmed if it is free', 0, 0],
])('a freeze %s', async (_what, freezeFee, count) => {
  const confirmation = { startDate: '2027-02-01', freezeFee };
  const { membership, send, messages } = start({ [paths.getFreezeConfirmation]: () => confirmation });
  await send(saveSelfFreezeDetails({ freezeType: 'Billing', freezeReasons: [], freezeDurations: [] }));
  await send(goToSelfFreezeConfirmation('1', { id: '1', name: 'Holiday' }));
  expect([membership().selfFreezeConfirmation, messages.length]).toEqual([count ? null : confirmation, count]);
});

test("after a lost response, a freeze with another duration isn't reported as done", async () => {
  const server = { isFrozen: false, isDown: false };
  const { bodiesTo, send, messages } = start({
    [paths.getMembership]: () => (server.isDown ? lost() : { isFrozen: server.isFrozen }),
    [paths.getFreezeConfirmation]: () => ({}),
    [paths.freeze]: () => {
      Object.assign(server, { isFrozen: true, isDown: true });
      return lost();
    },
  });
  await send(selfFreezeMembership('Holiday', '1'));
  server.isDown = false;
  await send(selfFreezeMembership('Holiday', '3'));
  expect(bodiesTo(paths.freeze)).toMatchObject([{ duration: '1' }]);
  expect(messages).toEqual([
    ['Not confirmed', expect.any(String)],
    ['Your membership has changed', expect.stringContaining('It is frozen from')],
  ]);
});

test.each([
  ['must add a payment method first', false, 0],
  ['can go on if the first one was just added', true, 1],
])('a member without payment methods who wants to freeze %s', async (_what, isOutdated, count) => {
  const { opened, send } = start({ [paths.getFreezeDetails]: () => ({ freezeType: 'Billing' }) });
  const userID = User.id(stateOf('clubClient'), true);
  await send(saveXOLPaymentMethods({ data: [], userID }), ...(isOutdated ? [markPaymentMethodsOutdated(userID)] : []));
  await send(goToSelfFreezeScreen());
  expect(opened).toHaveLength(count);
});

test('a member whose club doesn’t use payment methods can freeze without one', async () => {
  jest.spyOn(Group, 'isXOLGroupEnabled').mockReturnValue(false);
  const { opened, send } = start({ [paths.getFreezeDetails]: () => ({ freezeType: 'Billing' }) });
  await send(goToSelfFreezeScreen());
  jest.restoreAllMocks();
  expect(opened).toHaveLength(1);
});

test("a member with an overdue payment can't freeze the membership", async () => {
  const { membership, send, messages } = start({ [paths.getFreezeDetails]: () => ({ pastDueAmount: 25 }) });
  await send(goToSelfFreezeScreen());
  expect(messages).toMatchObject([['Payment overdue', expect.any(String)]]);
  expect(membership().selfFreezeDetails).toBeNull();
});

const plan = (planId: string) => ({ planId, planName: planId }) as MembershipPlan;
test.each([
  ['stay visible without a connection', {}, false],
  ['are loaded visibly after a change to another plan', { membershipType: 'Gold' }, true],
  ['are loaded visibly if they belong to a promo code', { promoCode: 'SPRING' }, true],
])('membership plans on the phone %s', async (_what, { membershipType = 'Basic', promoCode }: any, isLoud) => {
  const { membership, send, messages } = start({ [paths.getPlans]: lost });
  const currentMembership = { membershipType: 'Basic' } as CurrentMembershipPlan;
  await send(
    saveMembership({ membershipType }),
    saveMembershipPlans({ plans: [plan('1')], hasMore: false, currentMembership }),
    savePromoCode(promoCode),
  );
  const opening = send(inPlace(getMembershipPlansAction()));
  expect(membership().inProgress).toBe(isLoud);
  await opening;
  expect([membership().inProgress, messages.length]).toEqual([false, Number(isLoud)]);
});

test('a silent reload keeps the plans of later pages, because a checkout may show one of them', async () => {
  const plans = Array.from({ length: 8 }, (_, index) => plan(`P${index}`));
  const { membership, send } = start({
    [paths.getPlans]: ({ start, count }) => ({ plans: plans.slice(start, start + count), hasMore: false }),
  });
  await send(saveMembershipPlans({ plans, hasMore: false }), inPlace(getMembershipPlansAction()));
  expect(membership().membershipPlans.at(-1)?.planId).toBe('P7');
});

test('an unknown promo code keeps the plans, and a next page of an old list is dropped', async () => {
  const { bodiesTo, membership, send, messages } = start({
    [paths.getPlans]: ({ start: first, promocode }) => {
      if (promocode === 'NONE') return { plans: [] };
      return { plans: first ? [plan('1'), plan('2')] : [plan('0'), null], hasMore: first < 3 };
    },
  });
  const ids = () => membership().membershipPlans.map(({ planId }) => planId);
  await send(saveMembershipPlans({ plans: [plan('1')], hasMore: true }), getMembershipPlansAction('NONE'));
  expect([ids(), membership().promoCode, messages.length]).toEqual([['1'], undefined, 1]);
  await send(fetchMoreMembershipPlansAction(), fetchMoreMembershipPlansAction());
  expect(ids()).toEqual(['1', '2']);
  await send(fetchMoreMembershipPlansAction(), saveMembershipPlans({ plans: [plan('7')], hasMore: false }));
  await send(fetchMoreMembershipPlansAction());
  expect([ids(), membership().morePlansInProgress]).toEqual([['7'], false]);
  expect(bodiesTo(paths.getPlans).map(({ start: first }) => first)).toEqual([0, 1, 2]);
});

test.each([
  ['freezing', goToSelfFreezeScreen(), paths.getFreezeDetails, 'selfFreezeDetails'],
  ['unfreezing', goToUnfreezeMembershipScreen(), paths.getUnfreezeDetails, 'unfreezeDetails'],
  ['cancelling', getMemberCancelDetails(), paths.getCancelDetails, 'cancellationData'],
] as const)('no screen opens for %s if the user has gone to another one', async (_case, asked, path, details) => {
  const { inFront, membership, send } = start({ [path]: () => ({ pastDueAmount: 0 }) });
  const leaving = send(asked);
  inFront.screen = 'conversation';
  await leaving;
  expect(membership()).toMatchObject({ [details]: null, inProgress: false });
  await send(asked);
  expect(membership()[details]).not.toBeNull();
});

test.each([
  ['freeze', goToSelfFreezeConfirmation('1', { id: '1', name: 'Holiday' }), paths.getFreezeConfirmation],
  ['unfreeze', goToUnfreezeMembershipScreen(), paths.getUnfreezeDetails],
  ['cancel', getMemberCancelDetails(), paths.getCancelDetails],
] as const)('a press on "%s" opens its screen once, also during a silent load', async (_case, asked, path) => {
  const { bodiesTo, opened, send } = start({ [path]: () => ({ startDate: '2027-02-01', freezeFee: '$5.00' }) });
  await send(inPlace(asked), asked, asked, inPlace(asked));
  expect(opened).toHaveLength(1);
  expect(bodiesTo(path)).toHaveLength(2);
});

test.each([
  ['frozen', goToSelfFreezeScreen(), paths.getFreezeDetails],
  ['unfrozen', goToUnfreezeMembershipScreen(), paths.getUnfreezeDetails],
  ['cancelled', getMemberCancelDetails(), paths.getCancelDetails],
] as const)(
  'a membership that was %s on another phone is reloaded when the server refuses the change',
  async (_case, asked, path) => {
    const { membership, send, messages } = start({
      [path]: () => ({ code: 1, message: 'That is so already.' }),
      [paths.getMembership]: () => ({ membershipStatus: 'Changed' }),
    });
    await send(asked);
    expect(messages.flat()).toContain('That is so already.');
    expect(membership()).toMatchObject({ data: { membershipStatus: 'Changed' }, inProgress: false });
  },
);

test.each([
  ['SelfFreezeConfirmationScreen', paths.getFreezeConfirmation, 'selfFreezeConfirmation'],
  ['UnfreezeMembershipScreen', paths.getUnfreezeDetails, 'unfreezeDetails'],
  ['CancelMembershipScreenReimagine', paths.getCancelDetails, 'cancellationData'],
] as const)('%s reloads its dates when the user comes back to the app', async (screen, path, details) => {
  let isDown = false;
  const answers = { [path]: () => (isDown ? lost() : { endDate: '2026-03-01' }) };
  const { inFront, membership, opened, send, messages } = start(answers);
  Object.assign(inFront, { screen, params: { duration: '2', reason: { id: '1', name: 'Holiday' } } });
  await send(reloadOpenScreens(true));
  // Without a connection the old dates stay, without a loading indicator or an error message.
  isDown = true;
  const returning = send(reloadOpenScreens(true));
  expect(membership()).toMatchObject({ inProgress: false, [details]: { endDate: '2026-03-01' } });
  await returning;
  expect(membership()[details]).toMatchObject({ endDate: '2026-03-01' });
  // An open screen isn't opened again, because that would close the screens above it.
  expect([messages, opened]).toEqual([[], []]);
});
