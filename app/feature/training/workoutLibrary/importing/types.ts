import type { PlanWorkout } from '@/feature/training/programs/phases/types';
import type { WorkoutListRequest } from '@/feature/training/workoutDef/types';

/** What workouts can be copied from. These are the titles of the screens, too. */
export const ImportTypes = { masterWorkouts: 'Master Workouts', masterProgram: 'Master Program' } as const;

/** The workouts that the business shares, and the trainer's own. */
export type LibraryName = Exclude<WorkoutListRequest['view'], 'all'>;

/** The copying of workouts into the phase of a client's program, and what there is to choose from. */
export type ImportWorkoutState = {
  /** The pages that have come, and how many workouts there are in all. `null` where they could not be loaded. */
  workoutsByType: { [Name in LibraryName]?: { total: number; workoutList: PlanWorkout[] } | null };
  /** In the order that they were chosen in. While they are copied it is the queue. */
  selectedWorkoutList: PlanWorkout[];
  /** Workouts are being copied. */
  showProgressBar: boolean;
  /** A further page is on its way. */
  isFetchMore: boolean;
  searchedMasterWorkoutList: PlanWorkout[];
  isSearching: boolean;
  /** The results are those of an earlier search. When none is on its way, the last one has failed. */
  isOutdated: boolean;
};

export type VideoWorkoutState = { importWorkout: ImportWorkoutState };

/** What copies a workout into a phase. */
export type CopyRequest = { name: string; workoutID: number; trainingPlanID: number; userID: number };

declare module '@/core/store/state' {
  interface RootState {
    videoWorkout: VideoWorkoutState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    ImportMasterWorkout: { title: string };
    ImportMasterProgram: { title: string };
  }
}
