import { type WorkoutExercise, type WorkoutSetStat, WorkoutType } from '@/common/workouts/types';

/** A set of which nothing is written down yet. */
export const createStat = (setID: number): WorkoutSetStat<never> => ({ setID });

/** The entry with one stat for each of its sets: those that it has, and new ones for the others. */
export const buildStats = <Value>(
  exercise: WorkoutExercise<Value>,
  sets: number | undefined,
  type: WorkoutType,
): WorkoutExercise<Value> => {
  // On its own, an exercise of an interval workout is done once.
  const count = type === WorkoutType.WorkoutInterval && !exercise.def.superSetID ? 1 : (sets ?? 0);
  const stats = Array.from({ length: count }, (_, index) => {
    const setID = index + 1;
    return exercise.stats?.find((stat) => stat.setID === setID) ?? createStat(setID);
  });
  return { ...exercise, stats };
};

const isFilled = ({ id, setID, ...values }: WorkoutSetStat<unknown>) =>
  Object.values(values).some((value) => value !== undefined && value !== null && value !== '');

/** Has anything been written down? A 0 counts. */
export const hasEnteredStats = ({ exercises }: { exercises?: readonly Pick<WorkoutExercise<unknown>, 'stats'>[] }) =>
  exercises?.some(({ stats }) => stats?.some(isFilled)) ?? false;
