import { applyMiddleware, combineReducers, createStore } from 'redux';
import { Subject } from 'rxjs';
import { dayChanged } from '@/common/today/actions';
import { inPlace } from '@/core/requests/inPlace';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import {
  getHealthDataByGraphTypeAndEndDate,
  openHealthDataGraph,
  setGraphConfig,
} from '@/feature/progress/healthSync/actions';
import { healthGraphEpics } from '@/feature/progress/healthSync/epics/graph';
import { createHealthForm, toHealthEntry } from '@/feature/progress/healthSync/manualEntry';
import { selectedGraphReducer } from '@/feature/progress/healthSync/reducer/selectedGraph';
import { updateHealthDataTiles } from '@/feature/progress/progressTiles/actions';

type Asked = { userID: number; type: string; startDate: string; endDate: string; startTime: string };

const start = () => {
  const requests: { asked: Asked; answer: Subject<any> }[] = [];
  const hold = (asked: Asked) => {
    const answer = new Subject();
    requests.push({ asked, answer });
    return answer;
  };
  const healthDataService = { getList$: hold, getListSleep$: hold };
  const services = servicesWith({
    healthDataService,
    NavigationService: {
      selectors: {
        isScreenInRoutes: () => () => true,
        mainTabsFocusedName: () => undefined,
        screenParams: () => () => undefined,
        getSnapshot: () => undefined,
      },
    },
    User: { getClientContext: () => 7 },
  } as any);
  const middleware = createEpicMiddleware(services);
  const store = createStore(combineReducers({ selectedGraph: selectedGraphReducer }), applyMiddleware(middleware));
  middleware.run(healthGraphEpics);
  const reply = (index: number, ...healthData: [date: string, data: object][]) => {
    const { answer } = requests[index];
    answer.next({ healthData: healthData.map(([date, data], id) => ({ id, date, data })) });
    answer.complete();
  };
  return { dispatch: store.dispatch, graph: () => store.getState().selectedGraph, requests, reply };
};

beforeEach(() => void jest.useFakeTimers({ now: new Date(2026, 4, 20, 9) }));
afterEach(() => void jest.useRealTimers());

test('a graph shows only the last requested type, range and user', () => {
  const { dispatch, graph, requests, reply } = start();
  dispatch(openHealthDataGraph('step'));
  expect(requests[0].asked).toEqual({ userID: 7, type: 'step', startDate: '2026-03-01', endDate: '2026-05-31' });
  expect(graph().inProgress).toBe(true);
  reply(0, ['2026-05-01', { steps: 8000 }], ['2026-05-01', { steps: 500 }], ['2026-05-02', { steps: 900 }]);
  expect(graph()).toMatchObject({ inProgress: false, addons: { isTracked: true } });
  expect(graph().dataByDate['2026-05-01']).toEqual({ data: { steps: 8500 } });

  // A day that was deleted on the server disappears, and days outside the requested range stay.
  dispatch(inPlace(getHealthDataByGraphTypeAndEndDate('step', '2026-02-28')));
  reply(1, ['2026-02-01', { steps: 1 }]);
  dispatch(inPlace(getHealthDataByGraphTypeAndEndDate('step', '2026-05-31')));
  reply(2, ['2026-05-02', { steps: 901 }]);
  expect(Object.keys(graph().dataByDate).sort()).toEqual(['2026-02-01', '2026-05-02']);

  // Late responses for another range, another type and another user.
  dispatch(inPlace(getHealthDataByGraphTypeAndEndDate('step', '2025-11-30')));
  dispatch(inPlace(getHealthDataByGraphTypeAndEndDate('step', '2026-02-28')));
  reply(3, ['2025-11-01', { steps: 2 }]);
  expect(graph().dataByDate['2025-11-01']).toBeUndefined();
  dispatch(openHealthDataGraph('restingHeartRate'));
  reply(4, ['2026-02-02', { steps: 3 }]);
  dispatch(inPlace(getHealthDataByGraphTypeAndEndDate('step', '2026-05-31')));
  expect(graph()).toMatchObject({ type: 'restingHeartRate', dataByDate: {} });
  dispatch(saveSessionUser(11, OPEN_MODE.SWITCH_INTO, 11));
  reply(5, ['2026-05-02', { restingHeartRate: 60 }]);
  expect(graph()).toMatchObject({ dataByDate: {}, inProgress: false });
  expect(requests).toHaveLength(6);
});

test('an open graph reloads after new data, and moves to the new day unless the user has chosen an earlier one', () => {
  const { dispatch, graph, requests, reply } = start();
  const week = { type: 'step', duration: 0.25 } as const;
  dispatch(openHealthDataGraph('step'));
  dispatch(setGraphConfig({ ...week, startDate: '2026-05-13', endDate: '2026-05-20' }));
  dispatch(updateHealthDataTiles());
  reply(1, ['2026-05-20', { steps: 8000 }]);
  expect(Object.keys(graph().dataByDate)).toEqual(['2026-05-20']);

  dispatch(dayChanged('2026-05-21', '2026-05-20'));
  expect(requests[2].asked).toMatchObject({ startDate: '2026-05-14', endDate: '2026-05-21' });
  dispatch(inPlace(getHealthDataByGraphTypeAndEndDate('step', '2026-05-14')));
  dispatch(dayChanged('2026-05-22', '2026-05-21'));
  expect(graph()).toMatchObject({ startDate: '2026-05-07', endDate: '2026-05-14' });
});

