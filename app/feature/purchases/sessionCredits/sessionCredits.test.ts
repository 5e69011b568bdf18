import { applyMiddleware, combineReducers, createStore } from 'redux';
import { firstValueFrom } from 'rxjs';
import { convertToUtc } from '@/common/dates/dateHelpers';
import * as Group from '@/common/group/selectors';
import { backTo, navigateBack } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { businesses, type people, stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { UserService } from '@/common/user/service';
import { saveOn } from '@/common/workflow/testing/saveOn';
import { showInfo, showPromt } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import {
  cancelAutoReNew,
  fetchCreditList,
  fetchSubscriptionList,
  type Gift,
  getSelectedUserProfiles,
  giftSessionCredit,
  refreshSubscriptionList,
} from '@/feature/purchases/sessionCredits/actions';
import { sessionCreditEpics } from '@/feature/purchases/sessionCredits/epics';
import { sessionCreditPaths as paths } from '@/feature/purchases/sessionCredits/paths';
import { sessionTrackingReducer } from '@/feature/purchases/sessionCredits/reducer';
import {
  allowAddSessionCredits,
  getPurchases,
  getRecentCredits,
  getSessionCreditCountByAppointmentTypeID,
  getSessionCredits,
} from '@/feature/purchases/sessionCredits/selectors';
import { SessionTrackingService } from '@/feature/purchases/sessionCredits/service';
import type { SessionCredit } from '@/feature/purchases/sessionCredits/types';
import { setAppointmentScreenEditMode } from '@/feature/schedule/appointments/actions';
import { formatDateToLocal } from '@/feature/schedule/appointments/dates';
import { AppointmentsService } from '@/feature/schedule/appointments/service';
import { logoutUser } from '@/feature/signIn/login/actions';
import { storage } from '@/platform/storage/storage';

const start = (answer: Parameters<typeof fakeServer>[0]) => {
  const sent = fakeServer(answer);
  const service = new RequestService('https://api.test');
  const blocks: string[] = [];
  const makeRoom = jest.fn();
  const services: any = {
    persistor: { makeRoom },
    SessionTrackingService: new SessionTrackingService(service),
    appointmentsService: new AppointmentsService(service),
    NavigationService: {
      selectors: {
        mainTabsFocusedName: () => undefined,
        getSnapshot: () => ({ routes: [{ key: 'form' }], index: 0 }),
        isScreenInRoutes: (name: string) => () => name === RouteNames.Profile,
      },
    },
    userService: new UserService(service),
    User,
    Units: { units: () => ({ unitBodystats: 'cm' }) },
    Group,
    InfoBlock: {
      showSessionCreditGiftedBlock: () => blocks.push('added'),
      showUnableToGiftCreditsBlock: () => blocks.push('refused'),
    },
  };
  const seen: Action[] = [];
  const log = (slice = null, action: Action) => {
    seen.push(action);
    return slice;
  };
  const client = stateOf('fullClient');
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({
      sessionTracking: sessionTrackingReducer,
      user: () => client.user,
      session: () => client.session,
      userProfile: () => client.userProfile,
      groupSettings: () => client.groupSettings,
      log,
    }),
    applyMiddleware(middleware),
  );
  middleware.run(sessionCreditEpics);
  return {
    service,
    sent,
    seen,
    blocks,
    makeRoom,
    tracking: () => (store.getState() as unknown as RootState).sessionTracking,
    send: async (...actions: Action[]) => {
      for (const action of actions) saveOn('form', () => store.dispatch(action));
      await new Promise((resolve) => setTimeout(resolve, 20));
    },
  };
};

const credit = (userID: number, more: Partial<SessionCredit> = {}) =>
  ({ sessionCreditID: userID, appointmentTypeID: 1, amount: 3, userID, ...more }) as SessionCredit;

