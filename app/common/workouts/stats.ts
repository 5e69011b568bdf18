import { type WorkoutExercise, type WorkoutSetStat, WorkoutType } from '@/common/workouts/types';

/** A set without recorded values. */
export const createStat = (setID: number): WorkoutSetStat<never> => ({ setID });

/** Returns the exercise with one entry in `stats` for each of its sets. Keeps existing entries and adds the missing ones. */
export const buildStats = <Value>(
  exercise: WorkoutExercise<Value>,
  sets: number | undefined,
  type: WorkoutType,
): WorkoutExercise<Value> => {
  // In an interval workout, an exercise outside a group is done once.
  const count = type === WorkoutType.WorkoutInterval && !exercise.def.superSetID ? 1 : (sets ?? 0);
  const stats = Array.from({ length: count }, (_, index) => {
    const setID = index + 1;
    return exercise.stats?.find((stat) => stat.setID === setID) ?? createStat(setID);
  });
  return { ...exercise, stats };
};

const isFilled = ({ id, setID, ...values }: WorkoutSetStat<unknown>) =>
  Object.values(values).some((value) => value !== undefined && value !== null && value !== '');

/** True if the user has recorded any value. A 0 counts. */
export const hasEnteredStats = ({ exercises }: { exercises?: readonly Pick<WorkoutExercise<unknown>, 'stats'>[] }) =>
  exercises?.some(({ stats }) => stats?.some(isFilled)) ?? false;
