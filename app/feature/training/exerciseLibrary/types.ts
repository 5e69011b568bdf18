import type { Exercise, Filter } from '@/common/workouts/types';
import type { Recent } from '@/core/requests/recent';

/** The values that exercises are narrowed by. Of a group without any, all exercises are meant. */
export type ExerciseFilters = Partial<Record<Filter, string[]>>;

/** What an exercise has one value of. */
export type ExerciseFields = Partial<Pick<Exercise, 'name' | 'description' | 'recordType' | 'videoType'>>;

/** The two parts of a search that the filter screen changes. */
export type FilterSections = { filters: ExerciseFilters; sortBy: { sortBy: string } };
export type FilterSection = keyof FilterSections;

/** The exercises that a search of the library has found, and what was searched for. */
export type ExerciseLibraryState = FilterSections & {
  /** The first page is on its way. */
  inProgress: boolean;
  /** A further page is on its way. */
  loadMoreProgress: boolean;
  exercises: Exercise[];
  /** The search that has found them. */
  search?: string;
  /** How many the server has, loaded or not. `null` before the first answer. */
  total: number | null;
  phrase: string;
  /** What was searched for has changed since `exercises` came. When no search is on its way, the last one has failed. */
  isOutdated: boolean;
};

export type FoundExercises = { exercises: Exercise[]; total: number };

/** What was looked at in the library last, also from the search for a workout. It can be read again where no reception is. */
export type KnownExercisesState = {
  /** The first page of what was found, by search. */
  searches: Recent<FoundExercises>;
  opened: Recent<Exercise>;
};

/** The tags of an exercise while they are chosen. A group that takes one only holds an empty text for none. */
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
    /** Without parameters it serves the workout builder. */
    SearchBuilderExercises: {
      /** The workout tracker takes what is picked. */
      isTracker?: boolean;
      singleChoice?: boolean;
      /** What the search begins with. */
      phrase?: string;
      substituteExId?: number;
      /** Of the tracker: the workout, and its entry that makes way for the exercise that is picked. */
      workoutId?: number;
      exerciseExId?: number | string;
    };
  }
}
