import { StyleSheet, View } from 'react-native';
import { formatClockTime } from '@/common/dates/timeHelpers';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { useGetAdaptiveStyles } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { NumericLabel } from '@/ui/text/NumericLabel';

type Props = {
  exerciseName: string;
  /** In seconds. */
  exerciseTime: number;
  exerciseTarget?: string;
};
const { NAME, TARGET, TIME } = TEST_ID.WORKOUT_INTERVAL.EXERCISE;

/**
 * The name, the target and the remaining time of the current exercise. In the redesigned look, the name and the target are
 * shown above the picture instead.
 */
export const ExerciseContent = ({ exerciseName, exerciseTime, exerciseTarget = '' }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  return (
    <View style={useGetAdaptiveStyles(styles, 'block')}>
      {!allowTotalRedesign && (
        <AnimatedLabel allowFontScaling={false} numberOfLines={1} style={styles.name} testID={getTestID(NAME)}>
          {exerciseName}
        </AnimatedLabel>
      )}
      {!allowTotalRedesign && exerciseTarget !== '' && (
        <AnimatedLabel allowFontScaling={false} numberOfLines={1} style={styles.target} testID={getTestID(TARGET)}>
          {exerciseTarget}
        </AnimatedLabel>
      )}
      <NumericLabel allowFontScaling={false} style={styles.time} testID={getTestID(TIME)}>
        {formatClockTime(exerciseTime)}
      </NumericLabel>
    </View>
  );
};

const { dark, infoText } = colorTable.colors;

const styles = StyleSheet.create({
  block: { justifyContent: 'flex-end', paddingHorizontal: 16, paddingTop: 8 },
  blockLG: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16, paddingTop: 16 },
  name: { fontSize: 22, lineHeight: 28, fontWeight: '700', color: dark },
  target: { fontSize: 16, lineHeight: 22, color: infoText },
  time: { fontSize: 64, lineHeight: 72, fontWeight: '700', fontVariant: ['tabular-nums'], color: dark },
});
