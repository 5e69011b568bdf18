import { StyleSheet, View } from 'react-native';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { MealItemSelectable } from '@/feature/nutrition/mealPlanner/components/grocery/MealItemSelectable';
import { getMealPlanDaysMeals } from '@/feature/nutrition/mealPlanner/selectors/plan';
import type { MealPlanSlot } from '@/feature/nutrition/mealPlanner/types/plan';
import { SwitchTheme } from '@/ui/form/SwitchTheme';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSectionTitle } from '@/ui/list/ListSectionTitle';

type Props = {
  day: number;
  onDaySwitch: (isOn: boolean) => void;
  onMealPress: (mealType: MealPlanSlot) => void;
  isMealSelected: (mealType: MealPlanSlot) => boolean;
  isDaySelected: boolean;
};

export const DayMealsList = ({ day, onDaySwitch, onMealPress, isMealSelected, isDaySelected }: Props) => {
  const meals = useAppSelector((state) => getMealPlanDaysMeals(User.id(state), day)(state));
  const title = strings.mealPlannerStrings.dayTab(day);
  return (
    <View>
      <View style={styles.day}>
        <ListSectionTitle text={title} uppercase />
        <SwitchTheme accessibilityLabel={title} onValueChange={onDaySwitch} value={isDaySelected} />
      </View>
      <ListDivider offset={16} />
      {meals.map(({ mealName, mealType, multiplier }) => (
        <MealItemSelectable
          isMealSelected={isMealSelected(mealType)}
          key={mealType}
          mealName={mealName}
          mealType={mealType}
          onPress={onMealPress}
          recipeServingAmount={multiplier}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  day: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: 16,
    paddingBottom: 8,
    paddingRight: 16,
  },
});