test('loaded days are shown again after a failed load, but never to another user', () => {
  const { dispatch, graph, requests, reply } = start();
  dispatch(openHealthDataGraph('step'));
  reply(0, ['2026-05-02', { steps: 900 }]);
  dispatch(openHealthDataGraph('restingHeartRate'));
  expect(graph()).toMatchObject({ dataByDate: {}, inProgress: true });
  dispatch(openHealthDataGraph('step'));
  const days = { '2026-05-02': { data: { steps: 900 } } };
  expect(graph()).toMatchObject({ dataByDate: days, inProgress: false });
  requests[2].answer.error({ isAxiosError: true });
  expect(graph()).toMatchObject({ dataByDate: days, addons: { isTracked: true }, hasFailed: false });
  dispatch(saveSessionUser(11, OPEN_MODE.SWITCH_INTO, 11));
  dispatch(openHealthDataGraph('step'));
  expect(graph().dataByDate).toEqual({});
});

test('an incomplete range shows the loading indicator and the failure', () => {
  const { dispatch, graph, requests, reply } = start();
  const fail = () => requests[requests.length - 1].answer.error({ isAxiosError: true });
  const show = (duration: number, endDate: string) => {
    dispatch(setGraphConfig({ type: 'step', duration, startDate: '', endDate }));
    dispatch(inPlace(getHealthDataByGraphTypeAndEndDate('step', endDate)));
    const { inProgress } = graph();
    fail();
    return { isLoud: inProgress, hasFailed: graph().hasFailed };
  };
  const [lost, there] = [true, false].map((is) => ({ isLoud: is, hasFailed: is }));
  dispatch(openHealthDataGraph('step'));
  reply(0, ['2026-03-02', { steps: 900 }], ['2026-05-19', { steps: 700 }]);
  expect(show(6, '2026-05-20')).toEqual(lost);
  expect(show(3, '2026-05-20')).toEqual(there);
  expect(show(0.25, '2026-05-20')).toEqual(there);

  // Autumn is loaded, but winter isn't.
  dispatch(setGraphConfig({ type: 'step', duration: 3, startDate: '', endDate: '' }));
  dispatch(inPlace(getHealthDataByGraphTypeAndEndDate('step', '2025-11-30')));
  reply(requests.length - 1, ['2025-11-01', { steps: 2 }]);
  expect(show(12, '2026-05-20')).toEqual(lost);
  for (const endDate of ['2026-02-28', '2025-11-30']) {
    dispatch(inPlace(getHealthDataByGraphTypeAndEndDate('step', endDate)));
    reply(requests.length - 1, [`${endDate.slice(0, 8)}01`, { steps: 3 }]);
  }
  expect(show(9, '2026-05-20')).toEqual(there);
});

test('a reload after a new entry shows the loading indicator, also if the tiles reload the same days', () => {
  const { dispatch, graph, requests, reply } = start();
  dispatch(openHealthDataGraph('step'));
  reply(0, ['2026-05-02', { steps: 900 }]);
  dispatch(getHealthDataByGraphTypeAndEndDate('step', '2026-05-20'));
  dispatch(updateHealthDataTiles());
  expect(graph().inProgress).toBe(true);
  requests.at(-1)?.answer.error({ isAxiosError: true });
  expect(graph()).toMatchObject({ inProgress: false, hasFailed: true });
});

test('a manual entry has no time, and is the last reading of its day', () => {
  const { dispatch, graph, reply } = start();
  dispatch(openHealthDataGraph('bloodPressure'));
  reply(0, ['2026-05-01', { systolic: 118 }], ['2026-05-01 07:00:00', { systolic: 140 }]);
  expect(graph().dataByDate['2026-05-01']).toEqual({ data: { systolic: 118 } });
});

test('an empty range differs from a type without any data, and from a failure', () => {
  const { dispatch, graph, requests, reply } = start();
  dispatch(openHealthDataGraph('bloodPressure'));
  reply(0);
  expect(requests[1].asked.startDate).toBe('2000-01-01');
  reply(1, ['2020-05-01', { systolic: 120, diastolic: 80 }]);
  expect(graph()).toMatchObject({ addons: { isTracked: true }, dataByDate: {}, hasFailed: false });

  dispatch(openHealthDataGraph('sleep'));
  expect(requests[2].asked.startTime.slice(0, 10)).toBe('2026-02-28');
  requests[2].answer.error({ isAxiosError: true });
  expect(graph()).toMatchObject({ hasFailed: true, inProgress: false });
});

test.each([
  ['bloodPressure', {}, null],
  ['bloodPressure', { systolic: '120' }, { systolic: 120, diastolic: 0 }],
  ['restingHeartRate', { restingHeartRate: '72.5' }, { restingHeartRate: 72.5 }],
  ['restingHeartRate', { restingHeartRate: '999' }, { restingHeartRate: 999 }],
  ['restingHeartRate', { restingHeartRate: '0' }, undefined],
  ['restingHeartRate', { restingHeartRate: '1000' }, undefined],
  ['restingHeartRate', { restingHeartRate: '.' }, undefined],
  ['sleep', { wakeUpTime: '2026-05-19 21:00:00' }, undefined],
] as const)('a form for %s with %j sends %j', (type, typed, data) => {
  const entry = toHealthEntry(type, { ...createHealthForm(), ...typed });
  expect(entry ? entry.data : entry).toEqual(data);
});
