import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { ExerciseCell } from '@/feature/training/workoutDef/components/ExerciseCell';
import type { EditListRow } from '@/feature/training/workoutTracker/components/edit/rows';

const { dividerColor, dividerColorNext } = colorTable.workoutBuilder;

/** Returns the colour of a group. Groups next to each other have different colours. */
export const getGroupColor = (superSetID: number) => (superSetID % 2 ? dividerColor : dividerColorNext);

/** A coloured bar next to the rows of a group. Outside a group, an empty space of the same width. */
const SuperSetBorder = ({ superSetID, supersetType }: Pick<EditListRow, 'superSetID' | 'supersetType'>) =>
  superSetID && supersetType !== 'none' ? (
    <View style={[styles.bar, { backgroundColor: getGroupColor(superSetID) }]} />
  ) : (
    <View style={styles.blank} />
  );

type Props = {
  row: EditListRow;
  /** True for the first row next to the bar. `end` is true for the last one. */
  start?: boolean;
  end?: boolean;
  children: ReactNode;
};

/** Shows a bar next to the rows of a group. In the redesigned look, also next to the rows of a single exercise. */
export const RowFrame = ({ row, start, end, children }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  if (allowTotalRedesign) {
    return (
      <ExerciseCell end={end} start={start}>
        {children}
      </ExerciseCell>
    );
  }
  return (
    <View style={styles.row}>
      <SuperSetBorder superSetID={row.superSetID} supersetType={row.supersetType} />
      <View style={styles.content}>{children}</View>
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { width: 4, marginHorizontal: 6 },
  blank: { width: 16 },
  row: { flexDirection: 'row' },
  content: { flex: 1 },
});
