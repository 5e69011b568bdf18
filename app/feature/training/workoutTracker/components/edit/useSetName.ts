import { circuit } from '@/common/workouts/groups';
import { WorkoutType } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import type { EditListRow } from '@/feature/training/workoutTracker/components/edit/rows';
import { useWorkoutType } from '@/feature/training/workoutTracker/components/edit/useExercise';

const { round, set } = strings.workoutPreview;

/** Returns the name of a set. Circuits have rounds, and all others have sets. */
export const useSetName = (row: Pick<EditListRow, 'workoutId' | 'supersetType'>) =>
  circuit(useWorkoutType(row) ?? WorkoutType.WorkoutRegular, row.supersetType) ? round : set;
