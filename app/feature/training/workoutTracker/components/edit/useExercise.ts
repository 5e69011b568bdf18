import { useAppSelector } from '@/core/store/select';
import type { EditListRow } from '@/feature/training/workoutTracker/components/edit/rows';
import { selectEditWorkout } from '@/feature/training/workoutTracker/selectors';

type Place = Pick<EditListRow, 'workoutId' | 'exerciseIndex'>;

/** What there is to do in an exercise. It stays the same record while its values are being typed. */
export const useExercise = ({ workoutId, exerciseIndex }: Place) =>
  useAppSelector((state) => selectEditWorkout(workoutId)(state)?.exercises?.[exerciseIndex]);

export const useWorkoutType = ({ workoutId }: Pick<Place, 'workoutId'>) =>
  useAppSelector((state) => selectEditWorkout(workoutId)(state)?.type);
