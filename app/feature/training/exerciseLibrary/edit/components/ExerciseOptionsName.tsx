import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { strings } from '@/core/strings/strings';
import { OptionRow, ValueLink } from '@/feature/training/exerciseLibrary/edit/components/OptionRow';
import { PressableValue } from '@/feature/training/exerciseLibrary/edit/components/PressableValue';
import type { OptionProps } from '@/feature/training/exerciseLibrary/edit/components/types';
import { TEST_ID } from '@/ui/kit/testID/testID';

const testID = TEST_ID.MANAGE_EXERCISE.NAME_BUTTON;

export const ExerciseOptionsName = ({ value, ...press }: OptionProps) => {
  const { allowTotalRedesign } = useFeatureFlags();
  if (!allowTotalRedesign) {
    return (
      <OptionRow caption={strings.manageExercise.options.name.label}>
        {!!value && <ValueLink {...press} testID={testID} text={value} />}
      </OptionRow>
    );
  }
  if (!value) return null;
  return (
    <View style={styles.heading}>
      <PressableValue {...press} testID={testID} variant="h4">
        {value}
      </PressableValue>
    </View>
  );
};

const styles = StyleSheet.create({ heading: { paddingHorizontal: 16, paddingTop: 24 } });
