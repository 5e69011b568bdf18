import { createContext } from 'react';
import type { WorkoutExercise } from '@/common/workouts/types';

export type ExerciseListCallbacks = {
  /** Starts a countdown of the given seconds. If a countdown is running, stops it instead. */
  onTimerPress: (seconds: number) => void;
  onSubstitute: (exercise: WorkoutExercise) => void;
  onInsertExercise: () => void;
  onSave: () => void;
};

const nothing = () => undefined;

/** The callbacks of the tracker and the values that all rows share. */
export const ExerciseListContext = createContext<ExerciseListCallbacks & { userAge?: number }>({
  onTimerPress: nothing,
  onSubstitute: nothing,
  onInsertExercise: nothing,
  onSave: nothing,
});
