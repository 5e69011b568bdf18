import { useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, LayoutRectangle, ScrollView } from 'react-native';

/** Returns the props for a bar of tabs. If the tabs don't fit, the bar scrolls and keeps the selected tab in the middle. */
export const useScrollToSelected = <Value>(data: readonly { value: Value }[], selected?: Value) => {
  const bar = useRef<ScrollView>(null);
  const places = useRef<LayoutRectangle[]>([]);
  const [width, setWidth] = useState(0);
  const [rowWidth, setRowWidth] = useState(0);
  const canScroll = width > 0 && rowWidth > width;

  useEffect(() => {
    const place = places.current[data.findIndex(({ value }) => value === selected)];
    if (canScroll && place) bar.current?.scrollTo({ x: place.x + place.width / 2 - width / 2, animated: true });
  }, [canScroll, data, selected, width]);

  return {
    bar: {
      accessibilityRole: 'tablist',
      // Without this, a finger on the bar couldn't scroll the page in browsers.
      alwaysBounceHorizontal: false,
      horizontal: true,
      // The first tap selects a tab, even if the keyboard is open.
      keyboardShouldPersistTaps: 'handled',
      onContentSizeChange: setRowWidth,
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => setWidth(nativeEvent.layout.width),
      ref: bar,
      showsHorizontalScrollIndicator: false,
    } as const,
    measure:
      (index: number) =>
      ({ nativeEvent }: LayoutChangeEvent) => {
        places.current[index] = nativeEvent.layout;
      },
  };
};
