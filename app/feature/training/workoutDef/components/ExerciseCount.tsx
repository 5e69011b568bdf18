import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { icons } from '@/common/theme/icons';
import { RECORD_TYPES, type WorkoutExercise } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import { Icon } from '@/ui/images/icon/Icon';
import { Sp } from '@/ui/text/Typography';

/** Shows the number of exercises, without rests. Renders nothing in the classic look. */
export const ExerciseCount = ({ exercises }: { exercises: readonly WorkoutExercise[] }) => {
  if (!useFeatureFlags().allowTotalRedesign) return null;
  const count = exercises.filter(({ def }) => def.recordType !== RECORD_TYPES.REST).length;
  return (
    <View style={styles.row}>
      <Icon icon={icons.farDumbell} />
      <Sp>{strings.workoutPreview.exercisesCount(count)}</Sp>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 36, paddingHorizontal: 16 },
});
