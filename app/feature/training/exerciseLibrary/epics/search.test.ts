import { applyMiddleware, combineReducers, createStore } from 'redux';
import type { Exercise } from '@/common/workouts/types';
import { Status } from '@/core/requests/fetchStatus';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import * as library from '@/feature/training/exerciseLibrary/actions';
import { builderSearchEpics } from '@/feature/training/exerciseLibrary/epics/builderSearch';
import { libraryEpics } from '@/feature/training/exerciseLibrary/epics/library';
import { exerciseLibraryReducer, knownExercisesReducer } from '@/feature/training/exerciseLibrary/reducer';
import { foundExercises } from '@/feature/training/exerciseLibrary/selectors';
import type { ExerciseSearch } from '@/feature/training/exerciseLibrary/service';
import { ExerciseService } from '@/feature/training/exerciseLibrary/service';
import * as builder from '@/feature/training/workoutBuilder/actions';
import { workoutBuilderReducer } from '@/feature/training/workoutBuilder/reducer';

type Asked = Required<ExerciseSearch>;
const TOTAL = 120;

/** Creates results whose ids depend on the search text, so that two searches never find the same exercises. */
const find = ({ phrase, start, count }: Asked) => {
  const first = phrase.length * 1000 + start;
  const exercises = Array.from({ length: Math.min(count, TOTAL - start + 1) }, (_, index) => ({
    id: first + index,
    name: `${phrase} ${first + index}`,
  }));
  return { exercises, total: TOTAL };
};

