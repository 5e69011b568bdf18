import type { Exercise, Filter } from '@/common/workouts/types';
import type { Recent } from '@/core/requests/recent';

/** The selected values of each filter group. An empty group doesn't restrict the search. */
export type ExerciseFilters = Partial<Record<Filter, string[]>>;

/** The fields of an exercise that have a single value. */
export type ExerciseFields = Partial<Pick<Exercise, 'name' | 'description' | 'recordType' | 'videoType'>>;

/** The parts of a search that the filter screen changes. */
export type FilterSections = { filters: ExerciseFilters; sortBy: { sortBy: string } };
export type FilterSection = keyof FilterSections;

/** The search in the library and its results. */
export type ExerciseLibraryState = FilterSections & {
  /** True while the first page is loading. */
  inProgress: boolean;
  /** True while a further page is loading. */
  loadMoreProgress: boolean;
  exercises: Exercise[];
  /** The key of the search that returned these exercises. */
  search?: string;
  /** The total number of exercises on the server. `null` before the first response. */
  total: number | null;
  phrase: string;
  /** True if the search has changed since `exercises` were loaded. If no search is pending, the last one has failed. */
  isOutdated: boolean;
};

export type FoundExercises = { exercises: Exercise[]; total: number };

/**
 * Recent searches and recently opened exercises, from the library and the workout search. They are shown without a connection.
 */
export type KnownExercisesState = {
  /** The first page of results of each search. */
  searches: Recent<FoundExercises>;
  opened: Recent<Exercise>;
};

/** The tags of an exercise in the editor. A single-choice group without a value contains an empty string. */
export type ExerciseTagRecord = {
  mainMuscle: string[];
  equipment: string[];
  movement: string[];
  level: string;
  mechanics: string;
};

declare module '@/core/store/state' {
  interface RootState {
    exerciseLibrary: ExerciseLibraryState;
    knownExercises: KnownExercisesState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    ExerciseSearch: undefined;
    ExerciseRefine: undefined;
    /** The screen selects exercises for the workout builder or, with `isTracker`, for the workout tracker. */
    SearchBuilderExercises: {
      /** True if the exercises are for the workout tracker. */
      isTracker?: boolean;
      singleChoice?: boolean;
      /** The initial search text. */
      phrase?: string;
      substituteExId?: number;
      /** The id of the tracked workout in which the selected exercise replaces another one. */
      workoutId?: number;
      /** Identifies the exercise to replace within the workout. */
      exerciseExId?: number | string;
    };
  }
}
