import { applyMiddleware, combineReducers, createStore } from 'redux';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import * as Group from '@/common/group/selectors';
import { type PersonKey, stateOf } from '@/common/testing/people';
import * as Units from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { UserService } from '@/common/user/service';
import { resumeApp } from '@/core/appState/actions';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { DailyNutritionService } from '@/feature/nutrition/dailyNutrition/service';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { AccomplishmentsService } from '@/feature/progress/accomplishments/service';
import { showSummaryWorkout } from '@/feature/progress/celebration/actions';
import { GoalService } from '@/feature/progress/goals/service';
import { GraphsService } from '@/feature/progress/graphs/service';
import { HealthDataService } from '@/feature/progress/healthSync/service';
import { PhotoService } from '@/feature/progress/photos/service';
import * as dashboard from '@/feature/progress/progressTiles/actions';
import { clientDashboardEpics } from '@/feature/progress/progressTiles/epics/clientDashboard';
import { clientDashboardReducer } from '@/feature/progress/progressTiles/reducer';
import { getShownTiles } from '@/feature/progress/progressTiles/selectors';
import { postSave } from '@/feature/training/cardio/actions';
import { updateWorkout } from '@/feature/training/workoutTracker/actions';

type Answer = { status?: number; data?: unknown };
type Answers = Record<string, (body: any) => Answer | Promise<Answer>>;

const start = (answers: Answers = {}, person: PersonKey = 'fullClient', connectivityInfo = true) => {
  const pathOf = (url: string) => url.split('/').at(-1) ?? '';
  const sent = fakeServer(({ url, body }) => answers[pathOf(url)]?.(body) ?? { status: 500 });
  const requests = new RequestService('https://api.test');
  const services = servicesWith({
    accomplishmentsService: new AccomplishmentsService(requests),
    dailyNutritionService: new DailyNutritionService(requests),
    goalService: new GoalService(requests),
    GraphsService: new GraphsService(requests),
    Group,
    healthDataService: new HealthDataService(requests),
    PhotoService: new PhotoService(requests),
    Units,
    User,
    userService: new UserService(requests),
  });
  const seen: Action[] = [];
  const log = (slice = null, action: Action) => {
    seen.push(action);
    return slice;
  };
  const state = stateOf(person, {
    calendar: { startDate: '', endDate: '' } as any,
    connectivityState: { connectivityInfo },
  });
  const session = (slice = { inProgress: false }, action: Action) =>
    saveSessionUser.match(action) ? { ...slice, ...action.payload } : slice;
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({ ...others, session, clientDashboard: clientDashboardReducer, log }) as any,
    state as any,
    applyMiddleware(middleware),
  );
  middleware.run(clientDashboardEpics);
  return {
    sent: () => sent.splice(0).map(({ url, body }) => [pathOf(url), body] as [string, any]),
    state: () => store.getState() as any,
    slice: () => (store.getState() as any).clientDashboard as ReturnType<typeof clientDashboardReducer>,
    send: async (...actions: Action[]) => {
      seen.length = 0;
      for (const action of actions) store.dispatch(action);
      await new Promise((resolve) => setTimeout(resolve, 50));
      return seen.map(({ type }) => type);
    },
  };
};

afterEach(() => void jest.useRealTimers());

const tiles = (...types: string[]) => types.map((type) => ({ type }));
const weight = (value: number) => ({ data: { points: [{ id: 1, date: '2026-03-02', value }], unit: 'lbs' } });

describe('the reload of the home', () => {
  const always = [
    'GET_DAILY_NUTRITION_DATA',
    'DASH_GET_CONFIGURATION',
    'GET_ACCOMPLISHMENTS',
    'GROUP_CHALLENGES_GET_LIST',
    'WATER_TRACKER_REFRESH_DASHBOARD',
  ];
  const asked = (types: string[]) => types.filter((type) => always.includes(type) || !/^(DASH|DAH|TOGGLE)/.test(type));

  test.each<[PersonKey, boolean | undefined, string[]]>([
    ['fullClient', undefined, ['USER_GROUP_GET_LIST', 'FETCH_ALL_CAROUSEL_CLASS_OFFERING']],
    [
      'fullClient',
      true,
      [
        'REFRESH_CALENDAR',
        'HEALTH_DATA_START_HK_SYNC',
        'HC_START_DATA_SYNC',
        'USER_GROUP_GET_LIST',
        'FETCH_ALL_CAROUSEL_CLASS_OFFERING',
      ],
    ],
    [
      'clubClient',
      undefined,
      [
        'USER_GROUP_GET_LIST',
        'FETCH_CONNECTED_LOCATIONS',
        'FETCH_UPCOMING_CLASSES',
        'XOL_FETCH_CONNECTED_LOCATIONS',
        'XOL_FETCH_UPCOMING_CLASSES',
      ],
    ],
    ['trainer', undefined, ['FETCH_ALL_CAROUSEL_CLASS_OFFERING']],
  ])('of %s (calendar: %s) loads all sections', async (person, updateCalendar, before) => {
    const { send } = start({}, person);
    const types = asked(await send(dashboard.fetchClientDashData(updateCalendar)));
    expect(types.slice(1)).toEqual([...before, ...always]);
  });

  test('also sends the requests without a connection, so that each section notices the failure', async () => {
    const { send } = start({}, 'fullClient', false);
    const types = await send(dashboard.fetchClientDashData());
    for (const asked of ['GET_ACCOMPLISHMENTS', 'GROUP_CHALLENGES_GET_LIST']) expect(types).toContain(asked);
  });

  test('waits for a second without further requests', async () => {
    jest.useFakeTimers();
    const { send } = start();
    const all = send(dashboard.refreshDashboard(true), dashboard.refreshDashboard(true), dashboard.refreshDashboard());
    await jest.advanceTimersByTimeAsync(999);
    expect(await all).toHaveLength(3);
    const later = send();
    await jest.advanceTimersByTimeAsync(50);
    const types = await later;
    expect(types.filter((type) => type === 'FETCH_CLIENT_DASHBOARD_DATA')).toHaveLength(1);
    expect(types).not.toContain('REFRESH_CALENDAR');
  });
});

