import { getGroup } from '@/common/workouts/groups';
import { buildStats } from '@/common/workouts/stats';
import type { DailyWorkout, WorkoutExercise } from '@/common/workouts/types';
import type { StatInputValue } from '@/feature/training/workoutTracker/types';

type Workout = DailyWorkout<StatInputValue>;

/** Returns the exercise with one result for each set or round. */
export const completeExercise = (workout: Workout, exercise: WorkoutExercise<StatInputValue>) => {
  const sets = getGroup(workout, exercise.def)?.sets ?? exercise.def.sets ?? 0;
  return sets && exercise.stats?.length === sets ? exercise : buildStats(exercise, sets, workout.type);
};

export const completeStats = <Edited extends Workout>(workout: Edited): Edited => ({
  ...workout,
  exercises: workout.exercises?.map((exercise) => completeExercise(workout, exercise)),
});
