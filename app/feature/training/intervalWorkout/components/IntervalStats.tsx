import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { animate } from '@/ui/kit/motion/animate';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { NumericLabel } from '@/ui/text/NumericLabel';

type Props = {
  timerProgressText: string;
  /** In percent. */
  completed: number;
  isPaused: boolean;
};
const { COMPLETED_PERCENT, REMAINING_TIME } = TEST_ID.WORKOUT_INTERVAL;

/** Shows how much of the whole interval workout is completed. */
export const IntervalStats = ({ timerProgressText, completed, isPaused }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { remaining, completed: done } = strings.workoutInterval;
  const [opacity] = useState(() => new Animated.Value(isPaused ? 0.4 : 1));
  useEffect(() => {
    const toValue = isPaused ? 0.4 : 1;
    animate(opacity, { toValue, duration: 300, easing: Easing.linear, useNativeDriver: true }).start();
  }, [isPaused, opacity]);

  const columns = [
    { title: remaining, value: timerProgressText, testID: REMAINING_TIME },
    { title: done, value: `${completed}%`, testID: COMPLETED_PERCENT },
  ];
  return (
    <Animated.View style={[styles.row, { opacity }]}>
      {columns.map(({ title, value, testID }) => (
        <Animated.View key={title} style={styles.column}>
          <AnimatedLabel allowFontScaling={false} style={styles.title}>
            {allowTotalRedesign ? title : title.toUpperCase()}
          </AnimatedLabel>
          <NumericLabel allowFontScaling={false} style={styles.value} testID={getTestID(testID)}>
            {value}
          </NumericLabel>
        </Animated.View>
      ))}
    </Animated.View>
  );
};

const { gray7, white } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  column: { flex: 1, alignItems: 'center' },
  title: { fontSize: 13, lineHeight: 18, color: gray7 },
  value: { fontSize: 26, lineHeight: 32, fontWeight: '700', fontVariant: ['tabular-nums'], color: white },
});
