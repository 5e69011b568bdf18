import type { BrokenRecord, WorkoutStatus } from '@/common/workouts/types';

/**
 * Returns whether a saved workout gets a summary. A workout that was already completed before this save gets one only
 * if the save has brought new personal bests.
 */
export const showSummary = (
  statusBefore: WorkoutStatus | undefined,
  statusSaved: WorkoutStatus | undefined,
  brokenRecords: readonly BrokenRecord[] = [],
) => statusSaved === 'tracked' && (statusBefore !== 'tracked' || brokenRecords.length > 0);
