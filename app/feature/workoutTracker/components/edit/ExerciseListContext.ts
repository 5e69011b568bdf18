import { createContext } from 'react';
import type { WorkoutExercise } from '@/common/workouts/types';

type Callbacks = {
  /** Starts a countdown of so many seconds, or stops the one that runs. */
  onTimerPress: (seconds: number) => void;
  onSubstitute: (exercise: WorkoutExercise) => void;
  onInsertExercise: () => void;
  onSave: () => void;
};

const nothing = () => undefined;

/** What the rows of the list ask of the tracker around it. */
export const ExerciseListContext = createContext<Callbacks>({
  onTimerPress: nothing,
  onSubstitute: nothing,
  onInsertExercise: nothing,
  onSave: nothing,
});
