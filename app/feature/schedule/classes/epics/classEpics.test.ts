import { applyMiddleware, combineReducers, createStore } from 'redux';
import * as Group from '@/common/group/selectors';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { type PersonKey, people, stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { afterRestart } from '@/core/persistence/testing/afterRestart';
import { reloadOpenScreens, showInfo } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import { RequestService } from '@/core/server/RequestService';
import { RefusalCode } from '@/core/server/refusalCodes';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { processSilentMessage } from '@/feature/notifications/pushes/processSilentMessage';
import { resetXolShopServicesFilter, setXolShopServicesFilter } from '@/feature/purchases/shop/actions';
import { appointmentsRootReducer } from '@/feature/schedule/appointments/reducer';
import { findAClassEpics, xolClassEpics } from '@/feature/schedule/classes/epics/classEpics';
import { getRange } from '@/feature/schedule/classes/filter/ranges';
import { filterClassesReducer, filterClassesReimagineReducer } from '@/feature/schedule/classes/filter/reducer';
import { classic, redesigned } from '@/feature/schedule/classes/generations';
import { classesReducer, classesReimagineReducer, persist } from '@/feature/schedule/classes/reducer';
import { getBookingStep, getClassStatus } from '@/feature/schedule/classes/rules';
import { ClassFiltersService, FindAClassService } from '@/feature/schedule/classes/service';
import { ClassLoad, type ClubClass } from '@/feature/schedule/classes/types';

const homeID = people.clubClient.profile.locationID;
const clubs = [
  { externalApplicationID: 'HC-1', locationID: 901, locationName: 'Old Town' },
  { externalApplicationID: 'HC-2', locationID: homeID, locationName: 'East Pier' },
];
const yoga: ClubClass = {
  externalID: '7',
  externalApplicationID: 'HC-2',
  className: 'Yoga',
  startDate: '2026-06-03 18:00:00',
  endDate: '2026-06-03 19:00:00',
  instructorName: 'Nora',
  externalClassTypeID: 'YOG',
  externalTrainerID: 'T1',
  levelID: '3',
  clientCount: 3,
  maxClients: 20,
};

type Answer = Awaited<ReturnType<Parameters<typeof fakeServer>[0]>>;

/** Starts as a club's member, or as staff of one. `path` is the last part of the path. */
const start = (
  answer: (path: string, body: any) => Answer | Promise<Answer>,
  params: { eventID?: string } = {},
  who: PersonKey = 'clubClient',
  stored: Partial<RootState> = {},
) => {
  const sent = fakeServer(({ url, body }) => {
    const path = url.split('/').at(-1) ?? '';
    return path === 'getConnectedLocations' ? { data: { locations: clubs } } : answer(path, body);
  });
  const request = new RequestService('https://api.test');
  const screen = {
    name: params.eventID ? RouteNames.AvailableClassDetailsReimagine : undefined,
    params,
    userID: people.clubClient.profile.id,
  };
  const services: any = {
    findAClassService: new FindAClassService(request),
    classFilterService: new ClassFiltersService(request),
    InfoBlock: new Proxy({}, { get: () => () => undefined }),
    NavigationService: {
      selectors: {
        currentScreenName: () => screen.name,
        currentScreenKey: () => `${screen.params.eventID}`,
        getSnapshot: () => undefined,
        currentScreenParams: () => screen.params,
        mainTabsFocusedName: () => undefined,
        isScreenInRoutes: () => () => false,
      },
    },
    ...{ Group, RouteNames },
    User: { ...User, id: () => screen.userID },
  };
  const handled: Action[] = [];
  const logged = [showInfo, navigateBack, navigateTo, resetXolShopServicesFilter, setXolShopServicesFilter];
  const log = (slice = null, action: Action) => {
    if (logged.some(({ type }) => type === action.type)) handled.push(action);
    return slice;
  };
  const state = stateOf(who, { appointments: appointmentsRootReducer(undefined, { type: '' }), ...stored });
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({
      ...others,
      classes: classesReducer,
      classesReimagine: classesReimagineReducer,
      findAClassFilter: filterClassesReducer,
      findAClassFilterReimagine: filterClassesReimagineReducer,
      log,
    }),
    state as any,
    applyMiddleware(middleware),
  );
  middleware.run(combineEpics(findAClassEpics, xolClassEpics));
  const send = async (...all: Action[]) => {
    for (const action of all) store.dispatch(action);
    await jest.advanceTimersByTimeAsync(100);
  };
  const asked = (path: string) => sent.filter(({ url }) => url.endsWith(`/${path}`)).map(({ body }) => body);
  return {
    send,
    asked,
    handled,
    screen,
    watch: store.subscribe,
    state: () => store.getState() as unknown as RootState,
  };
};

beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2026, 5, 2, 12) });
});

const { actions, filterActions, filters, select } = redesigned;
const chooseDay = (day: number) => {
  const { startDate, endDate } = getRange(new Date(2026, 5, day));
  return [filterActions.setDateRangeForClassFilterAction(startDate, endDate), actions.refreshClassesAction()];
};
const page = (ids: string[], hasMore = false) => ({
  data: { classes: ids.map((externalID) => ({ ...yoga, externalID })), total: 3, hasMore },
});

test('the list shows the last selection, whichever response arrives last', async () => {
  const answers: Record<string, ReturnType<typeof later<Answer>>> = { '03': later(), '04': later() };
  const app = start((_path, { startDate }) => answers[startDate.slice(8, 10)]?.promise ?? page(['today']));
  const ids = () => select.getClasses(app.state()).map(({ externalID }) => externalID);
  // The class finder opens before the clubs are loaded.
  await app.send(filterActions.setupDefaultFilterValues(), actions.refreshClassesAction());
  expect(ids()).toEqual(['today']);
  expect(filters.getClassFiltersState(app.state()).locationIDs).toEqual([clubs[1]]);

  await app.send(...chooseDay(3), ...chooseDay(4));
  // While the classes of the fourth are loading, today's aren't shown in their place.
  expect(ids()).toEqual([]);
  answers['04'].give(page(['fourth']));
  await app.send();
  answers['03'].give(page(['third']));
  await app.send();
  expect(ids()).toEqual(['fourth']);
  expect(select.selectInfiniteScrollStatus(app.state())).toBe('idle');
});

test('pages end with the date range, and a refresh drops a page that is still loading', async () => {
  const late = later<Answer>();
  let second: Answer | Promise<Answer> = late.promise;
  const app = start((_path, { start: from }) => (from ? second : page(['1', '2'], true)));
  const ids = () => select.getClasses(app.state()).map(({ externalID }) => externalID);
  await app.send(filterActions.setupDefaultFilterValues(), actions.refreshClassesAction());
  await app.send(actions.fetchMoreClasses(), actions.fetchMoreClasses());
  expect(app.asked('getAvailableClasses')).toHaveLength(2);

  await app.send(actions.refreshClassesAction());
  late.give(page(['late']));
  await app.send();
  expect(ids()).toEqual(['1', '2']);

  second = page(['2', '3']);
  await app.send(actions.fetchMoreClasses());
  await app.send(actions.fetchMoreClasses());
  expect(ids()).toEqual(['1', '2', '3']);
  expect(app.asked('getAvailableClasses').map(({ start: from }) => from)).toEqual([0, 2, 0, 2]);
});

test('a failed page shows an error until it is loaded, and the next one follows a page without new classes', async () => {
  const pages: Record<number, Answer> = { 0: page(['1', '2'], true), 2: { status: 500, data: {} } };
  const app = start((_path, { start: from }) => pages[from]);
  const ids = () => select.getClasses(app.state()).map(({ externalID }) => externalID);
  const status = () => select.getStatus(app.state(), 'more').status;
  await app.send(filterActions.setupDefaultFilterValues(), actions.refreshClassesAction(), actions.fetchMoreClasses());
  await app.send(actions.fetchMoreClasses());
  expect(status()).toBe('error');

  Object.assign(pages, { 2: page(['1', '2'], true), 4: page(['3']) });
  await app.send(actions.fetchMoreClasses());
  expect(ids()).toEqual(['1', '2', '3']);
  expect(status()).toBe('success');
});

const refuse = (code: number, message = '') => ({ status: 406, data: { code, message } });
const lost = { status: 504, data: {} };
const { noFunding, lastSpot, primary } = {
  noFunding: refuse(RefusalCode.clubClassNoFunding),
  lastSpot: refuse(RefusalCode.clubClassLastSpotTaken),
  primary: refuse(RefusalCode.clubClassPrimaryOnly),
};
const titles = (handled: Action[]) =>
  handled.map((action: any) => action.payload?.title ?? action.payload?.name ?? action.type);

