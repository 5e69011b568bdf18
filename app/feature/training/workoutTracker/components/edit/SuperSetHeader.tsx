/*
 * Renders the two kinds of heading for grouped exercises: one for the whole group and one for a
 * single set or round. Both take the fields of a list row as their props and pick between a
 * redesigned and a classic look by the same feature flag. In the classic look, the text has the
 * color of the group.
 */
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { superSetTitle } from '@/common/workouts/groups';
import { WorkoutType } from '@/common/workouts/types';
import { getGroupColor } from '@/feature/training/workoutTracker/components/edit/RowFrame';
import type { EditListRow } from '@/feature/training/workoutTracker/components/edit/rows';
import { useWorkoutType } from '@/feature/training/workoutTracker/components/edit/useExercise';
import { useSetName } from '@/feature/training/workoutTracker/components/edit/useSetName';
import { TEST_ID } from '@/ui/kit/testID/testID';
import Label from '@/ui/text/AnimatedLabel';
import { H6 } from '@/ui/text/Typography';

/** The title of a group, with its number of sets or rounds. */
export const SuperSetHeader = (row: EditListRow) => {
  // The row holds no workout type, so it is read from the store. While the store has none, the
  // title is built as for a regular workout.
  const title = superSetTitle(useWorkoutType(row) ?? WorkoutType.WorkoutRegular, row);
  const { allowTotalRedesign } = useFeatureFlags();
  // Shared by both looks, so a test finds the title whatever the flag says.
  const testID = TEST_ID.WORKOUT_TRACKER.SUPERSET_TITLE;
  return allowTotalRedesign ? (
    <View style={styles.panel}>
      <H6 testID={testID}>{title}</H6>
    </View>
  ) : (
    <Label style={[styles.title, { color: getGroupColor(row.superSetID) }]} testID={testID}>
      {title}
    </Label>
  );
};

/** The header before each set or round of a group. */
export const SetHeader = (row: EditListRow) => {
  // `setIndex` starts with 0, so a row with `setIndex` 1 gets the name followed by 2.
  const title = `${useSetName(row)} ${row.setIndex + 1}`;
  const { allowTotalRedesign } = useFeatureFlags();
  return allowTotalRedesign ? (
    <H6 style={styles.set}>{title}</H6>
  ) : (
    <Label style={[styles.title, { color: getGroupColor(row.superSetID) }]}>{title}</Label>
  );
};

const styles = StyleSheet.create({
  panel: { padding: 12, paddingLeft: 16, backgroundColor: colors.gray[200] },
  set: { marginTop: 16, paddingHorizontal: 16 },
  title: { height: 26, fontSize: 17, lineHeight: 26, fontWeight: '500' },
});
