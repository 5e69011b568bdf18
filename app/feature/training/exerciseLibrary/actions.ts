import type { VideoFile } from '@/common/video/types';
import type { Exercise } from '@/common/workouts/types';
import { createAction } from '@/core/store/action';
import type { FilterSection, FilterSections, FoundExercises } from '@/feature/training/exerciseLibrary/types';

type ExerciseToOpen = {
  id: number;
  /** True to show a button that adds the exercise to a workout. */
  selectable?: boolean;
  singleChoice?: boolean;
  workoutId?: number;
  exerciseExId?: number | string;
};

/** Opens an exercise from the library. */
export const openEditExercise = createAction<ExerciseToOpen>('OPEN_EDIT_EXERCISE');
/** Opens the form for a new exercise of the business. The name and the video `fileInfo` are already filled in. */
export const openNewExercise = createAction('OPEN_NEW_EXERCISE', (name: string, fileInfo?: VideoFile) => ({
  payload: { name, fileInfo },
}));

// Actions for the search in the exercise library

/** Opens the library. */
export const openSearchExercise = createAction('OPEN_SEARCH_EXERCISE');
export const searchExercises = createAction('SEARCH_EXERCISES');
/** Dispatched after an exercise was added or deleted. Open searches then reload. */
export const updateSearch = createAction('UPDATE_SEARCH');
export const loadMore = createAction('LOAD_MORE_EXERCISE');
/** Selects a filter value, or removes it if it is selected. The list of exercises changes with the next search. */
export const updateFilter = createAction(
  'EXERCISE_FILTER_UPDATE',
  (section: FilterSection, type: string, value: string, singleChoice = false) => ({
    payload: { section, type, value, singleChoice },
  }),
);
export const updatePhrase = createAction('EXERCISE_PHRASE_UPDATE', (phrase: string) => ({ payload: { phrase } }));

// Actions that change the list of exercises in the library

export const updateExercisesSearch = createAction(
  'UPDATE_EXERCISES_SEARCH',
  (exercises: Exercise[], total: number, search: string) => ({ payload: { exercises, total, search } }),
);
/** Stores the results of a search for later. Both the library and the workout builder use them. */
export const keepSearch = createAction('KEEP_EXERCISES_SEARCH', (search: string, found: FoundExercises) => ({
  payload: { search, found },
}));
export const addExercisesSearch = createAction('ADD_EXERCISES_SEARCH', (exercises: Exercise[]) => ({
  payload: { exercises },
}));
export const updateExercise = createAction('UPDATE_EXERCISE', (id: number, data: Partial<Exercise>) => ({
  payload: { id, data },
}));
/** Removes an exercise from the store because it no longer exists, or because this user may no longer see it. */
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
