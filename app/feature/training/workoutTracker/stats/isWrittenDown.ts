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

/** Tells whether the user can enter results for the exercise. False for types that only newer versions of the app know. */
export const isWrittenDown = ({ recordType }: { recordType: RecordType }) => WRITTEN.includes(recordType);
