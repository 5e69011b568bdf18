/*
 * Runs the epics of the shop and of self recharge with their reducers and services against a fake
 * server, and checks what reaches the server, the store and the member. `start` builds a fresh
 * store for a test and returns probes for request bodies, messages, questions and state. A test
 * usually opens an item first, because the preview holds the price that a purchase is compared
 * with, then sends the purchase and reads the probes. Answers that have to stay pending are held
 * with `later` until the test gives them.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { applyMiddleware, combineReducers, createStore } from 'redux';
import { of } from 'rxjs';
import * as Group from '@/common/group/selectors';
import { NAV_TYPE_NAVIGATE_TO, popToTop } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { stateOf } from '@/common/testing/people';
import { showInfo, showPromt } from '@/core/requests/actions';
import { Status } from '@/core/requests/fetchStatus';
import { inPlace } from '@/core/requests/inPlace';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { paymentInfoPaths } from '@/feature/purchases/paymentInfo/paths';
import { PaymentInfoService } from '@/feature/purchases/paymentInfo/service';
import { recurringServicePaths } from '@/feature/purchases/recurringServices/paths';
import { XolCancelRecurringService } from '@/feature/purchases/recurringServices/service';
import { previewPurchaseService, xolPurchaseSelfRechargeService } from '@/feature/purchases/selfRecharge/actions';
import { selfRechargeEpics } from '@/feature/purchases/selfRecharge/epics';
import { selfRechargePaths } from '@/feature/purchases/selfRecharge/paths';
import { memberSelfRechargeStore } from '@/feature/purchases/selfRecharge/reducer';
import { SelfRechargeService } from '@/feature/purchases/selfRecharge/service';
import { sessionCreditPaths } from '@/feature/purchases/sessionCredits/paths';
import { SessionTrackingService } from '@/feature/purchases/sessionCredits/service';
import {
  fetchMoreXolPackageAction,
  fetchXolPackageAction,
  fetchXolServicePackagesAction,
  getXolPackageDetailsAction,
  getXolRecurringDetailsAction,
  payAndBookAction,
  purchaseRecurringServiceAction,
  purchaseShopServiceAction,
  resetXolShopServicesFilter,
  setXolShopServicesFilter,
} from '@/feature/purchases/shop/actions';
import { shopEpics } from '@/feature/purchases/shop/epics';
import { shopPaths } from '@/feature/purchases/shop/paths';
import { xolShopReducer } from '@/feature/purchases/shop/reducer';
import { XolShopService } from '@/feature/purchases/shop/service';
import type { ShopListRequest, ShopServicesFilter } from '@/feature/purchases/shop/types';

/**
 * The preview that the fake server returns for a recurring service unless a test has its own. The
 * plan id and the hash equal those in `recurring` below, so the purchase fits the service that was
 * opened.
 */
const plan = { recurringServicePlanId: 'R1', validationHash: 'x', purchaseToday: { totalDueTodayAmount: '$140.00' } };

type Answer = { status?: number; data?: unknown };
/**
 * Answers are functions, so that they can change between two requests or stay pending as a
 * promise.
 */
type Answers = Record<string, (body: any) => Answer | Promise<Answer>>;

/** The appointments in the member's calendar. */
const calendar: object[] = [];

