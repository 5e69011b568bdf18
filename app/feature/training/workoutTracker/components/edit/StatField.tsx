import type { useFocusChain } from '@/feature/training/workoutTracker/components/edit/FocusGroup';
import type { EditListRow } from '@/feature/training/workoutTracker/components/edit/rows';
import { StatInput } from '@/feature/training/workoutTracker/components/edit/StatInput';
import type { StatColumn } from '@/feature/training/workoutTracker/components/edit/statColumns';
import { useExercise } from '@/feature/training/workoutTracker/components/edit/useExercise';
import { useSetName } from '@/feature/training/workoutTracker/components/edit/useSetName';
import { useStatInput } from '@/feature/training/workoutTracker/components/edit/useStatInput';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

type Props = {
  row: EditListRow;
  column: StatColumn;
  chained: ReturnType<ReturnType<typeof useFocusChain>>;
  placeholder?: string;
};

/** An input that is connected to a value of a set. */
export const StatField = ({ row, column, chained, placeholder }: Props) => {
  const { name = '' } = useExercise(row)?.def ?? {};
  const { title, isWhole, digits } = column;
  const isReps = column.name === 'reps';
  return (
    <StatInput
      {...useStatInput(row, column)}
      {...chained}
      accessibilityLabel={`${name}, ${useSetName(row)} ${row.setIndex + 1}, ${title}`}
      intFormat={isWhole}
      maxLength={digits}
      placeholder={placeholder}
      testID={isReps ? getTestID(TEST_ID.WORKOUT_TRACKER.REPS_INPUT, `${name}-set${row.setIndex}`) : undefined}
    />
  );
};
