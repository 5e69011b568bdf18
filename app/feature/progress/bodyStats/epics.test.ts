import { applyMiddleware, combineReducers, createStore } from 'redux';
import { of } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { saveOn } from '@/common/workflow/testing/saveOn';
import { inPlace } from '@/core/requests/inPlace';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { QlUsage } from '@/core/usage/qlUsage';
import * as bodyStats from '@/feature/progress/bodyStats/actions';
import { bodyStatsRootEpic } from '@/feature/progress/bodyStats/epics';
import { bodyStatsReducer } from '@/feature/progress/bodyStats/reducer';
import { BodyStatsService } from '@/feature/progress/bodyStats/service';
import type { BodyStatsState } from '@/feature/progress/bodyStats/types';
import { type CalendarItem, CalendarItemType } from '@/feature/schedule/calendar/types';
import { network } from '@/platform/network/network';

const TODAY = '2024-03-05';
const entry = { id: 3, date: TODAY, status: 'tracked', bodyMeasures: { bodyWeight: 80 }, numberOfComments: 2 };
/** An empty calendar, as if the entry was opened by a link. */
const noRows = { calendar: { data: [] }, xolThingsTodo: { xolThingsTodoData: [] } } as object;
const goal = { weightGoal: 80, startWeight: 90, currentWeight: 80, achieved: true };

type Answer = { status?: number; data: unknown };
type Answers = Record<string, Answer | Promise<Answer>>;

const start = (answers: Answers = {}, front: { name?: string; id?: string } = {}) => {
  const sent = fakeServer(({ url }) => answers[url.split('/').at(-1) ?? ''] ?? { data: { ...entry, code: 0 } });
  const services: any = {
    bodyStatsService: new BodyStatsService(new RequestService('https://api.test')),
    calendarService: { getDay$: () => of({ items: [{ id: 9, type: CalendarItemType.BodyStat }] }) },
    InfoBlock: { showMovedBlock: jest.fn() },
    NavigationService: {
      selectors: {
        currentScreenKey: () => front.name,
        currentScreenName: () => front.name,
        currentScreenParams: () => ({ id: front.id }),
        getSnapshot: () => ({ routes: [{ key: front.name }], index: 0 }),
      },
    },
    QlUsage,
    User,
  };
  const seen: string[] = [];
  const log = (slice = null, { type }: Action) => {
    seen.push(type.replace('QLNavigation@', ''));
    return slice;
  };
  const state = stateOf('fullClient', noRows);
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({ ...others, bodyStats: bodyStatsReducer, log }),
    { ...state, bodyStats: undefined } as any,
    applyMiddleware(middleware),
  );
  middleware.run(bodyStatsRootEpic);
  return {
    front,
    sent: () => sent.map(({ url, body }) => [url.split('/').at(-1), body]),
    state: () => (store.getState() as unknown as { bodyStats: BodyStatsState }).bodyStats,
    send: async (action: Action) => {
      seen.length = 0;
      store.dispatch(action);
      await jest.advanceTimersByTimeAsync(100);
      return seen.slice(1);
    },
  };
};

beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2024-03-05T18:20:07') });
  jest.spyOn(network, 'isConnected').mockReturnValue(true);
});

test.each([
  [{ status: 404, data: { code: 404 } }, 'ENTRY_DELETED'],
  [{ data: { code: 404 } }, 'ENTRY_DELETED'],
  [{ data: { code: 403 } }, 'NO_PRIVILEGE'],
  [{ data: {} }, 'CONNECTION_ERROR'],
])('the response %j sets the entry’s error, and the next successful load clears it', async (answer, error) => {
  const answers: Answers = { get: answer };
  const app = start(answers);
  await app.send(inPlace(bodyStats.updateBodyStatsByID('3')));
  expect(app.state()).toEqual({ data: {}, inProgress: false, error: { 3: error } });

  delete answers.get;
  await app.send(inPlace(bodyStats.updateBodyStatsByID('3')));
  expect(app.state().error).toEqual({});
  expect(app.state().data[3].bodyMeasures).toEqual({ bodyWeight: 80, caliperMode: '3' });
});

test('the end of an older load doesn’t hide the loading indicator of a newer one', async () => {
  const [older, newer] = [later<Answer>(), later<Answer>()];
  const answers: Answers = { get: older.promise };
  const app = start(answers);
  await app.send(inPlace(bodyStats.updateBodyStatsByID('3')));
  answers.get = newer.promise;
  await app.send(inPlace(bodyStats.updateBodyStatsByID('4')));
  older.give({ data: entry });
  await jest.advanceTimersByTimeAsync(100);
  expect(app.state().inProgress).toBe(true);
  newer.give({ data: { ...entry, id: 4 } });
  await jest.advanceTimersByTimeAsync(100);
  expect(app.state()).toMatchObject({ inProgress: false, data: { 4: { id: 4 } } });
});