test("never shows one client's credits for another, however late the responses arrive", async () => {
  const answers: Record<number, ReturnType<typeof later<object>>> = { 11: later(), 12: later(), 13: later() };
  const app = start(async ({ body }) => ({ data: await answers[body.userID].promise }));
  const answer = async (userID: number) => {
    answers[userID].give({ sessionCredits: [credit(userID), { ...credit(userID), appointmentTypeID: null }] });
    await app.send();
  };
  await app.send(fetchCreditList(11), fetchCreditList(12));
  await answer(12);
  await answer(11);
  expect(app.tracking()).toMatchObject({ sessionCredits: [credit(12)], loading: false });

  await app.send(fetchCreditList(13));
  expect(app.tracking()).toMatchObject({ sessionCredits: [], loading: true });
  await app.send(saveSessionUser(14));
  await answer(13);
  expect(app.tracking()).toMatchObject({ sessionCredits: [], loading: false });
});

test("without a connection, credits and purchases stay visible but can't be used for bookings", async () => {
  let isDown = false;
  const app = start(({ body }) =>
    isDown
      ? { status: 504 }
      : {
          data: {
            sessionCredits: [credit(body.userID)],
            subscriptions: [{ subscriptionID: body.userID, status: 'active', plan: {} }],
          },
        },
  );
  const load = (userID: number) => [fetchCreditList(userID), fetchSubscriptionList(userID)];
  await app.send(...load(11));
  await app.send(...load(12));
  isDown = true;
  const reading = app.send(inPlace(fetchSubscriptionList(11)));
  expect(app.tracking().purchasesLoading).toBe(false);
  await reading;
  await app.send(inPlace(fetchCreditList(11)));
  const state = { ...stateOf('fullClient'), sessionTracking: app.tracking() };
  expect([11, 12, 13].map((userID) => getRecentCredits(state, userID)?.[0].userID)).toEqual([11, 12, undefined]);
  expect([11, 12, 13].map((userID) => getPurchases(state, userID)?.[0].subscriptionID)).toEqual([11, 12, undefined]);
  expect([getSessionCredits(state), state.sessionTracking.fetchStatus.status]).toEqual([[], 'error']);

  // After a cancellation, the old purchases would be wrong.
  await app.send(refreshSubscriptionList());
  expect(app.tracking()).toMatchObject({ purchases: [], purchasesStatus: { status: 'error' } });
});

test('a sign-out while the clients of a gift are loading ends that without a message', async () => {
  const app = start(() => new Promise(() => undefined));
  app.service.updateHeaders({ Authorization: 'Ann' });
  await app.send(getSelectedUserProfiles([11]));
  app.service.removeHeader('Authorization');
  await app.send();
  expect([app.sent.length, app.seen.filter(showInfo.match)]).toEqual([1, []]);
});

test('distinguishes no credits, a refusal and a missing connection', async () => {
  let isLost = false;
  const app = start(() => {
    if (isLost) throw new Error('Network Error');
    return { status: 500, data: { code: 500 } };
  });
  await app.send(fetchCreditList());
  expect(app.tracking()).toMatchObject({ loading: false, fetchStatus: { status: 'error', errorCode: 500 } });
  isLost = true;
  await app.send(fetchCreditList());
  expect(app.tracking().fetchStatus).toEqual({ status: 'error' });
});

test('purchases that are still loading or have failed stay so when credits arrive', async () => {
  const purchases = later<object>();
  const app = start(({ url }) =>
    url.endsWith(paths.getSubscriptionList) ? purchases.promise : { data: { sessionCredits: [] } },
  );
  await app.send(fetchSubscriptionList(), fetchCreditList());
  expect(app.tracking()).toMatchObject({
    loading: false,
    fetchStatus: { status: 'success' },
    purchasesLoading: true,
    purchasesStatus: { status: 'loading' },
  });
  purchases.give({ status: 500 });
  await app.send(fetchCreditList());
  expect(app.tracking()).toMatchObject({ purchasesLoading: false, purchasesStatus: { status: 'error' } });
});

