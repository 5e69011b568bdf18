import type { TrainingPlanPhase } from '@/common/programs/types';
import type { PlanWorkout } from '@/feature/training/programs/phases/types';

/** A program as the business keeps it: clients and groups get one of their own from it. */
export type MasterProgram = { id: number; name: string; [field: string]: unknown };
/** A phase of a master program. */
export type MasterPhase = Pick<TrainingPlanPhase, 'id' | 'name' | 'planType'>;
/** A workout of such a phase. */
export type MasterWorkout = PlanWorkout;

/** The trainer's own programs, and those that the business shares. */
export const PROGRAM_LISTS = ['mine', 'shared'] as const;
export type ProgramListName = (typeof PROGRAM_LISTS)[number];

/** The business's programs, as far as screens have opened them. */
export type ProgramLibraryState = {
  /** A list that was never loaded is absent, and `null` when it could not be. */
  programs: { [Name in ProgramListName]?: MasterProgram[] | null };
  searchedPrograms: MasterProgram[];
  /** The phases, by program. `null` where they could not be loaded. */
  trainingPlanList: Record<number, MasterPhase[] | null | undefined>;
  /** The pages of workouts that have come, by phase, and how many there are in all. `null` as above. */
  workoutList: Record<number, { workoutList: MasterWorkout[]; total: number } | null | undefined>;
  /** A search is on its way, or a list of phases. */
  inProgress: boolean;
  /** The day from which a group follows the chosen program is being picked. */
  datePickerVisible: boolean;
};

declare module '@/core/store/state' {
  interface RootState {
    program: ProgramLibraryState;
  }
}
