import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { ScrollView } from '@/ui/screen/ScrollView';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Tag<Value> = { value: Value; label: string };
type ItemProps<Value> = { tag: Tag<Value>; active: boolean; disabled: boolean; onPress: (value: Value) => void };

const TagSelectItem = <Value extends string>({ tag, active, disabled, onPress }: ItemProps<Value>) => {
  const color = getButtonLinkTextColor(useTheme(), blue2);
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={active}
      disabled={disabled}
      hitSlop={{ top: 8, bottom: 8 }}
      onPress={() => onPress(tag.value)}
      style={[styles.item, active && { borderColor: color, backgroundColor: color }]}
      testID={getTestID(TEST_ID.TAG_SELECT.ITEM, tag.label)}
    >
      <AnimatedLabel style={[styles.label, active && styles.activeLabel]}>{tag.label}</AnimatedLabel>
    </Touchable>
  );
};

type Props<Value> = {
  data: readonly Tag<Value>[];
  value: Value;
  onChange: (value: Value) => void;
  readonly?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

/** Selects one of a few short options. */
export const TagSelect = <Value extends string>({
  data,
  value,
  onChange,
  readonly = false,
  containerStyle,
}: Props<Value>) => (
  <ScrollView
    accessibilityRole="radiogroup"
    contentContainerStyle={[styles.tags, containerStyle]}
    horizontal
    showsHorizontalScrollIndicator={false}
    style={styles.row}
  >
    {data.map((tag) => (
      <TagSelectItem active={tag.value === value} disabled={readonly} key={tag.value} onPress={onChange} tag={tag} />
    ))}
  </ScrollView>
);

const { blue2, gray3, gray6, white } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexGrow: 0 },
  tags: { gap: 8 },
  item: { paddingHorizontal: 12, borderWidth: 1, borderRadius: 12, borderColor: gray6 },
  label: { fontSize: 13, lineHeight: 20, color: gray3 },
  activeLabel: { color: white },
});