/** Starts the epics with their reducer and a fake server. `answers` are the responses by path. */
const start = (answers: Answers, book$?: (...booking: unknown[]) => unknown) => {
  const sent = fakeServer(({ url, body }) => {
    // Keys are matched as parts of the url, and the first one that fits wins. The answers of a
    // test are looked up before the defaults below, so they can replace any of them.
    const path = Object.keys(answers).find((one) => url.includes(one));
    if (path) return answers[path](body);
    if (url.includes(shopPaths.previewRecurringService)) return { data: { recurringServices: plan } };
    if (url.includes(sessionCreditPaths.getSessionBalance)) return { data: { locations: [] } };
    if (url.includes(shopPaths.previewPackage)) return { data: { taxedFinalPrice: 110 } };
    // Other requests succeed with empty lists: by default the member owns no service and has no
    // earlier payments.
    return { data: { paymentHistory: [], recurringServices: [], transactions: [] } };
  });
  const requests = new RequestService('https://api.test');
  // Tests push a route or rename one to put another checkout in front. `getSnapshot` takes the
  // last entry as the current one at each call, so such a change counts at once.
  const routes: { name: string; key?: string }[] = [{ name: RouteNames.PackagesCheckoutScreen }];
  const seen: Action[] = [];
  const tiles: string[] = [];
  const middleware = createEpicMiddleware({
    AvailabilityService: { xolGetAvailableTimes$: () => of({ startTimes: [filter.appointmentTime] }) },
    Group,
    InfoBlock: { showPaymentSuccessfulBlock: () => tiles.push('paid'), showBookedBlock: () => tiles.push('booked') },
    NavigationService: {
      selectors: {
        // This name stays the same when a test changes `routes`; only the snapshot tells which
        // checkout is in front.
        currentScreenName: () => RouteNames.PackagesCheckoutScreen,
        getSnapshot: () => ({ routes, index: routes.length - 1 }),
        mainTabsFocusedName: () => undefined,
        isScreenInRoutes: () => () => false,
      },
    },
    appointmentsService: {
      xolSelfBook$: book$,
      // Returns the type and the level of the filter, so that the appointment matches the one to
      // be booked. `filter` is declared further down, which works because this function runs only
      // during a test.
      getAppointment$: () =>
        of({ appointmentType: { externalID: filter.externalAppointmentTypeID }, levelID: filter.levelID }),
    },
    calendarService: { getDay$: () => of({ items: calendar }) },
    paymentInfoService: new PaymentInfoService(requests),
    SessionTrackingService: new SessionTrackingService(requests),
    selfRechargeService: new SelfRechargeService(requests),
    xolCancelRecurringService: new XolCancelRecurringService(requests),
    xolShopService: new XolShopService(requests),
  } as any);
  const { groupSettings, session, user, userProfile } = stateOf('clubClient');
  const store = createStore(
    combineReducers({
      selfRecharge: memberSelfRechargeStore,
      xolShop: xolShopReducer,
      // These four slices are fixed: their reducers ignore the action and return the same object.
      groupSettings: () => groupSettings,
      session: () => session,
      user: () => user,
      userProfile: () => userProfile,
      // Records the actions that reach the store, including those that the epics emit. The slice
      // defaults to null because `combineReducers` rejects a reducer that returns undefined.
      log: (slice = null, action: Action) => {
        seen.push(action);
        return slice;
      },
    }),
    applyMiddleware(middleware),
  );
  // Has to come after `createStore`, because a middleware gets access to the store only when it is
  // applied.
  middleware.run(combineEpics(shopEpics, selfRechargeEpics));
  return {
    bodiesTo: (path: string) => sent.filter(({ url }) => url.includes(path)).map(({ body }) => body),
    count: (type: string) => seen.filter((action) => action.type === type).length,
    messages: () => seen.filter(showInfo.match).map(({ payload }) => [payload.title, payload.message]),
    questions: () => seen.filter(showPromt.match),
    routes,
    tiles,
    isDeclined: () => store.getState().selfRecharge.hasError,
    shop: () => (store.getState() as unknown as RootState).xolShop,
    // Dispatches the actions back to back, as in a double press, and then gives the epics and the
    // fake server 20 ms to settle. Without actions it only waits, which is needed after a test has
    // released a pending answer.
    send: async (...actions: Action[]) => {
      for (const action of actions) store.dispatch(action);
      await new Promise((resolve) => setTimeout(resolve, 20));
    },
  };
};

// Otherwise, whatever one test leaves in the device's storage could change the outcome of the
// next.
beforeEach(() => AsyncStorage.clear());

const purchase = { saleItemID: 'S1', quantity: 4, accountInfoId: 'A1' };
/**
 * Opens the item with the same id and quantity as in `purchase`, so that its price is known when
 * it is bought.
 */
