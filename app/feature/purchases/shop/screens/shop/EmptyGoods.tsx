/*
 * Tells the member that a shop list has no items. The shop tabs use it as their empty state, and
 * both designs show the same two texts.
 */
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { shopImages } from '@/feature/purchases/shop/images';
import { XolNullScreen } from '@/ui/nullScreen/reimagine/XolNullScreen';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { noData, noDataClub } = strings.xolShopStrings;
const { dark, gray3, white } = colorTable.colors;

/**
 * The hook runs on each render as the condition itself, so the choice of design doesn't change the
 * hook order. The redesign joins the two texts into one title with a space, while the classic
 * design gives each its own line and style.
 */
export const EmptyGoods = () =>
  useFeatureFlags().allowTotalRedesign ? (
    <XolNullScreen icon={shopImages.emptyProduct} style={styles.ground} title={`${noData} ${noDataClub}`} />
  ) : (
    <View style={styles.lines}>
      <AnimatedLabel style={styles.first}>{noData}</AnimatedLabel>
      <AnimatedLabel style={styles.second}>{noDataClub}</AnimatedLabel>
    </View>
  );

const styles = StyleSheet.create({
  ground: { backgroundColor: white },
  lines: { alignItems: 'center', gap: 4, paddingVertical: 32, paddingHorizontal: 24 },
  first: { fontSize: 17, fontWeight: 'bold', textAlign: 'center', color: dark },
  second: { fontSize: 15, textAlign: 'center', color: gray3 },
});
