import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { strings } from '@/core/strings/strings';
import { OptionRow, ValueLink } from '@/feature/training/exerciseLibrary/edit/components/OptionRow';
import { PressableValue } from '@/feature/training/exerciseLibrary/edit/components/PressableValue';
import type { OptionProps } from '@/feature/training/exerciseLibrary/edit/components/types';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { Scp } from '@/ui/text/Typography';

const testID = TEST_ID.MANAGE_EXERCISE.TYPE_BUTTON;
const { label } = strings.manageExercise.options.type;

export const ExerciseOptionsRecordType = ({ value, ...press }: OptionProps) => {
  const { allowTotalRedesign } = useFeatureFlags();
  if (!allowTotalRedesign) {
    return <OptionRow caption={label}>{!!value && <ValueLink {...press} testID={testID} text={value} />}</OptionRow>;
  }
  return (
    <View style={styles.section}>
      <Scp>{label}</Scp>
      <PressableValue {...press} testID={testID} variant="h6">
        {value}
      </PressableValue>
    </View>
  );
};

const styles = StyleSheet.create({ section: { gap: 4, paddingHorizontal: 16, paddingTop: 24 } });