describe('the tiles', () => {
  test('are the default ones if the configuration can’t be loaded, and a client’s app doesn’t request movement screens', async () => {
    const { send, sent, slice, state } = start();
    await send(dashboard.getDashConfigration());
    expect(slice().configuration).toEqual({ tiles: null, inProgress: false });
    expect(getShownTiles(state())).toHaveLength(10);
    expect(sent().map(([path]) => path)).not.toContain('getFMS');
    expect(slice().progress.weight).toEqual({ inProgress: false });
  });

  test('load only if they are in the configuration and known to this version', async () => {
    const list = tiles('bodyWeight', 'vo2max');
    const { send, sent, slice, state } = start({
      getDashConfiguration: () => ({ data: { tiles: list } }),
      getBodystats: () => weight(160),
    });
    await send(dashboard.getDashConfigration());
    expect(slice().configuration.tiles).toEqual(list);
    expect(getShownTiles(state())).toEqual(['bodyWeight']);
    expect(sent().map(([path]) => path)).toEqual(['getDashConfiguration', 'getBodystats']);
    expect(slice().progress.weight).toMatchObject({ value: 160, unit: 'lbs', inProgress: false });

    await send(dashboard.updateHealthDataTiles());
    expect(sent()).toEqual([]);
    await send(dashboard.updatePhotosTile());
    expect(sent()).toMatchObject([['getList', { count: 3, startDay: 0 }]]);
  });

  test('show the response to the newest request, and none for another client', async () => {
    const waiting = [later<Answer>(), later<Answer>(), later<Answer>()];
    let asked = 0;
    const { send, slice } = start({ getBodystats: () => waiting[asked++].promise }, 'trainer');
    const load = dashboard.fetchSelectedTiles(tiles('bodyWeight'));
    await send(saveSessionUser(11, 'switchInto', 11), load);
    await send(load);
    waiting[1].give(weight(158));
    await send();
    waiting[0].give(weight(160));
    await send();
    expect(slice().progress.weight).toMatchObject({ value: 158, inProgress: false });

    await send(load);
    await send(saveSessionUser(102, 'switchInto', 102));
    waiting[2].give(weight(157));
    await send();
    expect(slice().progress).toEqual({});
  });
});

describe('a new order of tiles', () => {
  test('keeps tiles that the client can’t see, and is applied only after the server has saved it', async () => {
    const answers: Answers = {
      getDashConfiguration: () => ({ data: { tiles: tiles('steps', 'fmsScore', 'sleep') } }),
      setDashConfiguration: () => ({ status: 406 }),
    };
    const { send, sent, slice } = start(answers);
    await send(dashboard.getDashConfigration());
    sent();
    await send(dashboard.setDashConfigration(tiles('sleep', 'steps')));
    expect(sent().at(-1)?.[1].tiles).toEqual(tiles('sleep', 'steps', 'fmsScore'));
    expect(slice().configuration.tiles).toEqual(tiles('steps', 'fmsScore', 'sleep'));
    answers.setDashConfiguration = () => ({});
    // The trainer has added another tile meanwhile.
    answers.getDashConfiguration = () => ({ data: { tiles: tiles('steps', 'fmsScore', 'sleep', 'bodyFat') } });
    await send(dashboard.setDashConfigration(tiles('sleep', 'steps')));
    expect(slice().configuration.tiles).toEqual(tiles('sleep', 'steps', 'fmsScore', 'bodyFat'));
  });

  test('keeps them also if the client has never arranged the tiles', async () => {
    const { send, sent } = start({ getDashConfiguration: () => ({}), setDashConfiguration: () => ({}) });
    await send(dashboard.getDashConfigration());
    await send(dashboard.setDashConfigration(tiles('sleep', 'steps')));
    expect(sent().find(([path]) => path === 'setDashConfiguration')?.[1].tiles).toEqual(
      tiles('sleep', 'steps', 'fmsScore'),
    );
  });

  test('isn’t overwritten by a response with the old order', async () => {
    const read = later<Answer>();
    const { send, slice } = start({ getDashConfiguration: () => read.promise, setDashConfiguration: () => ({}) });
    await send(dashboard.getDashConfigration());
    await send(dashboard.setDashConfigration(tiles('sleep', 'steps')));
    read.give({ data: { tiles: tiles('steps', 'sleep') } });
    await send();
    expect(slice().configuration).toEqual({ tiles: tiles('sleep', 'steps'), inProgress: false });
  });
});

