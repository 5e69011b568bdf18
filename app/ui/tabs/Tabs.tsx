import { ScrollView, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { column } from '@/ui/screen/screenSize';
import { TabsItem } from '@/ui/tabs/TabsItem';
import { useScrollToSelected } from '@/ui/tabs/useScrollToSelected';

export type TabsProps<Value> = {
  /** No two tabs may have the same title and value. */
  data: readonly { title: string; value: Value }[];
  selected?: Value;
  onChange: (value: Value) => void;
  backgroundColor?: string;
  disabled?: boolean;
};

/** A bar of tabs. If they don't fit, the bar scrolls and keeps the selected tab in the middle. */
export const Tabs = <Value,>({
  data,
  selected,
  onChange,
  backgroundColor = colorTable.colors.lightGray4,
  disabled,
}: TabsProps<Value>) => {
  const { bar, measure } = useScrollToSelected(data, selected);
  return (
    <View style={{ backgroundColor }}>
      <ScrollView {...bar} contentContainerStyle={styles.row} style={styles.bar}>
        {data.map(({ title, value }, index) => (
          <TabsItem
            key={`${title} ${value}`}
            disabled={disabled}
            onLayout={measure(index)}
            onPress={onChange}
            selected={value === selected}
            title={title}
            value={value}
          />
        ))}
      </ScrollView>
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { ...column, height: 48, flexGrow: 0, flexShrink: 0 },
  row: { alignItems: 'center' },
});