test.each([
  ['has to be paid for', yoga, noFunding, [setXolShopServicesFilter.type, 'ShopServicesScreenReimagine'], 0],
  ['has no level to sell', { ...yoga, levelID: undefined }, noFunding, [resetXolShopServicesFilter.type], 0],
  [
    'comes with 0 for an instructor',
    { ...yoga, externalTrainerID: 0 },
    noFunding,
    [resetXolShopServicesFilter.type],
    0,
  ],
  ['was full in the last moment', yoga, lastSpot, ['Sorry. The last spot was taken.'], 1],
  ['is still full for who waits', { ...yoga, waitlistID: 'w' }, lastSpot, ['Sorry. The last spot was taken.'], 0],
  ['can’t be booked', yoga, primary, ['Unable to book the class'], 0],
  ['was booked when the answer got lost', { ...yoga, isBooked: true }, lost, [navigateBack.type], 0],
])('booking a class that %s', async (_what, item, refusal, expected, joins) => {
  const app = start((path) => (path === 'bookClass' ? refusal : { data: path === 'GetAvailableClass' ? item : {} }), {
    eventID: '7',
  });
  await app.send(actions.getClassByID('7', 'HC-2'));
  const book = actions.bookClassAction('7', 'HC-2');
  await app.send(book, book);
  expect(app.asked('bookClass')).toEqual([{ eventID: '7', externalApplicationID: 'HC-2', userID: 21 }]);
  expect(titles(app.handled).slice(0, expected.length)).toEqual(expected);
  expect(app.asked('AddToClassWaitlist')).toHaveLength(joins);
  expect(select.inProgress(app.state(), '7')).toBe(false);
});

test('only the class that is being booked is blocked, and it stays blocked while the clubs are loaded', async () => {
  const booking = later<Answer>();
  const app = start((path) => (path === 'bookClass' ? booking.promise : { data: yoga }));
  const blocked = () => ['7', '8'].map((id) => select.inProgress(app.state(), id));
  await app.send(actions.bookClassAction('7', 'HC-2'));
  await app.send(actions.fetchConnectedLocations());
  expect(blocked()).toEqual([true, false]);
  booking.give({ data: { code: 0 } });
  await app.send();
  expect(blocked()).toEqual([false, false]);
});

test('a class shows a booking, its cancellation and a left waitlist also if it can’t be reloaded', async () => {
  let answer: Answer = { data: yoga };
  const app = start((path) => {
    if (!/bookClass|cancelClass|RemoveFromClassWaitlist/.test(path)) return answer;
    answer = lost;
    return { data: { code: 0 } };
  });
  const step = () => getBookingStep(select.getById(app.state(), '7') as ClubClass).step;
  await app.send(actions.getClassByID('7', 'HC-2'));
  expect(step()).toBe('book');
  await app.send(actions.bookClassAction('7', 'HC-2'));
  expect(step()).toBeNull();

  await app.send(actions.appendClassAction('HC-2', { ...yoga, isBooked: true, bookedClassID: 5 }));
  expect(step()).toBe('cancel');
  await app.send(actions.cancelClassAction(5));
  expect(step()).toBe('book');

  const full = { ...yoga, clientCount: 20, waitlistSupported: true };
  await app.send(actions.appendClassAction('HC-2', { ...full, waitlistID: 'w' }));
  expect(step()).toBe('leaveWaitlist');
  await app.send(actions.leaveWaitlist('w'));
  expect(step()).toBe('joinWaitlist');
});

test('staff who book for a member aren’t sent to the shop, where they would pay with their own card', async () => {
  const refusal = refuse(RefusalCode.clubClassNoFunding, 'Not included.');
  const app = start((path) => (path === 'bookClass' ? refusal : { data: yoga }), { eventID: '7' }, 'frontDesk');
  await app.send(actions.getClassByID('7', 'HC-2'), actions.bookClassAction('7', 'HC-2'));
  expect(app.asked('bookClass')).toMatchObject([{ userID: 21 }]);
  expect(app.handled).toEqual([showInfo('Unable to book the class', 'Not included.')]);
});

test.each([
  [{ code: RefusalCode.clubClassPrimaryOnly }, [showInfo.type]],
  [{ code: 0 }, [navigateBack.type]],
])('a cancellation that is answered with %j', async (data, expected) => {
  const booked = { ...yoga, bookedClassID: 5 };
  const app = start((path) => ({ data: path === 'cancelClassBooking' ? data : booked }), { eventID: '7' });
  await app.send(actions.getClassByID('7', 'HC-2'), classic.actions.fetchUpcomingClassesAction());
  await app.send(actions.cancelClassAction(5));
  expect(app.handled.map(({ type }) => type)).toEqual(expected);
});

