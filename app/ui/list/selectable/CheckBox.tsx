/*
 * Draws a box that is filled with the theme's mark colour and ticked if selected, and otherwise
 * white with a border in that colour. Presses, the test id and the accessibility state are left to
 * `SelectionControl`.
 */
import { StyleSheet } from 'react-native';
import { colors } from '@/common/theme/colors';
import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import { Icon, IconSize } from '@/ui/images/icon/Icon';
import { SelectionControl, type SelectionControlProps } from '@/ui/list/selectable/SelectionControl';
import { getButtonColor, getButtonTextColor, getMarkColor } from '@/ui/navbar/themeColorGetters';

export const CheckBox = ({ selected, ...rest }: SelectionControlProps) => {
  const theme = useTheme();
  const color = getMarkColor(theme);
  // On a mark in the colour of the theme's buttons, the tick takes the colour of their text. On a
  // mark of another colour it is white.
  const checkColor = color === getButtonColor(theme) ? getButtonTextColor(theme) : colors.white;
  return (
    <SelectionControl
      {...rest}
      role="checkbox"
      selected={selected}
      style={[styles.box, selected ? { backgroundColor: color } : [styles.empty, { borderColor: color }]]}
    >
      {selected && <Icon color={checkColor} icon={icons.faCheck} iconSize={IconSize.Medium} transform="shrink-6" />}
    </SelectionControl>
  );
};

const styles = StyleSheet.create({
  box: { width: 24, height: 24, borderRadius: 8 },
  empty: { borderWidth: 1, backgroundColor: colors.white },
});
