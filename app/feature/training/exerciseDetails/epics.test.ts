import { applyMiddleware, combineReducers, createStore } from 'redux';
import { Subject } from 'rxjs';
import { RouteNames } from '@/common/navigation/routeNames';
import { unitsChanged } from '@/common/units/actions';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { EVENT_ACTION } from '@/core/usage/types';
import {
  clearExerciseDetails,
  loadPastStatsExerciseDetails,
  openExerciseDetails,
} from '@/feature/training/exerciseDetails/actions';
import { exerciseDetailsEpics } from '@/feature/training/exerciseDetails/epics';
import { exerciseDetailsReducer } from '@/feature/training/exerciseDetails/reducer';

const days = (count: number) => Array.from({ length: count }, (_, index) => ({ dailyWorkoutID: index }));

/** Starts the epics with a fake server. The test decides when it responds. */
const start = () => {
  const requests: Record<string, Subject<unknown>> = {};
  const ask = (name: string) => {
    requests[name] = new Subject();
    return requests[name] as any;
  };
  const sent: any[] = [];
  let client = 11;
  const middleware = createEpicMiddleware(
    servicesWith({
      exerciseService: {
        get$: (id) => ask(`exercise ${id}`),
        getBestStats$: (userID, id) => ask(`best ${id} of ${userID}`),
        getPastStats$: (_userID, id, from = 1, count = 30) => ask(`past ${id} ${from}-${count}`),
      },
      User: { getClientContext: () => client },
      RouteNames,
      QlUsage: { EVENT_ACTION },
      NavigationService: {
        selectors: {
          mainTabsFocusedName: () => undefined,
          isScreenInRoutes: (name: string) => () => name === RouteNames.ExerciseDetails,
          getSnapshot: () => undefined,
          screenParams: () => () => ({ id: 1 }),
        } as any,
      },
    }),
  );
  const reducer = combineReducers({
    exerciseDetails: exerciseDetailsReducer,
    log: (_state: null = null, action: object) => {
      sent.push(action);
      return null;
    },
  });
  const store = createStore(reducer, applyMiddleware(middleware));
  middleware.run(exerciseDetailsEpics);
  const answer = (name: string, data: object) => {
    requests[name].next({ data });
    requests[name].complete();
  };
  return {
    sent,
    turnTo: (id: number) => {
      client = id;
    },
    send: store.dispatch,
    asked: () => Object.keys(requests),
    answer,
    fail: (name: string) => requests[name].error({ response: { status: 500 } }),
    answerAll: (id: number, count = 45) => {
      answer(`exercise ${id}`, { id });
      answer(`best ${id} of 11`, { bestStats: { maxReps: id } });
      answer(`past ${id} 1-30`, { pastStats: days(count) });
    },
    details: () => (store.getState() as unknown as RootState).exerciseDetails,
  };
};

test('an exercise first opens, then loads, and then sends the usage event of the screen that it was opened from', () => {
  const { send, sent } = start();
  sent.length = 0;
  send(openExerciseDetails(42));
  send(openExerciseDetails(42, EVENT_ACTION.WORKOUT_TRACKER_EXERCISE_DETAILS_OPEN));
  const opened = sent
    .filter(({ type }) => !type.startsWith('EXERCISE_DETAILS'))
    .map(({ type, payload }) => payload?.eventAction ?? type);
  const open = ['OPEN_EXERCISE_DETAILS', 'QLNavigation@NAVIGATE_TO_ROUTE', 'UPDATE_EXERCISE_DETAILS'];
  expect(opened).toEqual([
    ...open,
    EVENT_ACTION.PROGRESS_EXERCISE,
    ...open,
    EVENT_ACTION.WORKOUT_TRACKER_EXERCISE_DETAILS_OPEN,
  ]);
});

test('ignores responses for another exercise or after the screen was closed', () => {
  const { send, answerAll, answer, details } = start();
  send(openExerciseDetails(1));
  answerAll(1);
  send(loadPastStatsExerciseDetails(1));
  send(openExerciseDetails(2));
  expect(details()).toMatchObject({ exercise: null, pastStats: [], inProgress: true });
  answer('past 1 1-75', { pastStats: days(75) });
  expect(details().exercise).toBeNull();
  send(openExerciseDetails(3));
  answerAll(3);
  answerAll(2);
  expect(details()).toMatchObject({ exercise: { id: 3 }, bestStats: { maxReps: 3 }, inProgress: false });

  send(openExerciseDetails(4));
  send(clearExerciseDetails());
  answerAll(4);
  expect(details()).toMatchObject({ exercise: null, bestStats: {}, pastStats: [], inProgress: false });
});

test('loading more keeps the existing results, also after an error or an empty response', () => {
  const { send, asked, answerAll, answer, fail, details } = start();
  send(openExerciseDetails(1));
  answerAll(1);
  send(loadPastStatsExerciseDetails(1));
  expect(asked().at(-1)).toBe('past 1 1-75');
  fail('past 1 1-75');
  send(loadPastStatsExerciseDetails(1));
  answer('past 1 1-75', {});
  expect(details().pastStats).toHaveLength(45);
  send(loadPastStatsExerciseDetails(1));
  answer('past 1 1-75', { pastStats: days(60) });
  expect(details()).toMatchObject({ exercise: { id: 1 }, pastStats: { length: 60 } });
});

test('if one of the requests fails, nothing is shown', () => {
  const { send, answer, fail, details } = start();
  send(openExerciseDetails(1));
  answer('exercise 1', { id: 1 });
  fail('best 1 of 11');
  expect(details()).toMatchObject({ exercise: null, bestStats: {}, pastStats: [], inProgress: false });
});

test('an exercise that was opened before is shown without a connection', () => {
  const { turnTo, send, answerAll, fail, details } = start();
  send(openExerciseDetails(1));
  answerAll(1);
  // The same exercise is opened for another client.
  turnTo(12);
  send(openExerciseDetails(1));
  expect(details()).toMatchObject({ bestStats: {}, pastStats: [], inProgress: true });
  turnTo(11);
  send(openExerciseDetails(1));
  const seen = { exercise: { id: 1 }, bestStats: { maxReps: 1 }, inProgress: false };
  expect(details()).toMatchObject(seen);
  fail('exercise 1');
  expect(details()).toMatchObject(seen);
  send(clearExerciseDetails());
  send(openExerciseDetails(2));
  expect(details()).toMatchObject({ exercise: null, inProgress: true });
});

test('after a change of units, the results on screen are loaded again', () => {
  const { send, answer, answerAll, details } = start();
  send(openExerciseDetails(1));
  answerAll(1);
  send(unitsChanged());
  expect(details()).toMatchObject({ bestStats: {}, pastStats: [], inProgress: true });
  answer('exercise 1', { id: 1 });
  answer('best 1 of 11', { bestStats: { maxWeight: 45 } });
  answer('past 1 1-30', { pastStats: [] });
  expect(details()).toMatchObject({ exercise: { id: 1 }, bestStats: { maxWeight: 45 }, inProgress: false });
});
