/*
 * Draws one option of a radio group: a bordered button with a name and, if given, a smaller title
 * below it. The chip keeps no state. The parent passes `selected` and has to change it after
 * `onPress`, so it's also the parent that makes sure that no two chips of a group are selected.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { toHexWithAlpha } from '@/common/theme/colorUtils';
import { useTheme } from '@/common/theme/theme';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID } from '@/ui/kit/testID/testID';
import { getMarkColor } from '@/ui/navbar/themeColorGetters';
import { AnimatedLabel } from '@/ui/text/AnimatedLabel';
import { Sp } from '@/ui/text/Typography';

type Props = {
  name: string;
  title?: string;
  selected: boolean;
  onPress: () => void;
  /**
   * Applied last, so it overrides the chip's own padding and even the border and background of the
   * selected look.
   */
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** An option in a group in which only one option can be selected. */
export const Chip = ({ name, title, selected, onPress, style, testID }: Props) => {
  const theme = useTheme();
  const accent = getMarkColor(theme, theme.accentColor);
  // Colours the name and the title alike. The border and the tinted background change only for a
  // selected chip.
  const color = selected ? accent : colorTable.colors.dark;
  return (
    <Touchable
      accessibilityRole="radio"
      accessibilityState={{ checked: selected }}
      onPress={onPress}
      style={[styles.chip, selected && { borderColor: accent, backgroundColor: toHexWithAlpha(accent) }, style]}
      testID={getTestID(testID, name)}
    >
      <Sp numberOfLines={1} style={{ color }}>
        {name}
      </Sp>
      {title && (
        <AnimatedLabel adjustsFontSizeToFit numberOfLines={1} style={[styles.title, { color }]}>
          {title}
        </AnimatedLabel>
      )}
    </Touchable>
  );
};

const styles = StyleSheet.create({
  chip: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 40,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colorTable.colors.divider,
  },
  title: { fontSize: 11 },
});
