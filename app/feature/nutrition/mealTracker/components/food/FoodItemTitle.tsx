/*
 * Shows a food's name on one line, followed by a badge when isUsda is set.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { FoodVerifiedBadge } from '@/feature/nutrition/mealTracker/components/serving/FoodVerifiedBadge';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

export const FoodItemTitle = ({ children, isUsda }: { children: string; isUsda: boolean }) => (
  <View style={styles.row}>
    <AnimatedLabel numberOfLines={1} style={styles.title} testID={getTestID(TEST_ID.FOOD_ITEM.TITLE, children)}>
      {children}
    </AnimatedLabel>
    {isUsda && <FoodVerifiedBadge />}
  </View>
);

/**
 * The row and the name both need flexShrink: a long name is then cut off inside the row and
 * doesn't push the badge or the calories out.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: 4 },
  title: { flexShrink: 1, fontSize: 17, color: colorTable.colors.dark },
});
