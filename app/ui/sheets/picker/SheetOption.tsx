/*
 * Draws one selectable row with a divider below it. The component has no state of its own: the
 * parent decides whether the row is selected, which icon shows this, and what a press does.
 */
import { type AccessibilityRole, Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { Touchable } from '@/ui/buttons/Touchable';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { SheetDivider } from '@/ui/sheets/base/SheetDivider';
import { SheetItem } from '@/ui/sheets/base/SheetItem';
import { SheetTitle } from '@/ui/sheets/base/SheetTitle';

type Props = {
  text: string;
  /**
   * Should fit the kind of choice: the picker uses "radio" for one value, the multi-select sheet
   * "checkbox" for several.
   */
  accessibilityRole: AccessibilityRole;
  /**
   * Only sets `aria-checked`. It doesn't change the look, so the caller must also choose a
   * matching `icon`.
   */
  isSelected: boolean;
  /** Shows whether the row is selected. */
  icon?: ImageSourcePropType;
  onPress: () => void;
  disabled?: boolean;
  testID?: string;
};

/** A row of a sheet that the user can select. */
export const SheetOption = ({
  text,
  accessibilityRole,
  isSelected,
  icon,
  onPress,
  disabled = false,
  testID,
}: Props) => {
  const tintColor = getButtonLinkTextColor(useTheme());
  return (
    <>
      <Touchable
        accessibilityRole={accessibilityRole}
        aria-checked={isSelected}
        disabled={disabled}
        onPress={onPress}
        testID={testID}
      >
        <SheetItem>
          <View style={styles.row}>
            <View style={styles.title}>
              <SheetTitle disable={disabled}>{text}</SheetTitle>
            </View>
            {icon && <Image source={icon} style={[styles.icon, { tintColor }, disabled && styles.disabled]} />}
          </View>
        </SheetItem>
      </Touchable>
      <SheetDivider offset={16} />
    </>
  );
};

/**
 * `title` takes the free width and so keeps the icon at the right edge. `disabled` fades only the
 * icon, because `SheetTitle` gets its own `disable`.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingRight: 16 },
  title: { flex: 1 },
  icon: { width: 22, height: 22, marginLeft: 12 },
  disabled: { opacity: 0.5 },
});