const look = getXolPackageDetailsAction({ saleItemID: 'S1', quantity: 4 });
const recurring = {
  accountInfoId: 'A1',
  recurringAccountInfoId: 'A1',
  recurringServicePlanId: 'R1',
  validationHash: 'x',
};
const lookAtPlan = getXolRecurringDetailsAction({ recurringServicePlanId: 'R1' });
const filter: ShopServicesFilter = {
  externalApplicationID: '17',
  clientID: 21,
  externalAppointmentTypeID: 'PT60',
  serviceName: 'Personal training',
  externalTrainerID: '5',
  levelID: '2',
  filterTitle: 'Appointment',
  appointmentTime: '2030-01-01T10:00:00Z',
};
const texts = strings.xolShopStrings;

test.each([
  [purchaseShopServiceAction(purchase), selfRechargePaths.purchaseService],
  [payAndBookAction(purchase), selfRechargePaths.purchaseService],
  [purchaseRecurringServiceAction(recurring), shopPaths.purchaseRecurringService],
])('a double press buys once: %p', async (buy, path) => {
  // The answer is held back, so that the second press comes while the first purchase is still
  // running.
  const answer = later<Answer>();
  const { bodiesTo, send, shop } = start({ [path]: () => answer.promise });
  // Both kinds of item are opened, because the cases buy either sessions or a recurring service.
  await send(look);
  await send(lookAtPlan);
  await send(buy, buy);
  expect(shop().isProcessingPayment).toBe(true);
  answer.give({ data: {} });
  await send();
  expect(shop().isProcessingPayment).toBe(false);
  expect(bodiesTo(path)).toHaveLength(1);
});

// A 406 is a definite refusal, so the next attempt needs no question. After a 504 the money may
// have been taken, and `isOpen` marks that case.
test.each([
  ['was refused', { status: 406, data: { message: 'Declined' } }, [texts.unableToPay, 'Declined'], false],
  ['may have been made', { status: 504 }, [texts.paymentFailed, texts.defaultPaymentErrorText], true],
])('after a payment that %s', async (_what, answer, message, isOpen) => {
  const server = start({ [selfRechargePaths.purchaseService]: () => answer });
  await server.send(look);
  await server.send(purchaseShopServiceAction(purchase));
  expect(server.messages()).toEqual([message]);
  // The member stays on the checkout after both kinds of failure.
  expect(server.count(NAV_TYPE_NAVIGATE_TO)).toBe(0);
  // If the payment may have gone through, the member is asked before the next attempt, also after a double press.
  await server.send(purchaseShopServiceAction(purchase), purchaseShopServiceAction(purchase));
  // A function, because the number is read again after each step.
  const charges = () => server.bodiesTo(selfRechargePaths.purchaseService).length;
  // The first attempt is one charge. After a refusal the double press adds exactly one, which
  // makes 2; after an open payment it leads to a question instead, so the number stays 1.
  expect(charges()).toBe(isOpen ? 1 : 2);
  // The second button confirms the purchase, which brings the open case from 1 to 2. In the
  // refused case the number is already 2 and stays there.
  for (const { payload } of server.questions()) payload.buttons?.[1].onPress?.();
  await server.send();
  expect(charges()).toBe(2);
});

/**
 * A service has two amounts that matter: the one due today and the one of the later invoices. A
 * change of either must stop the purchase.
 */
const priced = (today: string, later: string) => ({
  recurringServices: { ...plan, purchaseToday: { totalDueTodayAmount: today }, billing: { invoiceTotal: later } },
});
/**
 * Each tuple holds the action that opens the item, the one that buys it and the path of the
 * purchase.
 */
