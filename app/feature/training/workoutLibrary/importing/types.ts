import type { PlanWorkout } from '@/feature/training/programs/phases/types';
import type { WorkoutListRequest } from '@/feature/training/workoutDef/types';

/** The sources that workouts can be copied from. Also used as the titles of the screens. */
export const ImportTypes = { masterWorkouts: 'Master Workouts', masterProgram: 'Master Program' } as const;

/** The shared workouts of the business, or the trainer's own. */
export type LibraryName = Exclude<WorkoutListRequest['view'], 'all'>;

/** The libraries from which workouts can be copied. */
export type ImportWorkoutState = {
  /** The loaded workouts and their total number. `null` after an error. */
  workoutsByType: { [Name in LibraryName]?: { total: number; workoutList: PlanWorkout[] } | null };
  /** True while a further page is loading. */
  isFetchMore: boolean;
  searchedMasterWorkoutList: PlanWorkout[];
  isSearching: boolean;
  /** True if the results belong to an earlier search. If no search is pending, the last one has failed. */
  isOutdated: boolean;
};

export type VideoWorkoutState = { importWorkout: ImportWorkoutState };

export type ChosenWorkout = Pick<PlanWorkout, 'id' | 'name'>;
/** The selected workouts of a list, and the callback for a press on a workout. */
export type Choice = { chosen: readonly ChosenWorkout[]; onChoose: (workout: PlanWorkout) => void };

declare module '@/core/store/state' {
  interface RootState {
    videoWorkout: VideoWorkoutState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /**
     * `planID` is the phase that gets the selected workouts. It is a parameter, because the plan tab may show another
     * phase by then.
     */
    ImportMasterWorkout: { title: string; planID: number };
    ImportMasterProgram: { title: string; planID: number };
  }
}
