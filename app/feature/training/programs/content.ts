import { getShownPhase } from '@/common/programs/phases';
import { getPlanDataStatusFromState } from '@/common/programs/selectors';
import type { UserProgram } from '@/common/programs/types';
import { Status } from '@/core/requests/fetchStatus';
import type { RootState } from '@/core/store/state';
import { getWorkoutPlanFiltersCount } from '@/feature/training/programs/phases/selectors';
import { getUserProgramsStatus } from '@/feature/training/programs/selectors';

/**
 * What a program's section shows. If the filters hide all workouts, this is also "workouts", so that the user can
 * change the filters.
 */
export type Content = 'loading' | 'failed' | 'empty' | 'workouts';

export const getContent = (state: RootState, userID: number, { userProgramID }: UserProgram): Content => {
  const phases = getPlanDataStatusFromState(state, userID, userProgramID);
  const phase = getShownPhase(phases);
  const list = phase && state.planWorkouts.byId[phase.id];
  if (phase && list?.data)
    return list.data.length || getWorkoutPlanFiltersCount(state, phase.id) ? 'workouts' : 'empty';
  if (!phase && phases.status?.status === Status.Success) return 'empty';
  const statuses = [getUserProgramsStatus(userID)(state), phases.status?.status, list?.status?.status];
  return statuses.includes(Status.Error) ? 'failed' : 'loading';
};

/**
 * Returns what the plan tab shows for all programs of a client together. If any program has workouts, they are shown,
 * even if other programs failed to load.
 */
export const getTabContent = (state: RootState, userID: number, programs: readonly UserProgram[]): Content => {
  const contents = programs.map((program) => getContent(state, userID, program));
  const order: Content[] = ['workouts', 'loading', 'failed'];
  return order.find((content) => contents.includes(content)) ?? 'empty';
};
