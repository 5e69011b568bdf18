import type { LayoutChangeEvent } from 'react-native';
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { gray3, transparent } = colorTable.colors;

type Props<Value> = {
  value: Value;
  title: string;
  onPress: (value: Value) => void;
  selected?: boolean;
  disabled?: boolean;
  onLayout?: (event: LayoutChangeEvent) => void;
};

export const TabsItem = <Value,>({ value, title, onPress, selected = false, disabled, onLayout }: Props<Value>) => {
  const linkColor = getButtonLinkTextColor(useTheme());
  return (
    <Touchable
      accessibilityRole="tab"
      aria-selected={selected}
      disabled={disabled}
      onLayout={onLayout}
      onPress={() => onPress(value)}
      style={[styles.item, { borderColor: selected ? linkColor : transparent }, disabled && styles.disabled]}
      testID={getTestID(TEST_ID.TABS.ITEM, title)}
    >
      <AnimatedLabel style={[styles.label, { color: selected ? linkColor : gray3 }]}>{title}</AnimatedLabel>
    </Touchable>
  );
};

const styles = StyleSheet.create({
  item: { height: '100%', paddingHorizontal: 16, alignItems: 'center', justifyContent: 'center', borderBottomWidth: 4 },
  disabled: { opacity: 0.5 },
  label: { fontSize: 15, fontWeight: '500' },
});
