import { RECORD_TYPES, type RecordType } from '@/common/workouts/types';

const { CARDIO, ENDURANCE, STRENGTH, TIMED_FASTER_BETTER, TIMED_LONGER_BETTER, TIMED_STRENGTH } = RECORD_TYPES;
const WRITTEN: readonly RecordType[] = [
  STRENGTH,
  ENDURANCE,
  TIMED_FASTER_BETTER,
  TIMED_LONGER_BETTER,
  TIMED_STRENGTH,
  CARDIO,
];

/**
 * Tells whether this version of the app has inputs for the results of the exercise. Newer versions may know more types.
 */
export const isWrittenDown = ({ recordType }: { recordType: RecordType }) => WRITTEN.includes(recordType);
