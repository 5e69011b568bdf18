import type { TrainingPlanPhase } from '@/common/programs/types';
import type { PlanWorkout } from '@/feature/training/programs/phases/types';

/** A program in the business's library. Clients and groups get their own copy. */
export type MasterProgram = { id: number; name: string; [field: string]: unknown };
/** A phase of a master program. */
export type MasterPhase = Pick<TrainingPlanPhase, 'id' | 'name' | 'planType'>;
/** A workout in a phase of a master program. */
export type MasterWorkout = PlanWorkout;

/** The names of the two lists of programs: the trainer's own, and those that the business shares. */
export const PROGRAM_LISTS = ['mine', 'shared'] as const;
export type ProgramListName = (typeof PROGRAM_LISTS)[number];

/** The loaded programs of the business. */
export type ProgramLibraryState = {
  /** `undefined` until a list is loaded, and `null` after an error. */
  programs: { [Name in ProgramListName]?: MasterProgram[] | null };
  searchedPrograms: MasterProgram[];
  /** The phases of each program. `null` after an error. */
  trainingPlanList: Record<number, MasterPhase[] | null | undefined>;
  /** The loaded workouts of each phase, and their total number. `null` after an error. */
  workoutList: Record<number, { workoutList: MasterWorkout[]; total: number } | null | undefined>;
  /** True while a search or a list of phases is loading. */
  inProgress: boolean;
  /** True while the user selects the start date for a group's new program. */
  datePickerVisible: boolean;
};

declare module '@/core/store/state' {
  interface RootState {
    program: ProgramLibraryState;
  }
}
