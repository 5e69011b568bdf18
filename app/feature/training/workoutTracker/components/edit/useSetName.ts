import { circuit } from '@/common/workouts/groups';
import { WorkoutType } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import type { EditListRow } from '@/feature/training/workoutTracker/components/edit/rows';
import { useWorkoutType } from '@/feature/training/workoutTracker/components/edit/useExercise';

const { round, set } = strings.workoutPreview;

/** Circuits are done in rounds, all else in sets. */
export const useSetName = (row: Pick<EditListRow, 'workoutId' | 'supersetType'>) =>
  circuit(useWorkoutType(row) ?? WorkoutType.WorkoutRegular, row.supersetType) ? round : set;
