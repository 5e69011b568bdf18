/*
 * Heads the shop with the name of the service that couldn't be paid for, the reason and a hint to
 * pick a product. The props are a whole ShopServicesFilter, which ShopServicesScreen spreads into
 * this component.
 */
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import type { ShopServicesFilter } from '@/feature/purchases/shop/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { noSessionCredits, selectAProductBelow, youHaveNoSession } = strings.xolShopStrings;

/** Shows which appointment or class needs a session. */
export const ShopServiceHeader = ({ serviceName, filterTitle }: ShopServicesFilter) => {
  const { allowTotalRedesign } = useFeatureFlags();
  // The redesign puts the filter title into its sentence, in lower case because it lands in
  // running text: "Class" becomes "class". The classic design uses a fixed sentence and doesn't
  // read filterTitle. It also adds its own background, which the redesign leaves out.
  return (
    <View style={[styles.block, !allowTotalRedesign && styles.ground]}>
      <AnimatedLabel accessibilityRole="header" style={styles.title}>
        {serviceName}
      </AnimatedLabel>
      <AnimatedLabel style={styles.reason}>
        {allowTotalRedesign ? noSessionCredits(filterTitle.toLowerCase()) : youHaveNoSession}
      </AnimatedLabel>
      <AnimatedLabel style={styles.hint}>{selectAProductBelow}</AnimatedLabel>
    </View>
  );
};

const { dark, dashboardBg, gray3 } = colorTable.colors;

/**
 * The title is capitalized for display alone, so serviceName keeps its original spelling.
 */
const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: 4, paddingVertical: 20, paddingHorizontal: 16 },
  ground: { backgroundColor: dashboardBg },
  title: {
    fontSize: 20,
    lineHeight: 26,
    fontWeight: '900',
    textAlign: 'center',
    color: dark,
    textTransform: 'capitalize',
  },
  reason: { fontSize: 16, lineHeight: 22, fontWeight: 'bold', textAlign: 'center', color: dark },
  hint: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: gray3 },
});
