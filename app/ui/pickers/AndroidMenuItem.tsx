import { Image, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { ListItem } from '@/ui/list/ListItem';
import { MenuOption } from '@/ui/menus/MenuOption';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { pickerImages } from '@/ui/pickers/images';
import type { PickerChoice } from '@/ui/pickers/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

export const AndroidPickerListHeight = 48;

/** An option in the menu of an Android picker. */
export const AndroidMenuItem = ({ value, label, selected }: PickerChoice & { selected: boolean }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const tintColor = getButtonLinkTextColor(useTheme());
  return (
    <MenuOption
      customStyles={{
        optionTouchable: { accessibilityRole: 'radio', 'aria-checked': selected },
        optionWrapper: styles.option,
      }}
      value={value}
    >
      <ListItem size={ListItem.Size.Small} transparent>
        <View style={styles.row}>
          <AnimatedLabel numberOfLines={2} style={styles.label}>
            {label}
          </AnimatedLabel>
          {selected && (
            <Image source={pickerImages.checkmark} style={[styles.check, allowTotalRedesign && { tintColor }]} />
          )}
        </View>
      </ListItem>
    </MenuOption>
  );
};

const styles = StyleSheet.create({
  option: { height: AndroidPickerListHeight, padding: 0 },
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1, fontSize: 16, color: colorTable.colors.dark },
  check: { width: 16, height: 16, marginLeft: 16 },
});
