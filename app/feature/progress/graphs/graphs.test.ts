import { applyMiddleware, createStore } from 'redux';
import { firstValueFrom, Subject, throwError } from 'rxjs';
import { monthsAgo } from '@/common/graphs/windows';
import { stateOf } from '@/common/testing/people';
import * as Units from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { showInfo } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { getGraphData, reloadChangedGraph, saveGraphData } from '@/feature/progress/graphs/actions';
import { graphsRootEpic, updateGraphDataEpic } from '@/feature/progress/graphs/epics';
import { getFmsData, getFmsDateFilters } from '@/feature/progress/graphs/fmsEntries';
import { graphKey, graphMenuOf, requestedUnitOf } from '@/feature/progress/graphs/menus';
import { formatEntry, joinPressures, toDiastolicPoints, toPoints, toSections } from '@/feature/progress/graphs/points';
import { graphsReducer } from '@/feature/progress/graphs/reducer';
import { GraphsService, type ScoredScreen } from '@/feature/progress/graphs/service';
import type { BodyStatsGraphType, Graph } from '@/feature/progress/graphs/types';

const entry = (id: number, date: string, value = id) => ({ id, date, value });

test('a load for a shorter time replaces its own days, and keeps earlier entries', () => {
  const save = (
    state: ReturnType<typeof graphsReducer> | undefined,
    since: string,
    ...entries: ReturnType<typeof entry>[]
  ) => graphsReducer(state, saveGraphData('weight', entries, since));
  const year = save(undefined, '2025-01-10', entry(1, '2025-01-10'), entry(2, '2025-12-01'), entry(3, '2025-12-20'));
  const quarter = save(year, '2025-10-10', entry(3, '2025-12-20', 80), entry(4, '2026-01-09'));
  expect(quarter.data.weight).toEqual([entry(1, '2025-01-10'), entry(3, '2025-12-20', 80), entry(4, '2026-01-09')]);
  expect(quarter.since.weight).toBe('2025-01-10');
  // The entries from January to May have never been loaded.
  const later = save(quarter, '2026-05-10', entry(5, '2026-08-01'));
  expect(later.since.weight).toBe('2026-05-10');
});

test.each([
  [3, false],
  [6, false],
  [12, true],
] as const)(
  'without a connection a graph of %i months, of which six are loaded, shows a message: %s',
  async (duration, showsMessage) => {
    jest.useFakeTimers({ now: new Date(2026, 0, 10, 9) });
    const key = graphKey(11, { type: 'waist' }, Units.DEFAULT_UNITS);
    const graphs = graphsReducer(undefined, saveGraphData(key, [entry(1, '2025-12-01')], monthsAgo(6)));
    const state = stateOf('fullClient', { graphs });
    const seen: string[] = [];
    const middleware = createEpicMiddleware(
      servicesWith({
        GraphsService: { getBodystats$: () => throwError(() => new Error('Network Error')) },
        Units,
        User,
      } as any),
    );
    const store = createStore((slices = state, { type }) => {
      seen.push(type);
      return slices;
    }, applyMiddleware(middleware));
    middleware.run(updateGraphDataEpic);
    store.dispatch(inPlace(getGraphData({ graph: { type: 'waist' }, duration })));
    await jest.advanceTimersByTimeAsync(0);
    jest.useRealTimers();
    expect(seen.includes(showInfo.type)).toBe(showsMessage);
  },
);

test('a reload after a change shows the loading indicator and a failure, also if the screen is opened meanwhile', () => {
  const response = new Subject<never>();
  const key = graphKey(11, { type: 'waist' }, Units.DEFAULT_UNITS);
  const held = graphsReducer(undefined, saveGraphData(key, [entry(1, '2025-12-01')], '2000-01-01'));
  const messages: string[] = [];
  const middleware = createEpicMiddleware(
    servicesWith({
      GraphsService: { getBodystats$: () => response },
      NavigationService: {
        selectors: {
          getSnapshot: () => undefined,
          isScreenInRoutes: () => () => true,
          screenParams: () => () => ({ graph: { type: 'waist' }, clientID: 11 }),
        },
      },
      Units,
      User,
    } as any),
  );
  const reduce = (state = stateOf('fullClient', { graphs: held }), action: Action) => {
    if (showInfo.match(action)) messages.push(action.type);
    return { ...state, graphs: graphsReducer(state.graphs, action) };
  };
  const store = createStore(reduce, applyMiddleware(middleware));
  middleware.run(graphsRootEpic);
  store.dispatch(reloadChangedGraph());
  store.dispatch(inPlace(getGraphData({ graph: { type: 'waist' }, duration: 3 })));
  expect(store.getState().graphs.inProgress).toBe(true);
  response.error(new Error('Network Error'));
  expect(messages).toHaveLength(1);
});

