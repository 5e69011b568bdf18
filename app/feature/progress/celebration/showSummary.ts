import type { BrokenRecord, WorkoutStatus } from '@/common/workouts/types';

/** Is a save to be celebrated? What was done before is so only for the records that its new values have broken. */
export const showSummary = (
  statusBefore: WorkoutStatus | undefined,
  statusSaved: WorkoutStatus | undefined,
  brokenRecords: readonly BrokenRecord[] = [],
) => statusSaved === 'tracked' && (statusBefore !== 'tracked' || brokenRecords.length > 0);
