/*
 * Shows a fixed warning text beside an icon in an outlined box. It has no props and reads no
 * state, so the decision whether the meals fit is made where it is rendered. Icon and border share
 * one orange, and the text wraps in the remaining width.
 */
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { mealPlannerImages } from '@/feature/nutrition/mealPlanner/mealPlannerImages';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

export const MealsDontFitWarning = () => (
  <View style={styles.box}>
    <Image source={mealPlannerImages.warningOutline} style={styles.icon} />
    <AnimatedLabel style={styles.text}>{strings.mealPlannerStrings.swapMeal.mealsDontFitGoal}</AnimatedLabel>
  </View>
);

const { dark, orange } = colorTable.colors;

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginHorizontal: 16,
    marginVertical: 8,
    padding: 10,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: orange,
  },
  icon: { width: 16, height: 16, tintColor: orange },
  text: { flex: 1, fontSize: 13, color: dark },
});
