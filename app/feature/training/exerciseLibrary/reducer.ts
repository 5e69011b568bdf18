import type { SlicePersistence } from '@/core/persistence/types';
import { keepRecent } from '@/core/requests/recent';
import { createReducer } from '@/core/store/reducer';
import * as actions from '@/feature/training/exerciseLibrary/actions';
import { setEditExerciseData } from '@/feature/training/exerciseLibrary/edit/actions';
import type { ExerciseLibraryState, KnownExercisesState } from '@/feature/training/exerciseLibrary/types';

/** Stores the search text, filters and sort order. The results are loaded again after a restart. */
export const persist: SlicePersistence<ExerciseLibraryState> = { whitelist: ['phrase', 'filters', 'sortBy'] };

const initialState: ExerciseLibraryState = {
  inProgress: false,
  loadMoreProgress: false,
  exercises: [],
  total: null,
  phrase: '',
  filters: { mainMuscle: [], equipment: [], level: [], mechanics: [], source: [] },
  sortBy: { sortBy: 'name' },
  isOutdated: false,
};

export const exerciseLibraryReducer = createReducer(initialState, (on) => {
  on.addCase(actions.updateExercisesSearch, (state, { payload }) => {
    state.exercises = payload.exercises;
    state.total = payload.total;
    state.search = payload.search;
    state.isOutdated = false;
  })
    .addCase(actions.addExercisesSearch, (state, { payload }) => {
      // Skip exercises that are already in the list. If an exercise was added on the server since the previous page was
      // loaded, the new page begins with the last exercise of that page.
      const held = new Set(state.exercises.map(({ id }) => id));
      state.exercises.push(...payload.exercises.filter(({ id }) => !held.has(id)));
    })
    .addCase(actions.updateExercise, (state, { payload: { id, data } }) => {
      const exercise = state.exercises.find((one) => one.id === id);
      if (exercise) Object.assign(exercise, data);
    })
    .addCase(actions.exerciseGone, (state, { payload: { id } }) => {
      const left = state.exercises.filter((one) => one.id !== id);
      if (state.total !== null) state.total -= state.exercises.length - left.length;
      state.exercises = left;
    })
    .addCase(actions.updateExerciseFilter, (state, { payload: { section, type, value } }) => {
      Object.assign(state[section], { [type]: value });
      state.isOutdated = true;
    })
    .addCase(actions.updateExercisePhrase, (state, { payload }) => {
      state.phrase = payload.phrase;
      state.isOutdated = true;
    })
    .addCase(actions.resetExerciseFilters, (state, { payload: { section } }) => {
      Object.assign(state, { [section]: initialState[section] });
      state.isOutdated = true;
    })
    .addCase(actions.updateSearch, (state) => {
      state.isOutdated = true;
    })
    .addCase(actions.showActivityIndicator, (state, { payload }) => {
      state.inProgress = payload.inProgress;
    })
    .addCase(actions.showLoadMoreIndicator, (state, { payload }) => {
      state.loadMoreProgress = payload.loadMoreProgress;
    });
});

/** How many searches are stored. Together with their results, they need some hundred kilobytes. */
const KEPT_SEARCHES = 5;
/** How many results are stored for each search. */
const KEPT_RESULTS = 50;

export const persistKnownExercises: SlicePersistence<KnownExercisesState> = { copy: 'late' };

export const knownExercisesReducer = createReducer<KnownExercisesState>({ searches: [], opened: [] }, (on) => {
  on.addCase(actions.keepSearch, (state, { payload: { search, found } }) => {
    const kept = { ...found, exercises: found.exercises.slice(0, KEPT_RESULTS) };
    state.searches = keepRecent(state.searches, search, kept, KEPT_SEARCHES);
  })
    .addCase(setEditExerciseData, (state, { payload: { exercise } }) => {
      state.opened = keepRecent(state.opened, String(exercise.id), exercise);
    })
    .addCase(actions.updateExercise, ({ opened, searches }, { payload: { id, data } }) => {
      const copies = [...opened.map(({ item }) => item), ...searches.flatMap(({ item }) => item.exercises)];
      for (const exercise of copies) if (exercise.id === id) Object.assign(exercise, data);
    })
    .addCase(actions.exerciseGone, (state, { payload: { id } }) => {
      const isOther = (exercise: { id: number }) => exercise.id !== id;
      for (const { item } of state.searches) item.exercises = item.exercises.filter(isOther);
      state.opened = state.opened.filter(({ item }) => isOther(item));
    });
});
