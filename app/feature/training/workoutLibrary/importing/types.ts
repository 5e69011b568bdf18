import type { PlanWorkout } from '@/feature/training/programs/phases/types';
import type { WorkoutListRequest } from '@/feature/training/workoutDef/types';

/** What workouts can be copied from. These are the titles of the screens, too. */
export const ImportTypes = { masterWorkouts: 'Master Workouts', masterProgram: 'Master Program' } as const;

/** The workouts that the business shares, and the trainer's own. */
export type LibraryName = Exclude<WorkoutListRequest['view'], 'all'>;

/** The libraries that workouts are chosen from. */
export type ImportWorkoutState = {
  /** The pages that have come, and how many workouts there are in all. `null` where they could not be loaded. */
  workoutsByType: { [Name in LibraryName]?: { total: number; workoutList: PlanWorkout[] } | null };
  /** A further page is on its way. */
  isFetchMore: boolean;
  searchedMasterWorkoutList: PlanWorkout[];
  isSearching: boolean;
  /** The results are those of an earlier search. When none is on its way, the last one has failed. */
  isOutdated: boolean;
};

export type VideoWorkoutState = { importWorkout: ImportWorkoutState };

export type ChosenWorkout = Pick<PlanWorkout, 'id' | 'name'>;
/** Which workouts of a list are chosen, and what a tap on one does. */
export type Choice = { chosen: readonly ChosenWorkout[]; onChoose: (workout: PlanWorkout) => void };

declare module '@/core/store/state' {
  interface RootState {
    videoWorkout: VideoWorkoutState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** What is chosen there is for that phase, whichever one is shown by then. */
    ImportMasterWorkout: { title: string; planID: number };
    ImportMasterProgram: { title: string; planID: number };
  }
}
