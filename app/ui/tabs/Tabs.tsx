import { useEffect, useRef, useState } from 'react';
import { type LayoutRectangle, ScrollView, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { TabsItem } from '@/ui/tabs/TabsItem';

type Props<Value> = {
  /** No two with the same title and value. */
  data: readonly { title: string; value: Value }[];
  selected?: Value;
  onChange: (value: Value) => void;
  backgroundColor?: string;
  disabled?: boolean;
};

/** A bar of tabs. Where they don't fit it scrolls, and keeps the selected one in its middle. */
export const Tabs = <Value,>({
  data,
  selected,
  onChange,
  backgroundColor = colorTable.colors.lightGray4,
  disabled,
}: Props<Value>) => {
  const bar = useRef<ScrollView>(null);
  const places = useRef<LayoutRectangle[]>([]);
  const [width, setWidth] = useState(0);
  const [rowWidth, setRowWidth] = useState(0);
  const canScroll = width > 0 && rowWidth > width;

  useEffect(() => {
    const place = places.current[data.findIndex(({ value }) => value === selected)];
    if (canScroll && place) bar.current?.scrollTo({ x: place.x + place.width / 2 - width / 2, animated: true });
  }, [canScroll, data, selected, width]);

  return (
    <ScrollView
      accessibilityRole="tablist"
      contentContainerStyle={styles.row}
      horizontal
      onContentSizeChange={setRowWidth}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      ref={bar}
      scrollEnabled={canScroll}
      showsHorizontalScrollIndicator={false}
      style={[styles.bar, { backgroundColor }]}
    >
      {data.map(({ title, value }, index) => (
        <TabsItem
          key={`${title} ${value}`}
          disabled={disabled}
          onLayout={({ nativeEvent }) => {
            places.current[index] = nativeEvent.layout;
          }}
          onPress={onChange}
          selected={value === selected}
          title={title}
          value={value}
        />
      ))}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  bar: { height: 48, flexGrow: 0, flexShrink: 0 },
  row: { alignItems: 'center' },
});