const buySessions = [look, purchaseShopServiceAction(purchase), selfRechargePaths.purchaseService] as const;
const buyService = [lookAtPlan, purchaseRecurringServiceAction(recurring), shopPaths.purchaseRecurringService] as const;
test.each([
  ['sessions', buySessions, { taxedFinalPrice: 110 }, { taxedFinalPrice: 120 }],
  ['a service that costs more today', buyService, priced('$140.00', '$50.00'), priced('$150.00', '$50.00')],
  ['a service that costs more later on', buyService, priced('$140.00', '$50.00'), priced('$140.00', '$60.00')],
])(
  "doesn't charge a price that differs from the one on the screen: %s",
  async (_what, [open, buy, path], seen, now) => {
    // `preview` reads this variable at each request, so the price can change on the server between
    // opening and buying.
    let data: object = seen;
    const preview = () => ({ data });
    const server = start({ [shopPaths.previewPackage]: preview, [shopPaths.previewRecurringService]: preview });
    await server.send(open);
    data = now;
    await server.send(buy);
    // The purchase loads the price again before it charges. With 110 on the screen and 120 on the
    // server, the member gets this message and no purchase is sent.
    expect(server.messages()).toEqual([[texts.priceChanged, texts.lookAtPrice]]);
    expect(server.bodiesTo(path)).toEqual([]);
    const { xolPackageDetails, xolRecurringDetails } = server.shop();
    // The new price is now the one in the store, so the second press below finds no difference and
    // buys. Only the kind of item that was opened has details, hence the `??`.
    expect((xolPackageDetails ?? xolRecurringDetails)?.data).toMatchObject(now);
    await server.send(buy);
    expect(server.bodiesTo(path)).toEqual([buy.payload]);
  },
);

test("another new service of the member doesn't confirm an unconfirmed purchase", async () => {
  // The answer below returns this same array, so a service pushed during the test is in the next
  // response.
  const owned = [{ recurringServiceId: '1', serviceItem: 'Monthly' }];
  const weekly = { ...plan, recurringServicePlanName: 'Weekly' };
  const { count, questions, send } = start({
    [shopPaths.previewRecurringService]: () => ({ data: { recurringServices: weekly } }),
    [shopPaths.purchaseRecurringService]: () => ({ status: 504 }),
    [recurringServicePaths.getPurchased]: () => ({ data: { recurringServices: owned } }),
  });
  await send(lookAtPlan);
  await send(purchaseRecurringServiceAction(recurring));
  owned.push({ recurringServiceId: '2', serviceItem: 'Yearly' });
  await send(purchaseRecurringServiceAction(recurring));
  // 'Yearly' is new in the list, but the pending purchase is for 'Weekly'. It therefore stays
  // unconfirmed, and the member is asked instead of being taken on.
  expect([questions().length, count(NAV_TYPE_NAVIGATE_TO)]).toEqual([1, 0]);
  owned.push({ recurringServiceId: '3', serviceItem: 'Weekly' });
  await send(purchaseRecurringServiceAction(recurring));
  // Now 'Weekly' has turned up, which confirms the earlier purchase: the app navigates on, and the
  // number of questions stays 1.
  expect([questions().length, count(NAV_TYPE_NAVIGATE_TO)]).toEqual([1, 1]);
});

test('a member’s first recurring service is bought without a question, also if the response is lost', async () => {
  const owned: object[] = [];
  // The name has to equal `serviceItem` in the member's list, because the purchase is recognized
  // by it.
  const weekly = { ...plan, recurringServicePlanName: 'Weekly' };
  const { bodiesTo, count, questions, send } = start({
    [shopPaths.previewRecurringService]: () => ({ data: { recurringServices: weekly } }),
    // The service is added although the status is 504: the purchase goes through and only its
    // response is lost.
    [shopPaths.purchaseRecurringService]: () => {
      owned.push({ recurringServiceId: '1', serviceItem: 'Weekly' });
      return { status: 504 };
    },
    // The server leaves out an empty list.
    [recurringServicePaths.getPurchased]: () => ({ data: owned.length ? { recurringServices: owned } : {} }),
  });
  await send(lookAtPlan);
  await send(purchaseRecurringServiceAction(recurring));
  expect(questions()).toEqual([]);
  // One charge and one navigation. The list was empty before the purchase and holds 'Weekly' after
  // it, so the lost response needs no question.
  expect([bodiesTo(shopPaths.purchaseRecurringService).length, count(NAV_TYPE_NAVIGATE_TO)]).toEqual([1, 1]);
});