test.each([
  ['is accepted', 0, ['upcoming'], [], true],
  ['is refused', 406, ['upcoming'], ['Unable to save'], false],
  ['was already cancelled on another phone', 404, [], [], true],
  ['has begun since', 0, ['active'], [strings.dialogs.changedMeanwhile], false],
  ['is no longer the last product', 0, ['upcoming', 'upcoming'], [strings.dialogs.changedMeanwhile], false],
])(
  'a client who declines the last product and with it loses access: it %s',
  async (_how, code, now, messages, isSignedOut) => {
    const toPurchases = (statuses: string[]) =>
      statuses.map((status, index) => ({ subscriptionID: 6002 + index, status, plan: {} }));
    let subscriptions = toPurchases(['upcoming']);
    const app = start(({ url }) => ({ data: url.endsWith(paths.getSubscriptionList) ? { subscriptions } : { code } }));
    await app.send(fetchSubscriptionList());
    subscriptions = toPurchases(now);
    await app.send(cancelAutoReNew(6002, true));
    expect(app.seen.filter(showInfo.match).map(({ payload }) => payload.message)).toEqual(messages);
    expect(app.seen.some(logoutUser.match)).toBe(isSignedOut);
    expect(app.sent.some(({ url }) => url.endsWith(paths.cancelSubscription))).toBe(now[0] === 'upcoming' && !now[1]);
  },
);

