import { Image, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { mealPlannerImages } from '@/feature/nutrition/mealPlanner/mealPlannerImages';

type Props = { isChecked: boolean; color?: string };

const { checkmarkCircleChecked, checkmarkCircleUnchecked } = mealPlannerImages;

export const GroceryCheckmark = ({ isChecked, color = colorTable.colors.gray }: Props) => (
  <Image
    source={isChecked ? checkmarkCircleChecked : checkmarkCircleUnchecked}
    style={[styles.mark, { tintColor: color }]}
  />
);

const styles = StyleSheet.create({ mark: { width: 24, height: 24 } });