test.each<[string, Answers, Action[]]>([
  [
    'sessions whose payment isn’t confirmed',
    { [selfRechargePaths.purchaseService]: () => ({ status: 504 }) },
    [look, setXolShopServicesFilter(filter), payAndBookAction(purchase)],
  ],
  [
    'a service with another name that was bought on another device',
    {
      // This name says nothing about the service being bought, so the list alone can't show that
      // it is the same one.
      [recurringServicePaths.getPurchased]: () => ({
        data: { recurringServices: [{ recurringServiceId: '1', serviceItem: 'PT, 4 a month' }] },
      }),
      // The paid 140 equals the '$140.00' due today in `plan`. The amount hints at the same
      // purchase where the name doesn't.
      [paymentInfoPaths.getPOSTransactions]: () => ({ data: { transactions: [{ paid: 140, date: '2027-01-20' }] } }),
    },
    [],
  ],
  ['services if their list can’t be loaded', { [recurringServicePaths.getPurchased]: () => ({ status: 500 }) }, []],
])('asks before a recurring service is bought in addition to %s', async (_what, answers, before) => {
  const server = start({
    ...answers,
    // The service has the appointment type 'PT60' from the filter, the same type as the sessions
    // bought in the first case.
    [shopPaths.previewRecurringService]: () => ({
      data: { recurringServices: { ...plan, externalEventTypeID: filter.externalAppointmentTypeID } },
    }),
  });
  for (const action of before) await server.send(action);
  // The filter is reset before the service is opened, so the question has to come without its
  // help.
  await server.send(resetXolShopServicesFilter(), lookAtPlan);
  await server.send(purchaseRecurringServiceAction(recurring));
  // The question takes the place of the charge: nothing is sent before the member has answered.
  expect(server.bodiesTo(shopPaths.purchaseRecurringService)).toEqual([]);
  expect(server.questions()).toHaveLength(1);
});

test("the receipt shows the purchase also if the server's response doesn't contain it", async () => {
  const { send, shop } = start({
    // The response has only the plan's id, so the amount expected below can come only from the
    // preview loaded earlier.
    [shopPaths.purchaseRecurringService]: () => ({ data: { recurringServices: { recurringServicePlanId: 'R1' } } }),
  });
  await send(lookAtPlan);
  await send(purchaseRecurringServiceAction(recurring));
  expect(shop().recurringServicePurchaseData).toMatchObject({ purchaseToday: plan.purchaseToday });
});

test('on another checkout, the message about a payment contains its name', async () => {
  const answer = later<Answer>();
  const { routes, send, messages } = start({
    [shopPaths.previewRecurringService]: () => ({
      data: { recurringServices: { ...plan, recurringServicePlanName: 'Massages' } },
    }),
    [shopPaths.purchaseRecurringService]: () => answer.promise,
  });
  await send(lookAtPlan);
  await send(purchaseRecurringServiceAction(recurring));
  // Another checkout comes to the front while the payment is pending. Both routes have the same
  // name, and the key tells them apart.
  routes.push({ name: RouteNames.PackagesCheckoutScreen, key: 'another' });
  answer.give({ data: {} });
  await send();
  // The member now looks at a different purchase, so the message has to say that it is about
  // 'Massages'.
  expect(messages()).toEqual([['Payment successful', 'Massages']]);
});

