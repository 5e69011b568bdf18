import { DurationType } from '@/common/programs/types';
import type { RootState } from '@/core/store/state';
import type { PlanWorkoutFilter } from '@/feature/training/programs/phases/types';

export const buildEmptyFilter = (programDurationType?: DurationType): PlanWorkoutFilter => ({
  equipments: [],
  duration: null,
  sort: programDurationType === DurationType.OnDemand ? 'lastModified' : 'name',
});

/**
 * Returns the selected filter and order of a phase's workouts. `programDurationType` only affects the default order.
 * Requests to the server leave it out.
 */
export const getWorkoutFilter = (
  state: RootState,
  planID: number,
  programDurationType?: DurationType,
): Partial<PlanWorkoutFilter> => state.planWorkoutsFilters[planID] ?? buildEmptyFilter(programDurationType);

/** Returns the number of active filters. The order doesn't count. */
export const getWorkoutPlanFiltersCount = ({ planWorkoutsFilters }: RootState, planID: number) => {
  const { equipments = [], duration } = planWorkoutsFilters[planID] ?? {};
  return equipments.length + (duration ? 1 : 0);
};
