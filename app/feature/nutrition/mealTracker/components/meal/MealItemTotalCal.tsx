/*
 * Shows a calorie total as a short label. The number isn't rounded here, so the parent has to
 * prepare it for display.
 */
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

export const MealItemTotalCal = ({ totalCal }: { totalCal: number }) => (
  <AnimatedLabel style={styles.total}>{strings.mealTrackerStrings.totalCal(totalCal)}</AnimatedLabel>
);

const styles = StyleSheet.create({ total: { fontSize: 13, fontWeight: '500', color: colorTable.colors.dark } });