test.each([
  ['made', { data: {} }, ['Payment successful', 'Personal training\nBooked']],
  [
    'refused',
    { status: 406, data: { message: 'Too late.' } },
    [texts.paidNotBooked, `Personal training\n${texts.paidNotBookedText}\n\nToo late.`],
  ],
])(
  'on another checkout, the message about a payment with a booking contains its name: the booking is %s',
  async (_what, booking, read) => {
    const answer = later<Answer>();
    // The booking is a request to the fake server too, so it can be held back while the payment
    // gets the default answer and succeeds at once.
    const { routes, send, tiles, messages } = start({ 'xol/book': () => answer.promise }, () =>
      new RequestService('https://api.test').sendOnce$({ url: 'xol/book' }),
    );
    await send(look);
    await send(setXolShopServicesFilter(filter), payAndBookAction(purchase));
    // The payment is confirmed as soon as it is made, without waiting for the booking.
    expect(tiles).toEqual(['paid']);
    routes.push({ name: RouteNames.PackagesCheckoutScreen, key: 'another' });
    answer.give(booking);
    await send();
    // The checkout of this purchase is no longer in front, so the outcome of the booking arrives
    // as a message and no 'booked' block is added.
    expect([messages(), tiles]).toEqual([[read], ['paid']]);
  },
);

test.each([true, false])(
  'shows a declined payment only on its own checkout, and not if another one is in front: %s',
  async (isAnother) => {
    const { isDeclined, routes, send } = start({
      [selfRechargePaths.purchaseService]: () => {
        // The route changes while the payment is under way, just before the refusal is returned.
        if (isAnother) routes.push({ name: RouteNames.SelfRechargeCheckout, key: 'another' });
        return { status: 406, data: { message: 'Declined' } };
      },
    });
    // These purchases belong to the self recharge checkout, so that one has to be in front when
    // the payment starts.
    routes[0].name = RouteNames.SelfRechargeCheckout;
    await send(previewPurchaseService(purchase));
    await send(xolPurchaseSelfRechargeService(purchase, filter));
    // With another checkout in front, the error must not be set, or the decline would show up on
    // the wrong purchase.
    expect(isDeclined()).toBe(!isAnother);
  },
);

test('says that the booking failed although the payment succeeded, and closes the checkout', async () => {
  const booked: unknown[] = [];
  // Reassigned further down; the handler reads it at each booking request.
  let answer: Answer = { status: 406, data: { message: 'Somebody was faster.' } };
  const server = start({ 'xol/book': () => answer }, (wanted) => {
    booked.push(wanted);
    return new RequestService('https://api.test').sendOnce$({ url: 'xol/book' });
  });
  await server.send(look);
  // Books the filter at the time of the press, although the filter is reset right afterwards.
  await server.send(setXolShopServicesFilter(filter), payAndBookAction(purchase), resetXolShopServicesFilter());
  expect(booked).toEqual([expect.objectContaining({ appointmentTime: filter.appointmentTime, clientID: 21 })]);
  expect(server.messages()).toEqual([[texts.paidNotBooked, `${texts.paidNotBookedText}\n\nSomebody was faster.`]]);
  // The count adds up over the test: each of the three purchases closes its checkout once,
  // whatever became of the booking.
  expect(server.count(popToTop.type)).toBe(1);

  // Another tab has already made the booking for the same member.
  const detail = { startDate: filter.appointmentTime };
  // The entry starts at the time of the wanted appointment, so the refused booking counts as made
  // and no second message appears. `calendar` is shared by the tests, so it is emptied again
  // below.
  calendar.push({ id: 5, type: 'appointmentV2', detail });
  await server.send(setXolShopServicesFilter(filter), payAndBookAction(purchase));
  expect(server.messages()).toHaveLength(1);
  expect(server.count(popToTop.type)).toBe(2);

  // Without a response to the booking, the payment is still confirmed.
  calendar.length = 0;
  // A 406 denies the booking, while a 504 leaves it open. The message therefore says that the
  // payment was made and the booking perhaps.
  answer = { status: 504 };
  await server.send(payAndBookAction(purchase));
  expect(server.messages().at(-1)).toEqual([texts.notConfirmed, texts.paidPerhapsBookedText]);
  expect(server.count(popToTop.type)).toBe(3);
});

