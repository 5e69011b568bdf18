import { StyleSheet } from 'react-native';
import { Menu, MenuOptions, MenuTrigger } from 'react-native-popup-menu';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { MenuOption } from '@/ui/menus/MenuOption';
import { getMarkColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { value: number; onSelect: (value: number) => void };

const { numOfPeople, singlePersonLabel } = strings.mealPlannerStrings.groceryList.groceryListSettings;
const { OPTION, TRIGGER } = TEST_ID.GROCERY_LIST.NUMBER_OF_PEOPLE_MENU;
const choices = [1, 2, 3, 4, 5, 6];
const labelOf = (count: number) => (count === 1 ? singlePersonLabel : String(count));

export const NumberOfPeopleMenu = ({ value, onSelect }: Props) => {
  const color = getMarkColor(useTheme());
  return (
    <Menu onSelect={onSelect}>
      <MenuTrigger
        customStyles={{
          TriggerTouchableComponent: Touchable,
          triggerTouchable: { accessibilityLabel: `${numOfPeople}: ${labelOf(value)}` },
        }}
        testID={getTestID(TRIGGER)}
      >
        <AnimatedLabel style={[styles.value, { color }]}>{labelOf(value)}</AnimatedLabel>
      </MenuTrigger>
      <MenuOptions>
        {choices.map((count) => (
          <MenuOption key={count} value={count}>
            <AnimatedLabel style={styles.option} testID={getTestID(OPTION, labelOf(count))}>
              {labelOf(count)}
            </AnimatedLabel>
          </MenuOption>
        ))}
      </MenuOptions>
    </Menu>
  );
};

const styles = StyleSheet.create({
  value: { paddingVertical: 10, fontSize: 17, textAlign: 'right' },
  option: { padding: 8, fontSize: 17, color: colorTable.colors.dark },
});
