import { createContext } from 'react';
import type { WorkoutExercise } from '@/common/workouts/types';

export type ExerciseListCallbacks = {
  /** Starts a countdown of so many seconds, or stops the one that runs. */
  onTimerPress: (seconds: number) => void;
  onSubstitute: (exercise: WorkoutExercise) => void;
  onInsertExercise: () => void;
  onSave: () => void;
};

const nothing = () => undefined;

/** What the rows of the list ask of the tracker around it, and what all of them know. */
export const ExerciseListContext = createContext<ExerciseListCallbacks & { userAge?: number }>({
  onTimerPress: nothing,
  onSubstitute: nothing,
  onInsertExercise: nothing,
  onSave: nothing,
});
