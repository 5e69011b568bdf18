/*
 * Lays out a cardio exercise as lines with a title, the past result and one or more inputs. The
 * inputs of all lines form a single focus chain, in the order in which they are shown.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useFocusChain } from '@/feature/training/workoutTracker/components/edit/FocusGroup';
import { PastStat } from '@/feature/training/workoutTracker/components/edit/PastStat';
import type { EditListRow } from '@/feature/training/workoutTracker/components/edit/rows';
import { StatField } from '@/feature/training/workoutTracker/components/edit/StatField';
import type { CardioLine } from '@/feature/training/workoutTracker/components/edit/statColumns';
import Label from '@/ui/text/AnimatedLabel';

/** Shows each value of a cardio exercise on its own line. */
export const CardioStat = ({ row, lines }: { row: EditListRow; lines: CardioLine[] }) => {
  const chain = useFocusChain(row);
  // Positions count across the lines: if the first has one input and the second three, the middle
  // one of the second line has index 2 of 4. `indexOf` finds it because `flatMap` keeps the same
  // column objects.
  const columns = lines.flatMap((line) => line.columns);
  // Only the first line leaves the indicator of the past result visible. An input for a part shows
  // its own title as placeholder, because the line's title names the whole value.
  return lines.map(({ name, title, unit, columns: inputs }, index) => (
    <View key={name} style={styles.line}>
      <Label style={styles.title}>{unit ? `${title}, ${unit}` : title}</Label>
      <View style={styles.previous}>
        <PastStat cardioStatName={name} hideIndicator={index > 0} row={row} />
      </View>
      {inputs.map((column) => (
        <View key={column.title} style={column.part ? styles.part : styles.value}>
          <StatField
            chained={chain(columns.indexOf(column), columns.length)}
            column={column}
            placeholder={column.part ? column.title.toLowerCase() : '-'}
            row={row}
          />
        </View>
      ))}
    </View>
  ));
};

/**
 * Three parts of 40 with two gaps of 6 are 132 wide, the same as a single value, so the inputs of
 * such lines align.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 6, height: 48, paddingLeft: 8, paddingRight: 16 },
  title: { width: 104, fontSize: 15, color: colorTable.colors.labelTextColor },
  previous: { flex: 1 },
  part: { width: 40 },
  value: { width: 132 },
});