/** Starts the epics with a fake server. Each request waits until the test calls `answer`, by default for the oldest request. */
const begin = () => {
  const waiting: { body: Asked; answer: (status?: number) => void }[] = [];
  fakeServer(
    ({ body }) =>
      new Promise((resolve) => {
        const asked = body as Asked;
        waiting.push({ body: asked, answer: (status = 200) => resolve({ status, data: find(asked) }) });
      }),
  );
  const routes = [{ name: 'ExerciseSearch' }];
  const middleware = createEpicMiddleware(
    servicesWith({
      exerciseService: new ExerciseService(new RequestService('https://api.test')),
      NavigationService: { selectors: { getSnapshot: () => ({ routes }) } } as any,
    }),
  );
  const store = createStore(
    combineReducers({
      exerciseLibrary: exerciseLibraryReducer,
      knownExercises: knownExercisesReducer,
      workoutBuilder: workoutBuilderReducer,
    }),
    applyMiddleware(middleware),
  );
  middleware.run(combineEpics(libraryEpics, builderSearchEpics));
  const settle = () => jest.advanceTimersByTimeAsync(400);
  return {
    state: () => store.getState() as unknown as RootState,
    openOver: (name: string) => routes.push({ name }),
    /** Dispatches the actions and returns the pending requests. */
    send: async (...actions: Parameters<typeof store.dispatch>[0][]) => {
      for (const action of actions) store.dispatch(action);
      await settle();
      return waiting.map(({ body }) => body);
    },
    answer: async (index = 0, status?: number) => {
      waiting.splice(index, 1)[0].answer(status);
      await settle();
    },
  };
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const idsOf = (exercises: readonly Exercise[] | null) => exercises?.map(({ id }) => id) ?? [];

test('the library loads page by page until it has all exercises', async () => {
  const { send, answer, state } = begin();
  await send(library.searchExercises());
  await answer();
  const starts = [];
  for (let page = 0; page < 3; page += 1) {
    const asked = await send(library.loadMore(), library.loadMore());
    starts.push(...asked.map(({ start }) => start));
    if (asked.length) await answer();
  }
  expect(starts).toEqual([51, 101]);
  expect(new Set(idsOf(state().exerciseLibrary.exercises)).size).toBe(TOTAL);
  // A reload loads as many exercises as before, so that the scroll position stays valid.
  expect(await send(library.updateSearch())).toMatchObject([{ start: 1, count: TOTAL }]);
});

test('a late page or an older search changes nothing, and a failed search keeps the results', async () => {
  const { send, answer, state } = begin();
  const exerciseLibrary = () => state().exerciseLibrary;
  await send(library.searchExercises());
  await answer();
  await send(library.loadMore());
  const asked = await send(library.updatePhrase('sq'), library.updatePhrase('squat'), library.loadMore());
  expect(asked.map(({ phrase, start }) => [phrase, start])).toEqual([
    ['', 51],
    ['squat', 1],
  ]);
  await send(library.updateFilter('filters', 'movement', 'squat'), library.searchExercises());
  await answer(2);
  await answer(0);
  await answer(0);
  expect(idsOf(exerciseLibrary().exercises)).toEqual(
    idsOf(find({ phrase: 'squat', start: 1, count: 50 } as Asked).exercises as Exercise[]),
  );
  expect(exerciseLibrary()).toMatchObject({ inProgress: false, loadMoreProgress: false, isOutdated: false });

  const [{ filters }] = await send(library.resetExerciseFilters('filters'), library.searchExercises());
  expect(filters).not.toHaveProperty('movement');
  await answer(0, 500);
  expect(exerciseLibrary()).toMatchObject({ inProgress: false, isOutdated: true, total: TOTAL });
  expect(await send(library.loadMore())).toEqual([]);
});

test('a filter that was changed from the workout search triggers one search, and marks the library as outdated', async () => {
  const { send, answer, openOver, state } = begin();
  await send(library.searchExercises());
  openOver('SearchBuilderExercises');
  await send(builder.searchExercise('leg'));
  await answer(1);
  openOver('ExerciseRefine');
  const [, ...asked] = await send(library.updateFilter('filters', 'level', 'beginner'), library.searchExercises());
  expect(asked).toMatchObject([{ phrase: 'leg', filters: { level: ['beginner'] } }]);
  // The pending response for the library belongs to a search without the filter.
  await answer(0);
  expect(state().exerciseLibrary).toMatchObject({ exercises: [], inProgress: false, isOutdated: true });
});

test('exercises selected for a workout stay selected during other searches, and leaving the search clears it', async () => {
  const { send, answer, openOver, state } = begin();
  openOver('SearchBuilderExercises');
  const search = () => state().workoutBuilder.search;
  expect(await send(builder.searchExercise('leg'))).toMatchObject([{ phrase: 'leg', start: 1 }]);
  await answer();
  const [first, second] = idsOf(search().data);
  await send(builder.selectSearchExercise(second), builder.selectSearchExercise(first));
  await send(builder.workoutBuilderSearchLoadMore());
  await send(builder.searchExercise('row'));
  await answer(1);
  await answer(0);
  expect(search()).toMatchObject({ phrase: 'row', selected: [second, first], loadMore: false, inProgress: false });
  expect(search().data).toHaveLength(50);
  expect(search().selected.map((id) => state().workoutBuilder.exerciseCache[id]?.id)).toEqual([second, first]);

  // A new exercise appears at once.
  expect(await send(library.updateSearch())).toMatchObject([{ phrase: 'row', start: 1 }]);
  await send(builder.clearSearchData());
  await answer(0);
  expect(search()).toEqual({ data: null, phrase: '', selected: [], fetchStatus: Status.Loading });
  await send(library.updateSearch());
  expect(search().inProgress).toBeUndefined();
});

test('without a response, the stored results are shown in the library and in the workout search', async () => {
  const { send, answer, openOver, state } = begin();
  const shown = () => idsOf(foundExercises(state()) ?? null);
  await send(library.searchExercises());
  await answer();
  const all = shown();
  await send(library.updatePhrase('leg'));
  expect(shown()).toEqual([]);
  await answer(0, 504);
  expect(foundExercises(state())).toBeUndefined();
  await send(library.updatePhrase(''));
  expect(shown()).toEqual(all);
  await answer(0, 504);
  expect(shown()).toEqual(all);

  openOver('SearchBuilderExercises');
  await send(builder.searchExercise(''));
  await answer(0, 504);
  const { search, exerciseCache } = state().workoutBuilder;
  expect(search).toMatchObject({ fetchStatus: Status.Success, inProgress: false });
  expect(idsOf(search.data)).toEqual(all);
  expect(exerciseCache).toHaveProperty(String(all[0]));
});
