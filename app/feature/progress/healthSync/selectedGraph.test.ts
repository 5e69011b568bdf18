import { applyMiddleware, combineReducers, createStore } from 'redux';
import { createEpicMiddleware } from '@/core/store/epics';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { openHealthDataGraph, setGraphIsTracked, updateGraphData } from '@/feature/progress/healthSync/actions';
import { openHealthDataGraphEpic } from '@/feature/progress/healthSync/epics';
import { selectedGraphReducer } from '@/feature/progress/healthSync/reducer';

test('a graph of health data holds the days of one kind and one user', () => {
  jest.useFakeTimers({ now: new Date(2026, 4, 20, 9) });
  const middleware = createEpicMiddleware({} as any);
  const store = createStore(combineReducers({ selectedGraph: selectedGraphReducer }), applyMiddleware(middleware));
  middleware.run(openHealthDataGraphEpic);
  const graph = () => store.getState().selectedGraph;
  const steps = { '2026-05-01': { data: { steps: 8000 } }, '2026-05-02': { data: { steps: 900 } } };

  store.dispatch(openHealthDataGraph('step'));
  store.dispatch(setGraphIsTracked(true));
  store.dispatch(updateGraphData(steps));
  store.dispatch(updateGraphData({ '2026-05-02': { data: { steps: 9000 } } }));
  expect(graph()).toEqual({
    type: 'step',
    duration: 3,
    startDate: '2026-03-01',
    endDate: '2026-05-31',
    inProgress: false,
    dataByDate: { ...steps, '2026-05-02': { data: { steps: 9000 } } },
    addons: { isTracked: true },
  });

  store.dispatch(openHealthDataGraph('sleep'));
  expect(graph()).toMatchObject({ type: 'sleep', dataByDate: {}, addons: { isTracked: false } });
  store.dispatch(updateGraphData(steps));
  store.dispatch(saveSessionUser(11, OPEN_MODE.SWITCH_INTO, 11));
  expect(graph().dataByDate).toEqual({});
  jest.useRealTimers();
});
