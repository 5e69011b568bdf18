import type { StatName, WorkoutSetStat } from '@/common/workouts/types';
import { statsInputParser } from '@/feature/training/workoutTracker/stats/inputValues';
import type { StatInputValue, WorkoutEdit, WorkoutToSave } from '@/feature/training/workoutTracker/types';

const NAMES: StatName[] = ['calories', 'distance', 'level', 'reps', 'speed', 'time', 'weight'];

const parseStat = (stat: WorkoutSetStat<StatInputValue>): WorkoutSetStat<number | null> => ({
  ...stat,
  ...(Object.fromEntries(NAMES.map((name) => [name, statsInputParser(stat[name])])) as Record<StatName, number | null>),
});

/** What was typed, as it is saved and sent to the watch: with a number or `null` for every value. */
export const editableToWorkout = (editable: WorkoutEdit['editable']): WorkoutToSave[] =>
  editable.map((workout) => ({
    ...workout,
    exercises: workout.exercises?.map((exercise) => ({ ...exercise, stats: exercise.stats?.map(parseStat) })),
  }));
