/*
 * Draws an amount in large type with its frequency in small type beside it. Callers pass both as
 * finished texts, and only the frequency is changed here, by `capitalizeFirstLetter` in the
 * redesign.
 */
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { capitalizeFirstLetter } from '@/core/strings/capitalizeFirstLetter';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { NumericLabel } from '@/ui/text/NumericLabel';

/** "$59.00 per month" */
export const PlanPrice = ({ amount, frequency }: { amount: string; frequency: string }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  return (
    <View style={styles.price}>
      <NumericLabel style={styles.amount}>{amount}</NumericLabel>
      <AnimatedLabel style={styles.frequency}>
        {allowTotalRedesign ? capitalizeFirstLetter(frequency) : frequency}
      </AnimatedLabel>
    </View>
  );
};

const { dark, gray3 } = colorTable.colors;

/**
 * Both texts stand on one baseline in spite of their different sizes. A frequency that doesn't fit
 * beside the amount wraps below it.
 */
const styles = StyleSheet.create({
  price: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 },
  amount: { fontSize: 28, lineHeight: 36, fontWeight: '900', color: dark },
  frequency: { fontSize: 14, color: gray3 },
});
