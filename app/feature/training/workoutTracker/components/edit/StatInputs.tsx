import { Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useFocusChain } from '@/feature/training/workoutTracker/components/edit/FocusGroup';
import type { EditListRow } from '@/feature/training/workoutTracker/components/edit/rows';
import { StatField } from '@/feature/training/workoutTracker/components/edit/StatField';
import type { StatColumn } from '@/feature/training/workoutTracker/components/edit/statColumns';
import Label from '@/ui/text/AnimatedLabel';

/** The minimum and maximum width of an input, in points. */
export const InputSizes = { regular: 28, maxGrowWidth: 72 } as const;

/** A cell with the same width as the input of its column. */
export const StatCell = ({ column, children }: { column: StatColumn; children: ReactNode }) => (
  <View style={[styles.cell, column.part ? styles.part : styles.value]}>{children}</View>
);

/** Shows "x" between values such as reps and weight, and a colon between the parts of a time. */
const Separator = ({ before, after }: { before: StatColumn; after: StatColumn }) => (
  <Label style={styles.separator}>{before.part && after.part ? ':' : 'x'}</Label>
);

type Props = { row: EditListRow; columns: StatColumn[] };

/** The inputs of a set in the classic look. */
export const StatInputs = ({ row, columns }: Props) => {
  const chain = useFocusChain(row);
  return (
    <View style={styles.inputs}>
      {columns.map((column, index) => (
        <Fragment key={column.title}>
          {index > 0 && <Separator after={column} before={columns[index - 1]} />}
          <StatCell column={column}>
            <StatField
              chained={chain(index, columns.length)}
              column={column}
              placeholder={column.title.toLowerCase()}
              row={row}
            />
          </StatCell>
        </Fragment>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  cell: { flexBasis: 0, flexShrink: 1, minWidth: InputSizes.regular, maxWidth: InputSizes.maxGrowWidth },
  part: { flexGrow: 2 },
  value: { flexGrow: 3 },
  inputs: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  separator: { width: 20, fontSize: 16, textAlign: 'center', color: colorTable.colors.gray3 },
});
