import { memo } from 'react';
import { RestItem } from '@/feature/training/workoutTracker/components/edit/RestItem';
import { RowFrame } from '@/feature/training/workoutTracker/components/edit/RowFrame';
import type { EditListRow } from '@/feature/training/workoutTracker/components/edit/rows';
import { TEST_ID } from '@/ui/kit/testID/testID';

/** The rest after the sets of an exercise. */
export const InlineRest = memo(function InlineRest(row: EditListRow) {
  const { restTime, superSetID } = row;
  return (
    <RowFrame row={row}>
      <RestItem inline restTime={restTime} superSetID={superSetID} testID={TEST_ID.WORKOUT_TRACKER.INLINE_REST} />
    </RowFrame>
  );
});
