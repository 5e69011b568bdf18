import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';

type Props = {
  /** `start` is true for the first row next to the bar, and `end` for the last one. */
  start?: boolean;
  end?: boolean;
  hide?: boolean;
  children: ReactNode;
};

/** In the redesigned look, shows a bar at the left edge of a workout's row. */
export const ExerciseCell = ({ start = false, end = false, hide = false, children }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  if (!allowTotalRedesign || hide) return children;
  return (
    <View>
      {children}
      <View style={[styles.bar, start && styles.start, end && styles.end]} />
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { position: 'absolute', top: 0, bottom: 0, left: 0, width: 4, backgroundColor: colors.blue[500] },
  start: { borderTopRightRadius: 8 },
  end: { borderBottomRightRadius: 8 },
});