test('a member is on the waitlist after a lost response only if the server has added them', async () => {
  let item = yoga;
  const app = start((path) => (path === 'AddToClassWaitlist' ? lost : { data: item }), { eventID: '7' });
  await app.send(actions.getClassByID('7', 'HC-2'));
  const join = actions.joinWaitlist('7', 'HC-2');
  await app.send(join);
  // A slow server may still add the member.
  await jest.advanceTimersByTimeAsync(5000);
  expect(app.handled.map(({ type }) => type)).toEqual([showInfo.type]);
  item = { ...yoga, waitlistID: 'w' };
  await app.send(join);
  expect(app.handled.map(({ type }) => type)).toEqual([showInfo.type, navigateBack.type]);
});

test.each([
  ['a place', actions.cancelClassAction(5)],
  ['the waitlist', actions.leaveWaitlist('w')],
])('cancelling %s succeeds, too, if it was already cancelled elsewhere', async (_, action) => {
  const booked = { ...yoga, waitlistID: 'w', bookedClassID: 5 };
  const app = start((path) => (path === 'GetAvailableClass' ? { data: booked } : { status: 404 }), { eventID: '7' });
  await app.send(actions.getClassByID('7', 'HC-2'));
  await app.send(action);
  expect(app.handled.map(({ type }) => type)).toEqual([navigateBack.type]);
});

test('a trainer can book for the next client without waiting for the last client’s response', async () => {
  const first = later<Answer>();
  const app = start((path, { userID }) => {
    if (path === 'GetAvailableClass') return { data: yoga };
    return path === 'bookClass' && userID === 21 ? first.promise : { data: { code: 0 } };
  });
  const book = actions.bookClassAction('7', 'HC-2');
  await app.send(book);
  app.screen.userID = 22;
  await app.send(book);
  expect(app.asked('bookClass').map(({ userID }) => userID)).toEqual([21, 22]);
  first.give(lastSpot);
  await app.send();
  expect(titles(app.handled)).toEqual(['Unable to book the class']);
  expect(app.asked('AddToClassWaitlist')).toEqual([]);
});

test.each([
  ['booking', actions.bookClassAction('7', 'HC-2'), yoga],
  ['left waitlist', actions.leaveWaitlist('w'), { ...yoga, waitlistID: 'w' }],
])('a %s of one client isn’t shown to the next one', async (_, action, item) => {
  const changed = later<Answer>();
  const app = start((path) => (path === 'GetAvailableClass' ? { data: item } : changed.promise));
  await app.send(actions.getClassByID('7', 'HC-2'));
  await app.send(action);
  app.screen.userID = 22;
  const states = new Set<unknown>();
  app.watch(() => states.add(getClassStatus(select.getById(app.state(), '7') as ClubClass)));
  changed.give({ data: { code: 0 } });
  await app.send();
  expect([...states]).toEqual([getClassStatus(item)]);
});

test('a start loads the clubs once', async () => {
  const app = start(() => page(['1']));
  await app.send(
    ...[classic.actions, actions].flatMap((look) => [
      look.fetchConnectedLocations(),
      look.fetchUpcomingClassesAction(),
    ]),
  );
  expect(app.asked('getConnectedLocations')).toHaveLength(1);
  for (const look of [classic, redesigned]) expect(look.select.upcomingClasses(app.state())).toHaveLength(1);
});

test('a class that the club moves while the home is open is moved there, too', async () => {
  let startDate = yoga.startDate;
  const app = start(() => ({ data: { classes: [{ ...yoga, startDate }], total: 1, hasMore: false } }));
  await app.send(actions.fetchUpcomingClassesAction());
  startDate = '2026-06-03 20:00:00';
  await app.send(...processSilentMessage({ data: { action: JSON.stringify({ action: 'trainerUpdate.calendar' }) } }));
  expect(select.upcomingClasses(app.state())).toMatchObject([{ startDate }]);
  expect(app.asked('getAvailableClasses')).toHaveLength(2);
});

test('an opened class is shown as booked once a list contains the booking', async () => {
  const full = { ...yoga, clientCount: 20 };
  const app = start((path) =>
    path === 'getClassByID'
      ? { data: full }
      : { data: { classes: [{ ...full, isBooked: true }], total: 1, hasMore: false } },
  );
  await app.send(actions.appendClassAction('HC-2', full));
  await app.send(actions.fetchUpcomingClassesAction());
  expect(app.state().classesReimagine.openedClasses[7]).toMatchObject({ isBooked: true });
});

test('known clubs show no loading indicator while they are reloaded', async () => {
  const app = start(() => page([]));
  await app.send(inPlace(actions.fetchConnectedLocations()));
  const loaded = app.send(inPlace(actions.fetchConnectedLocations()));
  expect(select.inProgress(app.state(), ClassLoad.clubs)).toBe(false);
  await loaded;
});

