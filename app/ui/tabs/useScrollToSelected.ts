import { useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, LayoutRectangle, ScrollView } from 'react-native';

/** For a bar of tabs: where they don't fit it can be scrolled, and keeps the selected one in its middle. */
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
      // A bar that can't be scrolled at all would keep browsers from scrolling the page under the finger.
      alwaysBounceHorizontal: false,
      horizontal: true,
      // A tab is chosen by the first tap, also while the keyboard is up.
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
