/*
 * Puts a check box beside a FoodItem, giving the row two separate press targets: the food itself
 * and the box. The parent owns the selection. A press on the box calls onSelect whether or not the
 * food is selected, so the parent decides between adding and removing.
 */
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { FoodItem, type FoodItemProps } from '@/feature/nutrition/mealTracker/components/food/FoodItem';
import { buttonIcons } from '@/ui/buttons/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';

/**
 * The other props go to FoodItem untouched.
 */
type Props = FoodItemProps & { selected: boolean; onSelect: () => void };

const { BUTTON, VIEW } = TEST_ID.FOOD_ITEM.SELECTABLE;

/** A food with a check box. */
export const FoodItemSelectable = ({ selected, onSelect, ...food }: Props) => {
  // The icon takes the theme's link color, so it follows the theme while the backgrounds below
  // stay fixed.
  const tintColor = getButtonLinkTextColor(useTheme());
  return (
    <View style={styles.row} testID={getTestID(VIEW, food.foodName)}>
      <FoodItem {...food} />
      <Touchable
        accessibilityLabel={food.foodName}
        accessibilityRole="checkbox"
        accessibilityState={{ selected, checked: selected }}
        aria-checked={selected}
        onPress={onSelect}
        style={styles.select}
        testID={getTestID(BUTTON, food.foodName)}
      >
        <Image
          source={selected ? buttonIcons.checkFilled : buttonIcons.addCircle}
          style={[styles.icon, { tintColor }]}
        />
      </Touchable>
    </View>
  );
};

const { lightGray4, white } = colorTable.colors;

/**
 * Stretching makes the box as tall as the food beside it, so its whole column can be pressed.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'stretch', backgroundColor: white },
  select: { width: 56, alignItems: 'center', justifyContent: 'center', backgroundColor: lightGray4 },
  icon: { width: 24, height: 24 },
});