describe('the accomplishments', () => {
  const record = (accomplishmentID: number, day: number, type = 'textGoal') => ({
    accomplishmentID,
    type,
    dateTime: `2025-03-0${day} 12:00:00`,
    data: {},
  });

  test('are listed by day and page by page, without types that this version doesn’t know', async () => {
    const pages: Record<number, object[]> = {
      0: [record(5, 4), record(4, 4, 'marathon'), record(3, 4)],
      3: [record(3, 4), record(2, 2)],
    };
    const { send, sent, slice } = start({
      getList: ({ start: first }) => ({ data: { accomplishments: pages[first] ?? [] } }),
    });
    await send(dashboard.getMyAccomplishments());
    await send(dashboard.getNextAccomplishments(), dashboard.getNextAccomplishments());
    await send(dashboard.getNextAccomplishments());
    expect(sent().map(([, { start: first, count }]) => [first, count])).toEqual([
      [0, 10],
      [3, 10],
      [5, 10],
    ]);
    const feed = slice().accomplishments;
    expect(feed.allIds).toEqual([5, 3, 2]);
    expect(feed.itemsWithDateSection).toEqual({ 5: true, 2: true });
    expect(feed.formattedDateById?.[4]).toBe('4 Mar 2025');
    expect(feed.bottomInProgress).toBe(false);
  });

  test('have no gap if they are reloaded while a further page is loading', async () => {
    const further = later<Answer>();
    const { send, slice } = start({
      getList: ({ start: first }) =>
        first ? further.promise : { data: { accomplishments: [record(5, 4), record(4, 4)] } },
    });
    await send(dashboard.getMyAccomplishments());
    await send(dashboard.getNextAccomplishments());
    await send(dashboard.getMyAccomplishments());
    further.give({ data: { accomplishments: [record(1, 1)] } });
    await send();
    expect(slice().accomplishments).toMatchObject({ allIds: [5, 4], inProgress: false, bottomInProgress: false });
  });

  test('are reloaded after a summary, after corrected results, and after a return to the app', async () => {
    const accomplishments = [record(4, 1)];
    const answers: Answers = {
      getList: ({ start: from }) => ({ data: { accomplishments: from ? [] : accomplishments } }),
      getBodystats: () => weight(160),
    };
    const { send, sent, slice } = start(answers);
    await send(dashboard.dashboardStoreTilesConfiguration(tiles('caloricIntake')), dashboard.getMyAccomplishments());
    accomplishments.unshift(record(5, 2));
    await send(showSummaryWorkout());
    expect(slice().accomplishments.allIds).toEqual([5, 4]);

    // The personal best was a typing mistake, and the client has corrected the results.
    for (const saved of [updateWorkout(7, 7), postSave(7)]) {
      const mistake = accomplishments.shift();
      await send(saved);
      expect(slice().accomplishments.allIds).toEqual([4]);
      accomplishments.unshift(mistake ?? record(5, 2));
      await send(showSummaryWorkout());
    }

    accomplishments.unshift(record(6, 3));
    sent();
    answers.getList = ({ endDate }) =>
      endDate ? { data: { nutrition: [{ date: getCurrentDate(), calories: 700 }] } } : { data: { accomplishments } };
    await send(resumeApp('active'));
    expect(slice().accomplishments.allIds).toEqual([6, 5, 4]);
    expect(slice().progress.calories).toMatchObject({ value: 700 });
  });
});

test('a failed load of the goal keeps the day’s nutrition data', async () => {
  const answers: Answers = {
    getList: () => ({ data: { nutrition: [{ date: '2026-03-02', calories: 1800 }] } }),
    getNutrition: () => ({ data: { id: 7, caloricGoal: 2000 } }),
  };
  const { send, slice } = start(answers);
  await send(dashboard.getDailyNutritionData());
  const { todo } = slice();
  expect(todo).toMatchObject({ nutrition: [{ calories: 1800 }], goal: { caloricGoal: 2000 }, inProgress: false });
  answers.getList = () => ({ data: { nutrition: [] } });
  answers.getNutrition = () => ({ status: 500 });
  await send(dashboard.getDailyNutritionData());
  expect(slice().todo).toEqual(todo);
  answers.getNutrition = () => ({ data: {} });
  await send(dashboard.getDailyNutritionData());
  expect(slice().todo).toEqual({ nutrition: [], goal: null, inProgress: false });
});
