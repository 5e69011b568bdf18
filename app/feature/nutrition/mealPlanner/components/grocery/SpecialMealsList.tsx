import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { SpecialMealItem } from '@/feature/nutrition/mealPlanner/components/grocery/SpecialMealItem';
import { getGroceryListSpecialFoodIds } from '@/feature/nutrition/mealPlanner/selectors/grocery';
import { HintButton } from '@/ui/buttons/action/HintButton';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { specialMealsHint, specialMealsText } = strings.mealPlannerStrings.groceryList.groceryShoppingList;

export const SpecialMealsList = () => {
  const ids = useAppSelector((state) => getGroceryListSpecialFoodIds(User.id(state))(state));
  if (!ids.length) return null;
  return (
    <View>
      <View style={styles.hint}>
        <AnimatedLabel style={styles.text}>{specialMealsText}</AnimatedLabel>
        <HintButton {...specialMealsHint} />
      </View>
      {ids.map((id) => (
        <SpecialMealItem id={id} key={id} />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  hint: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16, paddingVertical: 12 },
  text: { flexShrink: 1, fontSize: 14, color: colorTable.colors.gray3 },
});
