import type { RootState } from '@/core/store/state';
import { withoutFocus } from '@/feature/training/workoutTracker/stats/autoFill';
import { editableToWorkout } from '@/feature/training/workoutTracker/stats/editableToWorkout';
import type { WorkoutToSave } from '@/feature/training/workoutTracker/types';

/**
 * The results that were written down so far, ready to be saved; empty when nobody writes any down. A field that still has
 * the focus counts with what it held before.
 */
export const getEditedWorkout = ({ workout }: RootState, id: number): WorkoutToSave[] => {
  const edit = workout.edit[id];
  return edit ? editableToWorkout(withoutFocus(edit).editable) : [];
};