test('points are placed by their days, and listed by month with the newest first', () => {
  const entries = [entry(1, '2024-11-30'), entry(2, '2024-12-30'), entry(3, '2025-12-01'), entry(4, '2025-12-20')];
  expect(toPoints(entries, '2025-12-01', 'kg').map(({ x }) => x)).toEqual([-365, -335, 1, 20]);
  expect(
    toSections(entries).map(({ title, data }) => [title, ...data.map(({ dateFormated }) => dateFormated)]),
  ).toEqual([
    ['DEC', '20 Dec 2025', '1 Dec 2025'],
    ['DEC', '30 Dec 2024'],
    ['NOV', '30 Nov 2024'],
  ]);
});

test('a blood pressure has two values, or only the upper one', () => {
  const systolic = [entry(1, '2026-01-01', 120), entry(2, '2026-01-02', 118)];
  const readings = joinPressures(systolic, [entry(2, '2026-01-02', 80), entry(3, '2026-01-03', 70)]);
  expect(readings.map((reading) => formatEntry(reading, false))).toEqual(['120', '118/80']);
  expect(toDiastolicPoints(readings, '2026-01-01', 'mmHg')).toEqual([expect.objectContaining({ x: 2, y: 80 })]);
});

test('a day without the measure has no point in the graph', async () => {
  const points = [
    { ...entry(1, '2026-01-01', 0), score: 5 },
    { id: 2, date: '2026-01-02', score: 7 },
    { id: 3, date: '2026-01-03', value: null },
  ];
  fakeServer(() => ({ data: { points } }));
  const service = new GraphsService(new RequestService('https://api.test'));
  const span = { userid: 11, startDate: '2026-01-01', endDate: '2026-01-31' };
  const { points: read } = await firstValueFrom(service.getBodystats$({ ...span, type: 'waist' }));
  expect(read).toEqual([entry(1, '2026-01-01', 0), entry(2, '2026-01-02', 7)]);
});

test.each<[BodyStatsGraphType, string | undefined]>([
  ['waist', 'inches'],
  ['caliperChest', 'mm'],
  ['bodyfatpercent', undefined],
  ['bmi', undefined],
])('the values of %s are requested in %s', (type, unit) => {
  expect(requestedUnitOf({ type }, Units.DEFAULT_UNITS)).toBe(unit);
});

test('movement screens are requested year by year', () => {
  jest.useFakeTimers({ now: new Date(2026, 4, 31, 9) });
  expect(getFmsDateFilters(6)).toEqual([{ startDate: '2025-11-30', endDate: '2026-05-31' }]);
  expect(getFmsDateFilters(36).map(({ startDate, endDate }) => `${startDate} ${endDate}`)).toEqual([
    '2025-05-31 2026-05-31',
    '2024-05-31 2025-05-31',
    '2023-05-31 2024-05-31',
  ]);
  jest.useRealTimers();
});

const first: ScoredScreen = {
  id: 1,
  date: '2026-01-01',
  score: 0,
  exercises: [
    { type: 'shoulderMobilityClearing', leftScore: 0, rightScore: 0 },
    { type: 'forwardReach', leftScore: '40,5' },
  ],
};
const screens: ScoredScreen[] = [
  {
    id: 2,
    date: '2026-02-01',
    score: 15,
    exercises: [
      { type: 'hurdleStep', leftScore: 2, rightScore: 3, score: 2 },
      { type: 'shoulderMobilityClearing', leftScore: 1, rightScore: 0 },
      { type: 'extensionClearing', leftScore: 1 },
      { type: 'deepSquat', notes: 'Heels come up' },
    ],
  },
  first,
  first,
];

test.each<[Extract<Graph, { tab: string }>['type'], number[]]>([
  ['totalscore', [0, 15]],
  ['hurdleStep', [2]],
  ['hurdleStepLeft', [2]],
  ['hurdleStepRight', [3]],
  // Pain on one side is enough.
  ['shoulderMobilityClearing', [0, 1]],
  ['shoulderMobilityClearingRight', [0, 0]],
  ['forwardReachLeft', [40.5]],
  ['extensionClearing', [1]],
  ['deepSquat', []],
])('the graph of %s shows %j', (type, values) => {
  expect(getFmsData(screens, { type, tab: 'full' }).map(({ value }) => value)).toEqual(values);
});

test('every test of a movement screen has a graph', () => {
  const graphs = graphMenuOf({ type: 'totalscore', tab: 'full' }).flatMap(({ data }) =>
    data.map(({ graph }) => graph.type),
  );
  const finals = new Set(graphs.filter((type) => !/(Left|Right)$/.test(type)));
  expect(finals.size).toBe(15);
});
