/*
 * Chooses the component for one item of the builder's list by the item's type: a rest, a superset
 * or a single exercise. Presses are passed up unchanged through `onPress`, and the selection comes
 * from the parent, so the row has no state.
 */
import type { BuilderItem, WorkoutType } from '@/common/workouts/types';
import {
  type Viewer,
  WorkoutBuilderExercise,
} from '@/feature/training/workoutBuilder/components/WorkoutBuilderExercise';
import { WorkoutBuilderRestItem } from '@/feature/training/workoutBuilder/components/WorkoutBuilderRestItem';
import { WorkoutBuilderSupersetItem } from '@/feature/training/workoutBuilder/components/WorkoutBuilderSupersetItem';
import type { RowEvent } from '@/feature/training/workoutBuilder/rowButtons';
import { ExerciseCell } from '@/feature/training/workoutDef/components/ExerciseCell';

type Props = {
  item: BuilderItem;
  workoutType: WorkoutType;
  viewer: Viewer;
  selected: boolean;
  /** The colour that separates a group from the groups next to it. */
  dividerColor: string;
  onPress: (event: RowEvent) => void;
};

/**
 * `dividerColor` is taken out of the shared props because only the superset gets it.
 */
export const BuilderRow = ({ item, dividerColor, ...row }: Props) => {
  // A rest returns early because it has no `ExerciseCell` around it. Of the others, only a single
  // exercise sets `start` on the cell, while `end` is set for both.
  if (item.type === 'rest') {
    return <WorkoutBuilderRestItem item={item} onPress={row.onPress} selected={row.selected} />;
  }
  return (
    <ExerciseCell end start={item.type === 'exercise'}>
      {item.type === 'superset' ? (
        <WorkoutBuilderSupersetItem dividerColor={dividerColor} item={item} {...row} />
      ) : (
        <WorkoutBuilderExercise item={item} {...row} />
      )}
    </ExerciseCell>
  );
};
