import { applyMiddleware, combineReducers, createStore } from 'redux';
import { fetchMorePlanWorkouts, fetchTrainingPlanWorkouts } from '@/common/programs/actions';
import * as User from '@/common/user/selectors';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { planWorkoutsFilterSet } from '@/feature/training/programs/phases/actions';
import { planWorkoutsEpics } from '@/feature/training/programs/phases/epics';
import {
  planWorkoutsFiltersReducer,
  planWorkoutsReducer,
  trainingPlanReducer,
} from '@/feature/training/programs/phases/reducer';
import { TrainingPlanService } from '@/feature/training/programs/phases/service';
import { WorkoutDefService } from '@/feature/training/workoutDef/service';
import { fetchLibrary } from '@/feature/training/workoutLibrary/actions';
import { fetchLibraryEpic } from '@/feature/training/workoutLibrary/epics';
import { workoutLibraryReducer } from '@/feature/training/workoutLibrary/reducer';

const all = Array.from({ length: 45 }, (_, id) => ({ id, name: `Workout ${id}` }));
/** Libraries use `title` instead of `name`. */
const rows = all.map((workout) => ({ ...workout, title: workout.name }));

const lists = [
  ['a phase', fetchTrainingPlanWorkouts(7), fetchMorePlanWorkouts(7), (state: RootState) => state.planWorkouts.byId[7]],
  [
    'a library',
    fetchLibrary('shared'),
    fetchLibrary('shared', true),
    (state: RootState) => state.workoutLibrary.shared,
  ],
] as const;

test.each(lists)('%s loads all pages up to the end, each page once', async (_, first, more, read) => {
  let answer = later<void>();
  let status = 200;
  const sent = fakeServer(async ({ body: { start, count } }) => {
    await answer.promise;
    return { status, data: { workouts: rows.slice(start, start + count), total: all.length } };
  });
  const server = new RequestService('https://api.test');
  const services = {
    User,
    trainingPlanService: new TrainingPlanService(server),
    workoutDefService: new WorkoutDefService(server),
  } as unknown as Services;
  const middleware = createEpicMiddleware(services);
  const user = { userid: 11 };
  const reducers = {
    planWorkouts: planWorkoutsReducer,
    planWorkoutsFilters: planWorkoutsFiltersReducer,
    trainingPlans: trainingPlanReducer,
    workoutLibrary: workoutLibraryReducer,
  };
  const store = createStore(
    combineReducers({ ...reducers, user: () => user, session: () => ({}) }),
    applyMiddleware(middleware),
  );
  middleware.run(combineEpics(planWorkoutsEpics, fetchLibraryEpic));
  const list = () => read(store.getState() as unknown as RootState);
  const load = async (action: { type: string }) => {
    answer = later();
    store.dispatch(action);
    store.dispatch(more);
    expect(list().status?.status).toBe('loading');
    answer.give();
    await new Promise((done) => setTimeout(done));
  };

  await load(first);
  await load(more);
  status = 500;
  await load(more);
  expect(list()).toMatchObject({ status: { status: 'error' } });
  expect(list().data).toHaveLength(40);
  status = 200;
  await load(more);
  expect(list().data).toMatchObject(all);

  store.dispatch(more);
  expect(sent.map(({ body }) => body.start)).toEqual([0, 20, 40, 40]);
});

test("a page that was requested with another filter isn't added to the new list", async () => {
  const answers = [later<object>(), later<object>(), later<object>(), later<object>()];
  let count = 0;
  const sent = fakeServer(async () => ({ data: await answers[count++].promise }));
  const services = { User, trainingPlanService: new TrainingPlanService(new RequestService('https://api.test')) };
  const middleware = createEpicMiddleware(services as unknown as Services);
  const store = createStore(
    combineReducers({
      planWorkouts: planWorkoutsReducer,
      planWorkoutsFilters: planWorkoutsFiltersReducer,
      trainingPlans: trainingPlanReducer,
      user: () => ({ userid: 11 }),
      session: () => ({}),
    }),
    applyMiddleware(middleware),
  );
  middleware.run(planWorkoutsEpics);
  const settle = () => new Promise((done) => setTimeout(done));
  const page = (from: number) => ({ workouts: all.slice(from, from + 20), total: 45 });
  const first = fetchTrainingPlanWorkouts(7);

  store.dispatch(first);
  answers[0].give(page(0));
  await settle();
  store.dispatch(fetchMorePlanWorkouts(7));
  store.dispatch(planWorkoutsFilterSet(7, { duration: '10' }));
  expect(store.getState().planWorkouts.byId[7].data).toBeUndefined();
  store.dispatch(first);
  answers[1].give(page(20));
  answers[2].give({ workouts: all.slice(40, 42), total: 2 });
  await settle();
  expect(store.getState().planWorkouts.byId[7]).toEqual({
    data: all.slice(40, 42),
    total: 2,
    status: { status: 'success' },
  });
  const { filter, sort } = sent[2].body;
  expect([sent[0].body.sort, filter, sort]).toEqual(['name', { duration: '10' }, undefined]);
});
