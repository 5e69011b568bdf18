/*
 * Shows the short text beside a food's title, such as its calories.
 */
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

export const FoodItemSubtitle = ({ children }: { children: string }) => (
  <AnimatedLabel style={styles.subtitle} testID={getTestID(TEST_ID.FOOD_ITEM.SUBTITLE)}>
    {children}
  </AnimatedLabel>
);

/**
 * Shrinking is off, so a long title gives way and this text stays whole.
 */
const styles = StyleSheet.create({
  subtitle: { flexShrink: 0, marginLeft: 10, fontSize: 13, color: colorTable.colors.gray },
});
