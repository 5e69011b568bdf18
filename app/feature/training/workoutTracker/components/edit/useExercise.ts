import { useAppSelector } from '@/core/store/select';
import type { EditListRow } from '@/feature/training/workoutTracker/components/edit/rows';
import { selectEditWorkout } from '@/feature/training/workoutTracker/selectors';

type Place = Pick<EditListRow, 'workoutId' | 'exerciseIndex'>;

/** Returns the exercise of a row. It doesn't change while the user types results, so the row doesn't render again. */
export const useExercise = ({ workoutId, exerciseIndex }: Place) =>
  useAppSelector((state) => selectEditWorkout(workoutId)(state)?.exercises?.[exerciseIndex]);

export const useWorkoutType = ({ workoutId }: Pick<Place, 'workoutId'>) =>
  useAppSelector((state) => selectEditWorkout(workoutId)(state)?.type);
