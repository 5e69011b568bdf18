import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import type { PersonalBestItem } from '@/common/workouts/personalBests';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useTypographyVariants } from '@/ui/text/useTypographyVariants';
import { ValueWithUnit } from '@/ui/text/ValueWithUnit';

type Props = Pick<PersonalBestItem, 'attribute' | 'value' | 'unit'>;

export const BestStatItem = ({ attribute, value, unit }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { h6 } = useTypographyVariants();
  const redesigned = allowTotalRedesign && styles.redesigned;
  return (
    <View style={styles.row}>
      <AnimatedLabel numberOfLines={1} style={[styles.label, redesigned]} variant={h6}>
        {attribute}
      </AnimatedLabel>
      <ValueWithUnit
        unit={unit}
        unitStyles={[styles.unit, redesigned]}
        value={value}
        valueStyles={[styles.value, redesigned]}
        withNumericLabel
      />
    </View>
  );
};

const { bestStatUnit, bestStatValue, noStats } = colorTable.cardioDetails;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between' },
  label: { flexShrink: 1, marginRight: 12, fontSize: 15, color: noStats },
  value: { color: bestStatValue },
  unit: { fontSize: 12, color: bestStatUnit },
  redesigned: { color: colors.black },
});
