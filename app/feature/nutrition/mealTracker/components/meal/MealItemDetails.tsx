/*
 * Shows a meal's foods as a list, followed by foods given as free text, and leaves out whichever
 * part is empty.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import {
  MealsListFoodsList,
  type MealsListFoodsListProps,
} from '@/feature/nutrition/mealTracker/components/meal/MealsListFoodsList';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * The list itself requires `foods`, but here it may be missing: it then becomes an empty array and
 * no list is mounted. The remaining props go to the list unchanged.
 */
type Props = Omit<MealsListFoodsListProps, 'foods'> & {
  foods?: MealsListFoodsListProps['foods'];
  /** Foods as a text. */
  manualFoods?: string;
};

/** The foods of a meal. */
export const MealItemDetails = ({ foods = [], manualFoods, ...list }: Props) => (
  <View style={styles.area}>
    {foods.length > 0 && <MealsListFoodsList {...list} foods={foods} />}
    {!!manualFoods && <AnimatedLabel style={styles.text}>{manualFoods}</AnimatedLabel>}
  </View>
);

const styles = StyleSheet.create({
  area: { paddingLeft: 16 },
  text: { fontSize: 15, color: colorTable.colors.dark },
});
