import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { mealPlannerImages } from '@/feature/nutrition/mealPlanner/mealPlannerImages';
import { FOOD_DETAILS_IMAGE_SIZE } from '@/feature/nutrition/mealTracker/sizes';

type Props = {
  /** Fills its container instead of having its own height. */
  filled?: boolean;
  /** Uses the small icon, for lists. */
  thumbnail?: boolean;
};

/** Shown if a meal has no photo. */
export const MealImagePlaceholder = ({ filled = false, thumbnail = false }: Props) => {
  const size = thumbnail ? 32 : 64;
  return (
    <View style={[styles.area, filled ? styles.filled : styles.fixed]}>
      <Image source={mealPlannerImages.mealsOutline} style={[styles.icon, { width: size, height: size }]} />
    </View>
  );
};

const { gray17, lightGray4 } = colorTable.colors;

const styles = StyleSheet.create({
  area: { alignItems: 'center', justifyContent: 'center', backgroundColor: lightGray4 },
  filled: { width: '100%', height: '100%' },
  fixed: { height: FOOD_DETAILS_IMAGE_SIZE, flexShrink: 0 },
  icon: { tintColor: gray17 },
});
