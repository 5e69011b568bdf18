/*
 * Holds the state of the workout builder: the workout being built, the exercise search, a cache of
 * exercises by ID and a separate local state. Actions fill the first three together, and the
 * selection is a list of IDs, whose exercises the cache supplies. An exercise can therefore exist
 * in several places at once, and a change or deletion has to reach each place it concerns.
 * `persist` reduces the workout, the search and the cache before they are stored.
 */
import { pickIds } from '@/core/persistence/pickIds';
import type { SlicePersistence } from '@/core/persistence/types';
import { Status } from '@/core/requests/fetchStatus';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { exerciseGone, updateExercise } from '@/feature/training/exerciseLibrary/actions';
import {
  clearSearchData,
  selectSearchExercise,
  setWorkoutBuilderFetchStatus,
  showProgress,
  workoutBuilderClear,
  workoutBuilderData,
  workoutBuilderLocalClear,
  workoutBuilderLocalData,
} from '@/feature/training/workoutBuilder/actions';
import type { BuilderSearch, BuiltWorkout, WorkoutBuilderState } from '@/feature/training/workoutBuilder/types';

/** The default rest in seconds. */
const REST = 90;

const workout: BuiltWorkout = {
  data: [],
  selected: [],
  type: null,
  mode: null,
  name: '',
  instructions: '',
  inProgress: false,
  inlineRestTime: REST,
  restRowTime: REST,
};
/**
 * `data` is null until there are results, which differs from an empty list: `persist` stores an
 * empty list as a success, but null as still loading.
 */
const search: BuilderSearch = { data: null, phrase: '', selected: [], fetchStatus: Status.Loading };
const initialState: WorkoutBuilderState = { workout, search, exerciseCache: {}, localState: {} };

/** How many search results are stored. All of them can be several megabytes, and each new page would write them again. */
const KEPT_RESULTS = 50;

/** Stores the workout and the search with its selected exercises, so that they survive a kill of the app. */
export const persist: SlicePersistence<WorkoutBuilderState> = {
  transforms: [
    { branches: ['workout'], onPersist: (built: BuiltWorkout) => ({ ...built, inProgress: false }) },
    {
      branches: ['search'],
      // The status is derived from the data, so the status at the time of storing is never
      // restored. `loadMore` and `inProgress` are dropped.
      onPersist: ({ loadMore, inProgress, ...kept }: BuilderSearch) => ({
        ...kept,
        data: kept.data?.slice(0, KEPT_RESULTS) ?? null,
        fetchStatus: kept.data ? Status.Success : Status.Loading,
      }),
    },
    {
      branches: ['exerciseCache'],
      // Store only the selected exercises and the first search results. After a restart, the user can select more
      // exercises from these results.
      onPersist: (cache, _name, { search: { data, selected } }) =>
        pickIds(cache, [...selected, ...(data ?? []).slice(0, KEPT_RESULTS).map(({ id }) => id)]),
    },
  ],
};

/**
 * Each case either changes the state in place or returns a new one. The clearing cases reuse the
 * constants `workout` and `search`, so changes in place must not reach these objects.
 */
export const workoutBuilderReducer = createReducer(initialState, (on) => {
  on.addCase(saveSessionUser, () => initialState)
    .addCase(workoutBuilderData, (state, { payload }) => {
      // The merge is shallow: `{ search: { data } }` replaces the results but keeps the phrase and
      // the selection. A missing part changes nothing.
      Object.assign(state.workout, payload.workout);
      Object.assign(state.search, payload.search);
      Object.assign(state.exerciseCache, payload.exerciseCache);
    })
    .addCase(workoutBuilderClear, (state) => ({ ...state, workout, search }))
    .addCase(updateExercise, ({ workout: { data }, search, exerciseCache }, { payload: { id, data: changes } }) => {
      const rows = data.flatMap((row) => (row.type === 'superset' ? row.exercises : row));
      // The cache may lack this ID, hence the check for a missing copy below. The workout can
      // contain the exercise more than once, for example as a left and a right row.
      const copies = [...rows.map(({ exercise }) => exercise), ...(search.data ?? []), exerciseCache[id]];
      // Overwrites only the changed fields, so a row keeps its own sets and rest time unless the
      // change contains them.
      for (const copy of copies) if (copy?.id === id) Object.assign(copy, changes);
    })
    .addCase(exerciseGone, ({ search, exerciseCache }, { payload: { id } }) => {
      const left = search.data?.filter((one) => one.id !== id) ?? null;
      // Must run before `search.data` is replaced, because it counts the removed results. With 10
      // loaded results, 9 left and a total of 20, the new total is 19.
      if (search.total) search.total -= (search.data?.length ?? 0) - (left?.length ?? 0);
      search.data = left;
      search.selected = search.selected.filter((one) => one !== id);
      // Rows that are already in the workout keep their own copy of the exercise.
      delete exerciseCache[id];
    })
    .addCase(showProgress, (state, { payload }) => {
      state.workout.inProgress = payload.inProgress;
    })

    .addCase(workoutBuilderLocalData, (state, { payload }) => {
      // Replaces the whole local state, whereas `workoutBuilderData` merges.
      state.localState = payload.workout;
    })
    .addCase(workoutBuilderLocalClear, (state) => {
      state.localState = {};
    })

    .addCase(setWorkoutBuilderFetchStatus, (state, { payload }) => {
      state.search.fetchStatus = payload;
    })
    .addCase(clearSearchData, (state) => {
      // This also empties the selection, but the cache keeps its exercises.
      state.search = search;
    })
    .addCase(selectSearchExercise, (state, { payload: { id, singleChoice } }) => {
      const { selected } = state.search;
      // A single choice replaces the selection, and choosing the same exercise again keeps it.
      // Otherwise the ID is toggled: with [1, 3] selected, 3 gives [1], and 5 gives [1, 3, 5].
      if (singleChoice) state.search.selected = [id];
      else state.search.selected = selected.includes(id) ? selected.filter((one) => one !== id) : [...selected, id];
    });
});