test('loads pages until one has items for sale, and a refresh drops the page that is still loading', async () => {
  // The first 11 of the 20 items cost nothing and aren't for sale. The pages from 0 and 5 offer
  // nothing to buy; the one from 10 has S11 to S14, so loading stops there with 15 rows.
  const goods = Array.from({ length: 20 }, (_, index) => ({
    saleItemId: `S${index}`,
    name: `Service ${index}`,
    quantity: { default: 1 },
    unitPrice: index < 11 ? 0 : 10,
  }));
  let late: ReturnType<typeof later<Answer>> | undefined;
  const page = ({ start: from, count }: ShopListRequest): Answer => ({
    data: { singleServices: goods.slice(from, from + count), total: 20, hasMore: from + count < 20 },
  });
  const { bodiesTo, send, shop } = start({
    // While `late` is set, only pages after the first are held back. A refresh starts at 0 and
    // gets its answer at once.
    [shopPaths.getPackageServices]: (body) => (late && body.start ? late.promise : page(body)),
  });
  const starts = () => bodiesTo(shopPaths.getPackageServices).map((body) => body.start);
  const held = () => shop().packagesData.singleServices.map(({ saleItemId }) => saleItemId);
  await send(fetchXolPackageAction());
  expect(starts()).toEqual([0, 5, 10]);
  expect(held()).toHaveLength(15);

  late = later<Answer>();
  // Keeps hold of the pending answer, because `late` is cleared next to let the following requests
  // through.
  const lost = late;
  await send(fetchMoreXolPackageAction());
  late = undefined;
  await send(fetchXolPackageAction());
  // The page arrives after the refresh and must not be added, as it belongs to the former list.
  // The next request fetches S15 to S19 itself.
  lost.give(page({ start: 15, count: 5 }));
  await send(fetchMoreXolPackageAction());
  expect(held()).toEqual(goods.map(({ saleItemId }) => saleItemId));
  const asked = starts().length;
  await send(fetchMoreXolPackageAction());
  // With 20 of 20 rows `hasMore` is false, so asking for more sends no request.
  expect(starts()).toHaveLength(asked);
});

test("a silent reload ends the loading indicator of a refresh, also if its own response doesn't arrive", async () => {
  // One answer per request, in this order: a normal load, a refresh that stays pending and a
  // silent reload that fails.
  const services: (Answer | Promise<Answer>)[] = [
    { data: { services: [{ saleItemID: 'S1', name: 'Four trainings', price: 40, defaultQuantity: 4 }] } },
    later<Answer>().promise,
    { status: 504 },
  ];
  const { send, shop } = start({ [shopPaths.getServices]: () => services.shift() ?? {} });
  await send(setXolShopServicesFilter(filter), fetchXolServicePackagesAction());
  await send(fetchXolServicePackagesAction());
  // The service of the first load stays in the list while the refresh is pending.
  expect([shop().servicePackages.length, shop().packagesStatus]).toEqual([1, Status.Loading]);
  // The silent reload replaces the hanging refresh. As a service is already held, the status goes
  // to Success at its start, and the 504 doesn't turn it into an error.
  await send(inPlace(fetchXolServicePackagesAction()));
  expect([shop().servicePackages.length, shop().packagesStatus]).toEqual([1, Status.Success]);
});

test.each([
  ['all prices are known', { purchaseToday: { unitPrice: '$40.00', totalDueTodayAmount: '$44.00' } }, true],
  ['nothing is due today', { billing: { invoiceTotal: '$40.00' } }, true],
  [
    'the total for today is missing',
    { billing: { invoiceTotal: '$40.00' }, purchaseToday: { unitPrice: '$40.00' } },
    false,
  ],
  ['no price is known at all', {}, false],
])('a recurring service can be bought only if its price is known: %s', async (_what, prices, isOffered) => {
  // Hides the outer `plan`, whose amount due today would give each case a price.
  const plan = { recurringServicePlanId: 'R1', recurringServicePlanName: 'Weekly', validationHash: 'x', ...prices };
  const server = start({ [shopPaths.previewRecurringService]: () => ({ data: { recurringServices: plan } }) });
  await server.send(lookAtPlan);
  // In the third case the unit price shows that something is due today, but its total is missing.
  // The details then have no `data`, even though the later invoices are known.
  expect(server.shop().xolRecurringDetails?.data !== undefined).toBe(isOffered);
});
