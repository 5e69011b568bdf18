import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { GroceryCheckmark } from '@/feature/nutrition/mealPlanner/components/grocery/GroceryCheckmark';
import { getMealTypeString } from '@/feature/nutrition/mealPlanner/planDay';
import type { MealPlanSlot } from '@/feature/nutrition/mealPlanner/types/plan';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { RowLabel } from '@/ui/list/RowLabel';
import { getMarkColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  mealName: string;
  mealType: MealPlanSlot;
  recipeServingAmount: number;
  onPress: (mealType: MealPlanSlot) => void;
  isMealSelected: boolean;
};

const { mealServings } = strings.mealPlannerStrings.groceryList.groceryListSettings;

export const MealItemSelectable = ({ mealName, mealType, recipeServingAmount, onPress, isMealSelected }: Props) => {
  const color = getMarkColor(useTheme());
  return (
    <View>
      <ListTouchable
        accessibilityState={{ selected: isMealSelected }}
        onPress={() => onPress(mealType)}
        testID={getTestID(TEST_ID.GROCERY_LIST.MEAL_ITEM, mealName)}
      >
        <ListItem size={ListItem.Size.Large}>
          <View style={styles.row}>
            <View style={styles.texts}>
              <RowLabel numberOfLines={1} style={styles.name}>
                {mealName}
              </RowLabel>
              <AnimatedLabel style={styles.detail}>
                {`${getMealTypeString(mealType)}, ${mealServings(recipeServingAmount)}`}
              </AnimatedLabel>
            </View>
            <GroceryCheckmark color={color} isChecked={isMealSelected} />
          </View>
        </ListItem>
      </ListTouchable>
      <ListDivider offset={16} />
    </View>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: 16, color: dark },
  detail: { fontSize: 14, color: gray3 },
});
