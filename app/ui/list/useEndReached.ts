import { useEffect, useEffectEvent, useRef } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** Milliseconds in which new rows are drawn and measured. */
const DRAWING = 200;

/**
 * Props of a list that loads its data by pages. Lists tell of their end only while they scroll and once their last rows are
 * drawn, so a short page or a fast flick would leave the reader at an end that isn't one. Here each state of the data asks
 * once, and again when the reader comes back to the end.
 */
export const useEndReached = (data: readonly unknown[], onEndReached: () => void, threshold = 0.5) => {
  const place = useRef({ list: 0, content: 0, offset: 0 });
  const asked = useRef<readonly unknown[]>(undefined);
  const look = (change: Partial<typeof place.current>) => {
    const { list, content, offset } = Object.assign(place.current, change);
    if (!list || !data.length) return;
    if (content - list - offset > list * threshold) asked.current = undefined;
    else if (asked.current !== data) {
      asked.current = data;
      onEndReached();
    }
  };
  const lookAgain = useEffectEvent(() => look({}));
  // Rows that don't fill a tall list change nothing about its size.
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is new data that is looked at.
  useEffect(() => {
    const drawn = setTimeout(lookAgain, DRAWING);
    return () => clearTimeout(drawn);
  }, [data]);
  return {
    onContentSizeChange: (_width: number, height: number) => look({ content: height }),
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => look({ list: nativeEvent.layout.height }),
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
      look({ offset: nativeEvent.contentOffset.y }),
    scrollEventThrottle: 100,
  };
};
