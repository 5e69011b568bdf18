import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import type { CompoundBestItem } from '@/common/workouts/personalBests';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useTypographyVariants } from '@/ui/text/useTypographyVariants';
import { ValueWithUnit } from '@/ui/text/ValueWithUnit';

/** Shows a best result that consists of several values, with one line for each value. */
export const BestStatItemCompound = ({ stats }: Pick<CompoundBestItem, 'stats'>) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { h6 } = useTypographyVariants();
  const redesigned = allowTotalRedesign && styles.redesigned;
  const value = [styles.value, redesigned];
  return (
    <View style={styles.lines}>
      {stats.map(({ attribute, value: amount, unit }) => (
        <View key={attribute} style={styles.line}>
          <AnimatedLabel style={value} variant={h6}>
            {attribute}
          </AnimatedLabel>
          <ValueWithUnit unit={`${unit} `} unitStyles={value} value={` ${amount}`} valueStyles={value} />
        </View>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  lines: { gap: 12 },
  line: { flexDirection: 'row', alignItems: 'baseline' },
  value: { paddingTop: 0, fontSize: 20, color: colorTable.cardioDetails.noStats },
  redesigned: { color: colors.black },
});
