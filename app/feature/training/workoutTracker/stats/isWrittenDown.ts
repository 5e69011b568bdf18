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

/** Has an exercise results? Of one that a newer server records in a way of its own, the app can't write any down. */
export const isWrittenDown = ({ recordType }: { recordType: RecordType }) => WRITTEN.includes(recordType);
