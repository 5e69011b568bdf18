import type { BrokenRecord, WorkoutStatus } from '@/common/workouts/types';

/**
 * Returns whether a saved workout gets a summary. A workout that was already completed before the save gets one only for new
 * records.
 */
export const showSummary = (
  statusBefore: WorkoutStatus | undefined,
  statusSaved: WorkoutStatus | undefined,
  brokenRecords: readonly BrokenRecord[] = [],
) => statusSaved === 'tracked' && (statusBefore !== 'tracked' || brokenRecords.length > 0);
