/*
 * Draws a white ring in the theme's mark colour, with a dot in it if selected, and leaves presses
 * and state to `SelectionControl`. The role and style come after the spread props, so callers
 * can't replace them.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { useTheme } from '@/common/theme/theme';
import { SelectionControl, type SelectionControlProps } from '@/ui/list/selectable/SelectionControl';
import { getMarkColor } from '@/ui/navbar/themeColorGetters';

export const RadioButton = (props: SelectionControlProps) => {
  const color = getMarkColor(useTheme());
  return (
    <SelectionControl {...props} role="radio" style={[styles.ring, { borderColor: color }]}>
      {props.selected && <View style={[styles.dot, { backgroundColor: color }]} />}
    </SelectionControl>
  );
};

/**
 * Each radius is half the width, which makes both shapes circles. Inside the border of 2, the dot
 * of 8 has 6 free on each side.
 */
const styles = StyleSheet.create({
  ring: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 12,
    backgroundColor: colors.white,
  },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
