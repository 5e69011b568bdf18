import type { RootState } from '@/core/store/state';
import { withoutFocus } from '@/feature/training/workoutTracker/stats/autoFill';
import { editableToWorkout } from '@/feature/training/workoutTracker/stats/editableToWorkout';
import type { WorkoutToSave } from '@/feature/training/workoutTracker/types';

/**
 * Returns the entered results, ready to be saved. Empty if the workout isn't being edited. A focused input counts with its
 * previous value.
 */
export const getEditedWorkout = ({ workout }: RootState, id: number): WorkoutToSave[] => {
  const edit = workout.edit[id];
  return edit ? editableToWorkout(withoutFocus(edit).editable) : [];
};