test.each([['there'], ['missing']])(
  'after a while in the background only the visible look reloads its next classes, which were %s',
  async (known) => {
    const app = start(() => (known === 'there' ? page(['1']) : { status: 500, data: {} }));
    await app.send(actions.fetchUpcomingClassesAction(), classic.actions.fetchUpcomingClassesAction());
    await app.send(reloadOpenScreens());
    expect(app.asked('getAvailableClasses')).toHaveLength(3);
  },
);

test('a cancelled class disappears everywhere', async () => {
  const lists = page(['7', '8']);
  let answer: Answer = { data: yoga };
  const app = start((path) => (path === 'GetAvailableClass' ? answer : lists));
  await app.send(filterActions.setupDefaultFilterValues(), actions.refreshClassesAction());
  await app.send(actions.fetchUpcomingClassesAction(), actions.getClassByID('7', 'HC-2'));
  answer = { status: 404, data: { code: 404 } };
  await app.send(actions.getClassByID('7', 'HC-2'));
  expect(select.getById(app.state(), '7')).toBeUndefined();
  expect(select.getClasses(app.state())).toHaveLength(1);
});

test('opened classes are shown without a response, also after a restart', async () => {
  const before = start((path) => (path === 'GetAvailableClass' ? { data: yoga } : page(['8'])));
  const open = [filterActions.setupDefaultFilterValues(), actions.refreshClassesAction()];
  await before.send(...open, actions.getClassByID('7', 'HC-2'));
  const stored = await afterRestart(persist, before.state().classesReimagine);
  const classesReimagine = { ...classesReimagineReducer(undefined, { type: '' }), ...stored };
  const app = start(() => lost, {}, 'clubClient', { classesReimagine });
  await app.send(...open, actions.getClassByID('7', 'HC-2'));
  expect(select.getClasses(app.state())).toHaveLength(1);
  expect(select.getById(app.state(), '7')).toBeDefined();
});

test('a response doesn’t close a screen that the member has opened since', async () => {
  const joined = later<Answer>();
  const app = start((path) => (path === 'AddToClassWaitlist' ? joined.promise : { data: yoga }), { eventID: '7' });
  await app.send(actions.joinWaitlist('7', 'HC-2'));
  app.screen.params.eventID = '8';
  joined.give({ data: { code: 0 } });
  await app.send();
  expect(app.handled).toEqual([]);
});

test('a failed booking names its class if the member has opened another one', async () => {
  const booked = later<Answer>();
  const app = start((path) => (path === 'bookClass' ? booked.promise : { data: yoga }), { eventID: '7' });
  await app.send(actions.getClassByID('7', 'HC-2'));
  await app.send(actions.bookClassAction('7', 'HC-2'));
  app.screen.params.eventID = '8';
  booked.give(refuse(RefusalCode.clubClassNoFunding, 'Not included.'));
  await app.send();
  const message = expect.stringMatching(/^Yoga, Wed, 3 Jun, .*M\nNot included.$/);
  expect(app.handled).toMatchObject([{ payload: { title: 'Unable to book the class', message } }]);
});

test('filters that couldn’t be loaded show an error until they are loaded', async () => {
  let answer: Answer = lost;
  const app = start(() => answer);
  const state = () => filters.getClassFiltersState(app.state());
  await app.send(filterActions.getClassFiltersValuesAction());
  expect(state()).toMatchObject({ isLoading: false, hasFailed: true });
  answer = { data: { locations: clubs } };
  await app.send(filterActions.getClassFiltersValuesAction());
  expect(state()).toMatchObject({ isLoading: false, hasFailed: false, locations: clubs });
});

test('without a response the week shows its remaining classes, and no unloaded day as free', async () => {
  let answer = page(['1', '2'], true) as Answer;
  const app = start(() => answer);
  const chooseWeek = (first: number) => {
    const { startDate, endDate } = getRange(new Date(2026, 5, first), 7);
    return [filterActions.setDateRangeForClassFilterAction(startDate, endDate), actions.refreshClassesAction()];
  };
  const left = () => ({
    count: select.getClasses(app.state()).length,
    isComplete: select.infiniteScroll(app.state()).startDate >= filters.getClassFiltersState(app.state()).endDate,
  });
  await app.send(...chooseWeek(2));
  answer = lost;
  for (const day of [2, 3]) {
    await app.send(...chooseWeek(day));
    expect(left()).toEqual({ count: 2, isComplete: false });
  }
  await app.send(...chooseWeek(20));
  expect(left().count).toBe(0);
});