test('a deletion closes the screen of the deleted entry, but no other screen', async () => {
  const app = start({}, { name: 'BodyStatsInfo', id: '3' });
  expect(await app.send(bodyStats.deleteBodyStats(3, TODAY, {}))).toContain('NAVIGATE_BACK');
  app.front.id = '4';
  expect(await app.send(bodyStats.deleteBodyStats(3, TODAY, {}))).not.toContain('NAVIGATE_BACK');
});

test('a save that reaches the goal shows the summary, then the entry or the graph', async () => {
  const moved = { id: 3, date: '2024-03-01' };
  const app = start({ get: { data: moved }, set: { data: { id: 3, goal } } }, { name: 'BodyStats', id: '3' });
  const changes = { id: 3, date: TODAY, bodyMeasures: { caliperMode: '3' as const } };
  const save = (entry: Parameters<typeof bodyStats.saveBodyStats>[0]) =>
    saveOn('BodyStats', () => app.send(bodyStats.saveBodyStats(entry)));
  const seen = await save(changes);
  expect(seen.filter((type) => /SUMMARY|BODY_STAT$|NAVIGATE/.test(type))).toEqual([
    'NAVIGATE_TO_ROUTE',
    'BODY_STAT',
    'SHOW_SUMMARY_BODYSTATS',
  ]);
  expect(await save({ ...changes, isCreatedFromGraph: true })).toContain('NAVIGATE_BACK');
  expect(app.sent()[1]).toEqual(['set', { userid: 11, status: 'tracked', ...changes, ...moved }]);
});

test('a save removes the outdated entry, also if the new one can’t be loaded', async () => {
  let reads = 0;
  const answers: Answers = {
    get get() {
      reads += 1;
      return reads > 2 ? { status: 504, data: {} } : { data: entry };
    },
    set: { data: { id: 3 } },
  };
  const app = start(answers, { name: 'BodyStats', id: '3' });
  await app.send(inPlace(bodyStats.updateBodyStatsByID('3')));
  const changes = { id: 3, date: TODAY, bodyMeasures: { bodyWeight: 79 } };
  await saveOn('BodyStats', () => app.send(bodyStats.saveBodyStats(changes)));
  expect(app.sent().map(([path]) => path)).toEqual(['get', 'get', 'set', 'get']);
  expect(app.state()).toEqual({ data: {}, inProgress: false, error: { 3: 'CONNECTION_ERROR' } });
});

test('a save sends the day without the time that the server has added', async () => {
  const app = start({ get: { data: { ...entry, date: `${TODAY}T00:00:00` } } });
  await app.send(bodyStats.saveBodyStats({ id: 3, date: TODAY, bodyMeasures: {} }));
  expect(app.sent().find(([path]) => path === 'set')?.[1]).toMatchObject({ date: TODAY });
});

test('a second press saves only once, and adds only one entry', async () => {
  const answers: Answers = { get: { data: { id: 3, date: TODAY } }, add: { data: { bodyStatsID: 3 } } };
  const app = start(answers);
  const save = bodyStats.saveBodyStats({ id: 3, date: TODAY, bodyMeasures: { caliperMode: '3' } });
  await Promise.all([save, save].map(app.send));
  answers.get = { status: 404, data: { code: 404 } };
  const add = bodyStats.checkDateForBodystats(TODAY);
  await Promise.all([add, add].map(app.send));
  const paths = app.sent().map(([path]) => path);
  expect(paths.filter((path) => path !== 'get')).toEqual(['set', 'add']);
});

test.each([
  ['opens the form if its screen is still in front', 'Graphs', 1],
  ['opens nothing if the trainer has gone to another screen', 'Profile', 0],
])('a late response with a day’s entry %s', async (_, name, opened) => {
  const { promise, give } = later<Answer>();
  const app = start({ get: promise }, { name: 'Graphs' });
  await app.send(bodyStats.checkDateForBodystats(TODAY));
  app.front.name = name;
  give({ data: { id: 3, date: TODAY } });
  const followed = await app.send({ type: 'LATER' });
  expect(followed.filter((type) => type === bodyStats.openBodyStats.type)).toHaveLength(opened);
});

test('a move changes the date of the open entry, and deletes the entry that it replaces', async () => {
  const app = start();
  await app.send(inPlace(bodyStats.updateBodyStatsByID('3')));
  const item = { id: 3, type: CalendarItemType.BodyStat, date: TODAY, newDate: '2024-03-04', showInfoBlock: false };
  const existingItem = { id: 9, type: CalendarItemType.BodyStat, status: 'tracked' } as CalendarItem;
  await app.send(bodyStats.moveBodyStats(item, existingItem));
  expect(app.state().data[3].date).toBe('2024-03-04');
  expect(app.sent().filter(([path]) => path !== 'get')).toEqual([
    ['set', { userid: 11, id: 3, date: '2024-03-04' }],
    ['delete', { userid: 11, date: '2024-03-04', id: 9 }],
  ]);
});
