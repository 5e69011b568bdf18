import { DurationType } from '@/common/programs/types';
import type { RootState } from '@/core/store/state';
import type { PlanWorkoutFilter } from '@/feature/training/programs/phases/types';

export const buildEmptyFilter = (programDurationType?: DurationType): PlanWorkoutFilter => ({
  equipments: [],
  duration: null,
  sort: programDurationType === DurationType.OnDemand ? 'lastModified' : 'name',
});

/** What has been chosen for a phase. Without a kind of program it is what the server is asked for. */
export const getWorkoutFilter = (
  state: RootState,
  planID: number,
  programDurationType?: DurationType,
): Partial<PlanWorkoutFilter> => state.planWorkoutsFilters[planID] ?? buildEmptyFilter(programDurationType);

/** How many choices leave workouts out. The order doesn't. */
export const getWorkoutPlanFiltersCount = ({ planWorkoutsFilters }: RootState, planID: number) => {
  const { equipments = [], duration } = planWorkoutsFilters[planID] ?? {};
  return equipments.length + (duration ? 1 : 0);
};
