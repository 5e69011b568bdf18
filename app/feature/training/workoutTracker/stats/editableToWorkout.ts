import type { StatName, WorkoutSetStat } from '@/common/workouts/types';
import { statsInputParser } from '@/feature/training/workoutTracker/stats/inputValues';
import type { StatInputValue, WorkoutEdit, WorkoutToSave } from '@/feature/training/workoutTracker/types';

const NAMES: StatName[] = ['calories', 'distance', 'level', 'reps', 'speed', 'time', 'weight'];

const parseStat = (stat: WorkoutSetStat<StatInputValue>): WorkoutSetStat<number | null> => ({
  ...stat,
  ...(Object.fromEntries(NAMES.map((name) => [name, statsInputParser(stat[name])])) as Record<StatName, number | null>),
});

/** Converts the user's input for saving and for the watch. Each value becomes a number or `null`. */
export const editableToWorkout = (editable: WorkoutEdit['editable']): WorkoutToSave[] =>
  editable.map((workout) => ({
    ...workout,
    exercises: workout.exercises?.map((exercise) => ({ ...exercise, stats: exercise.stats?.map(parseStat) })),
  }));
