import type { VideoFile } from '@/common/video/types';
import type { Exercise } from '@/common/workouts/types';
import { createAction } from '@/core/store/action';
import type { FilterSection, FilterSections, FoundExercises } from '@/feature/training/exerciseLibrary/types';

type ExerciseToOpen = {
  id: number;
  /** The exercise can be picked from its screen: for the builder, or for the workout that is being tracked. */
  selectable?: boolean;
  singleChoice?: boolean;
  workoutId?: number;
  exerciseExId?: number | string;
};

/** Opens an exercise of the library. */
export const openEditExercise = createAction<ExerciseToOpen>('OPEN_EDIT_EXERCISE');
/** Begins an exercise of the business's own, with what there is of it. `fileInfo` is its video. */
export const openNewExercise = createAction('OPEN_NEW_EXERCISE', (name: string, fileInfo?: VideoFile) => ({
  payload: { name, fileInfo },
}));

// Searching the library

/** Opens the library. */
export const openSearchExercise = createAction('OPEN_SEARCH_EXERCISE');
export const searchExercises = createAction('SEARCH_EXERCISES');
/** An exercise has come or gone: whoever shows a search does it again. */
export const updateSearch = createAction('UPDATE_SEARCH');
export const loadMore = createAction('LOAD_MORE_EXERCISE');
/** Chooses a value, or takes it back. The list follows with the next search. */
export const updateFilter = createAction(
  'EXERCISE_FILTER_UPDATE',
  (section: FilterSection, type: string, value: string, singleChoice = false) => ({
    payload: { section, type, value, singleChoice },
  }),
);
export const updatePhrase = createAction('EXERCISE_PHRASE_UPDATE', (phrase: string) => ({ payload: { phrase } }));

// What the library's list holds

export const updateExercisesSearch = createAction(
  'UPDATE_EXERCISES_SEARCH',
  (exercises: Exercise[], total: number, search: string) => ({ payload: { exercises, total, search } }),
);
/** Remembers what a search has found, whoever has searched. */
export const keepSearch = createAction('KEEP_EXERCISES_SEARCH', (search: string, found: FoundExercises) => ({
  payload: { search, found },
}));
export const addExercisesSearch = createAction('ADD_EXERCISES_SEARCH', (exercises: Exercise[]) => ({
  payload: { exercises },
}));
export const updateExercise = createAction('UPDATE_EXERCISE', (id: number, data: Partial<Exercise>) => ({
  payload: { id, data },
}));
/** The server has it no longer, or not for this user. */
export const exerciseGone = createAction('EXERCISE_GONE', (id: number) => ({ payload: { id } }));
export const updateExerciseFilter = createAction(
  'UPDATE_EXERCISES_FILTER',
  (section: FilterSection, type: string, value: string | string[]) => ({ payload: { section, type, value } }),
);
export const updateExercisePhrase = createAction('UPDATE_EXERCISES_PHRASE', (phrase: string) => ({
  payload: { phrase },
}));
export const resetExerciseFilters = createAction('RESET_EXERCISES_FILTERS', (section: keyof FilterSections) => ({
  payload: { section },
}));
export const showActivityIndicator = createAction('EXERCISES_SEARCH_PROGRESS', (inProgress: boolean) => ({
  payload: { inProgress },
}));
export const showLoadMoreIndicator = createAction('LOAD_MORE_PROGRESS', (loadMoreProgress: boolean) => ({
  payload: { loadMoreProgress },
}));
