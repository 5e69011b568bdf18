import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { ExerciseCell } from '@/feature/training/workoutDef/components/ExerciseCell';
import type { EditListRow } from '@/feature/training/workoutTracker/components/edit/rows';

const { dividerColor, dividerColorNext } = colorTable.workoutBuilder;

/** Neighbouring groups differ in their colour. */
export const getGroupColor = (superSetID: number) => (superSetID % 2 ? dividerColor : dividerColorNext);

/** A bar beside the rows of a group, or the room for it. */
const SuperSetBorder = ({ superSetID, supersetType }: Pick<EditListRow, 'superSetID' | 'supersetType'>) =>
  superSetID && supersetType !== 'none' ? (
    <View style={[styles.bar, { backgroundColor: getGroupColor(superSetID) }]} />
  ) : (
    <View style={styles.blank} />
  );

type Props = {
  row: EditListRow;
  /** The row is the first, or the last, of an exercise on its own or of a group. */
  start?: boolean;
  end?: boolean;
  children: ReactNode;
};

/** Holds together what is done together: the rows of a group, and in the redesigned look also those of an exercise. */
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