describe('adding credits', () => {
  beforeEach(async () => storage.remove(...(await storage.keys())));

  /** From a form that is opened now, unless `formOpened` is given. */
  const gift = (userIDs: number[], { sessionCount = 2, ...more }: { sessionCount?: number } & Partial<Gift> = {}) => {
    const sessionCredit = { userIDs, sessionCount, appointmentTypeID: 1 };
    return giftSessionCredit({ sessionCredit, formOpened: new Date().toISOString(), ...more });
  };
  const appointment = {
    id: 7,
    startDate: '2024-06-03 15:00:00',
    endDate: '2024-06-03 16:00:00',
    attendents: [{ userID: 30 }],
    eventCategory: 'class',
  };
  /** Refuses client 13. */
  const answer: Parameters<typeof fakeServer>[0] = ({ url, body }) => {
    if (url.endsWith('appointment/get')) return { data: appointment };
    return { data: { code: body.userID === 13 ? 406 : 0, sessionCredits: [] } };
  };
  const texts = ({ seen }: ReturnType<typeof start>) =>
    seen.filter(showInfo.match).map(({ payload }) => `${payload.title}: ${payload.message}`);

  test('a double press adds the credits once', async () => {
    const app = start(answer);
    const action = gift([11]);
    await app.send(action, action);
    expect(app.sent.filter(({ url }) => url.endsWith(paths.giftCredits))).toHaveLength(1);
    expect(app.blocks).toEqual(['added']);
    expect(app.seen).toContainEqual(backTo(RouteNames.Profile));
  });

  test('presses in two tabs add the credits once, and the second tab asks first', async () => {
    const list = later<object>();
    const given = later<object>();
    const slow = start(async () => ({ data: await list.promise }));
    await slow.send(gift([11]));
    const fast = start(async ({ url }) => ({
      data: url.endsWith(paths.giftCredits) ? await given.promise : { sessionCredits: [] },
    }));
    await fast.send(gift([11]));
    list.give({ sessionCredits: [] });
    await slow.send();
    given.give({});
    await fast.send();
    expect(fast.blocks).toEqual(['added']);
    expect(slow.blocks).toEqual([]);
    expect(slow.seen.findLast(showPromt.match)?.payload.title).toBe('Add credits once more?');
  });

  describe('credits that were sent before', () => {
    const credits: SessionCredit[] = [];
    const add = (amount: number) => credits.push(credit(11, { sessionCreditID: 90 + credits.length, amount }));
    type Fate = 'accepted' | 'comes later' | 'lost';
    let fate = 'accepted' as Fate;
    const server: typeof answer = ({ url, body }) => {
      // The server leaves out the list of a client without credits.
      if (!url.endsWith(paths.giftCredits)) return { data: credits.length ? { sessionCredits: credits } : {} };
      if (fate !== 'comes later') add(body.sessionCount);
      return fate === 'accepted' ? {} : { status: 504 };
    };
    const opened = () => new Date().toISOString();
    const question = /Add credits once more/;
    const givenBefore = /^Credits added: You added them before \(.*\d:\d\d/;

    afterEach(() => jest.useRealTimers());

    test.each<[string, Fate, () => unknown, object, RegExp | null, number]>([
      ['and have arrived since', 'comes later', () => add(2), { formOpened: opened() }, givenBefore, 1],
      ['and have arrived since, with a new form', 'comes later', () => add(2), {}, question, 2],
      ['while a colleague has added others', 'comes later', () => add(3), {}, question, 1],
      ['and may still arrive when others are added', 'comes later', () => undefined, { sessionCount: 3 }, question, 1],
      [
        '20 days ago',
        'comes later',
        () => jest.useFakeTimers({ doNotFake: ['setTimeout', 'setImmediate'], now: Date.now() + 20 * 86_400_000 }),
        {},
        null,
        2,
      ],
      ['from a form that was restored', 'accepted', () => undefined, { formOpened: opened() }, givenBefore, 1],
      ['from an earlier form', 'accepted', () => undefined, {}, null, 2],
      ['from an earlier form and with a lost response', 'lost', () => undefined, {}, null, 2],
    ])('%s', async (_what, first, happen, more, message, inTheEnd) => {
      credits.length = 0;
      fate = first;
      await start(server).send(gift([11], more));
      happen();
      fate = 'accepted';
      const before = credits.length;
      // A new instance, as after a kill of the app.
      const app = start(server);
      await app.send(gift([11], more));
      const read = [...texts(app), ...app.seen.filter(showPromt.match).map(({ payload }) => payload.title)];
      expect(read).toEqual(message ? [expect.stringMatching(message)] : []);
      expect(credits.length - before).toBe(message ? 0 : 1);

      // A confirmation applies once while the first credits may still arrive. If they have arrived, a new form adds new ones
      // without asking.
      app.seen.findLast(showPromt.match)?.payload.buttons?.at(-1)?.onPress?.();
      await app.send();
      await app.send(gift([11], { ...more, formOpened: opened() }));
      expect(credits.length - before).toBe(inTheEnd);
    });

    test('are added again once per confirmation, and only if the trainer has seen all reasons', async () => {
      credits.length = 0;
      fate = 'comes later';
      const [app, tab] = [start(server), start(server)];
      await app.send(gift([11]));
      for (const one of [app, tab]) await one.send(gift([11]));
      const sayYes = async ({ seen, send }: typeof app) => {
        seen.findLast(showPromt.match)?.payload.buttons?.at(-1)?.onPress?.();
        await send();
      };
      await sayYes(app);
      fate = 'accepted';
      await sayYes(tab);
      // In the meantime there is a new reason, so the second tab asks again.
      expect(credits).toHaveLength(0);
      await sayYes(tab);
      expect(credits).toHaveLength(1);
    });

    test("aren't sent if no note can be stored, and storage is freed first", async () => {
      const set = jest.spyOn(storage, 'set').mockRejectedValue(new Error('The disk is full'));
      fate = 'accepted';
      const app = start(server);
      await app.send(gift([11]));
      expect([texts(app), app.blocks]).toEqual([[expect.stringContaining('No room on this device')], []]);
      app.makeRoom.mockImplementation(() => set.mockRestore());
      await app.send(gift([11]));
      expect(app.blocks).toEqual(['added']);
    });
  });

  test('says how many clients got no credits', async () => {
    const app = start(answer);
    await app.send(gift([13]));
    expect(app.blocks).toEqual(['refused']);
    await app.send(gift([11, 12, 13], { isFromAppointment: true }));
    expect(app.blocks).toEqual(['refused']);
    expect(texts(app)).toEqual(['Session Credits: 2 clients got credits.\n1 client got no credits.']);
    expect(app.seen).toEqual(expect.arrayContaining([backTo(RouteNames.SendOffer), navigateBack()]));
  });

  test('adds the clients with credits to a class, but replaces the client of an appointment', async () => {
    const app = start(answer);
    const booked = () => app.sent.findLast(({ url }) => url.endsWith('appointment/update'))?.body;
    await app.send(gift([11, 13], { appointmentID: 7 }));
    expect(booked()).toMatchObject({
      startDate: appointment.startDate,
      attendents: [{ userID: 30 }, { userID: 11 }],
    });
    expect(texts(app)).toEqual([
      'Session Credits: 1 client got credits and a place in the class.\n1 client got no credits.',
    ]);

    appointment.eventCategory = 'appointment';
    await app.send(gift([11], { appointmentID: 7 }));
    expect(booked()).toMatchObject({ attendents: [{ userID: 11 }] });
    expect(texts(app).at(-1)).toContain('Session credits added and the client booked into appointment');
  });

  test('saves the other changes of the appointment with the booking, and keeps its form open until then', async () => {
    let isRefusing = true;
    const app = start((request) =>
      isRefusing && request.url.endsWith('appointment/update') ? { status: 406 } : answer(request),
    );
    const startDate = formatDateToLocal(appointment.startDate);
    const endDate = formatDateToLocal(appointment.endDate);
    const edited = {
      id: 7,
      startDate: startDate.replace(/.. ..:/, '04 19:'),
      endDate: endDate.replace(/.. ..:/, '04 20:'),
      notes: 'Knee',
      restoreSessionCredits: true,
      seen: { startDate, endDate, attendents: appointment.attendents },
    };
    saveOn('form', () => undefined);
    const give = () => app.send(gift([11], { appointmentID: 7, unsaved: { edited, form: 'form' } }));
    await give();
    expect(texts(app).at(-1)).toContain("1 client got credits, but couldn't be booked.");
    expect(app.seen.some(setAppointmentScreenEditMode.match)).toBe(false);
    isRefusing = false;
    await give();
    expect(app.seen).toContainEqual(setAppointmentScreenEditMode(7, false));
    expect(app.sent.findLast(({ url }) => url.endsWith('appointment/update'))?.body).toMatchObject({
      startDate: convertToUtc(edited.startDate),
      notes: 'Knee',
      restoreSessionCredits: true,
      attendents: [{ userID: 11 }],
    });
  });
});

test.each<[keyof typeof people, boolean]>([
  ['owner', true],
  ['administrator', true],
  ['sharedTrainer', false],
  ['trainer', true],
  ['clubClient', false],
])('%s may add credits: %s', (person, expected) => {
  expect(allowAddSessionCredits(stateOf(person))).toBe(expected);
});

test("trainers can't add credits if their business doesn't allow it", () => {
  const permission = { ...businesses.studio.permission, trainerGiftSessionCreditEnabled: false };
  const replaced = jest.replaceProperty(businesses.studio, 'permission', permission);
  expect(allowAddSessionCredits(stateOf('trainer'))).toBe(false);
  replaced.restore();
});

test('counts only sessions that can still be booked', () => {
  const credits = [
    credit(1),
    credit(1, { amount: 4, isExpired: true }),
    // This credit expired after it was loaded.
    credit(1, { amount: 4, isExpired: false, expires: '2024-01-31 12:00:00' }),
    credit(1, { amount: -1 }),
    credit(1, { appointmentTypeID: 2 }),
    credit(1, { amount: 1 }),
  ];
  expect(getSessionCreditCountByAppointmentTypeID(credits, 1)).toBe(4);
});

test('sessions of a type without levels are part of the balance', async () => {
  const massage = { eventTypeExternalID: 'MAS45', availableCredits: 3 };
  fakeServer(() => ({ data: { locations: [{ sessions: [{ ...massage, levelID: null }] }] } }));
  const service = new SessionTrackingService(new RequestService('https://api.test'));
  const [{ sessions }] = await firstValueFrom(service.getSessionBalance$(11));
  expect(sessions).toEqual([{ ...massage, levelID: '' }]);
});
