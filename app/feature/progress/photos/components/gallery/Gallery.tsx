import { type ReactNode, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { snapPoint } from '@/feature/progress/photos/components/gallery/snapPoint';
import type { Turn } from '@/feature/progress/photos/components/gallery/useTurnedLayout';
import { Hideable } from '@/platform/hideable/Hideable';

const springConfig = { damping: 800, mass: 1, stiffness: 250 };

/** In points. A swipe starts after the finger has moved this far towards the next or the previous page. */
const START: [number, number] = [-10, 10];
/** In points. A swipe is cancelled after the finger has moved this far at a right angle to the row of pages. */
const ASIDE: [number, number] = [-20, 20];

type Props<Item> = {
  data: readonly Item[];
  keyExtractor: (item: Item) => string;
  index: number;
  onIndexChange: (index: number) => void;
  /** Must stay the same while the gallery is mounted. */
  itemWidth: number;
  /** The angle by which the gallery is rotated. Touches are reported without this rotation, so swipes must be converted. */
  turn: Turn;
  renderItem: (item: Item) => ReactNode;
};

/** Pages that the user swipes one at a time. Only the current page and its neighbours are rendered. */
export const Gallery = <Item,>({
  data,
  keyExtractor,
  index,
  onIndexChange,
  itemWidth,
  turn,
  renderItem,
}: Props<Item>) => {
  const page = useSharedValue(index);
  const offset = useSharedValue(-index * itemWidth);
  const start = useSharedValue(0);
  const last = data.length - 1;

  useLayoutEffect(() => {
    if (page.get() === index) return;
    page.set(index);
    offset.set(withSpring(-index * itemWidth, springConfig));
  }, [index, itemWidth, offset, page]);

  const along = (x: number, y: number) => {
    'worklet';
    return turn === 0 ? x : Math.sign(turn) * y;
  };
  // Call these methods directly on `Gesture.Pan()`. Only then are the callbacks compiled to worklets, which run beside the
  // app's own code.
  const pan = Gesture.Pan()
    .maxPointers(1)
    .onStart(() => start.set(offset.get()))
    .onUpdate(({ translationX, translationY }) => offset.set(start.get() + along(translationX, translationY)))
    .onEnd(({ velocityX, velocityY }) => {
      const current = page.get();
      const pages = [current - 1, current, current + 1].filter((one) => one >= 0 && one <= last);
      const speed = along(velocityX, velocityY);
      const target = snapPoint(
        offset.get(),
        speed,
        pages.map((one) => -one * itemWidth),
      );
      const next = Math.round(-target / itemWidth);
      offset.set(withSpring(target, springConfig));
      if (next === current) return;
      page.set(next);
      scheduleOnRN(onIndexChange, next);
    });
  if (turn === 0) pan.activeOffsetX(START).failOffsetY(ASIDE);
  else pan.activeOffsetY(START).failOffsetX(ASIDE);
  const stripStyle = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));

  return (
    <GestureDetector gesture={pan}>
      <View style={[styles.window, { width: itemWidth }]}>
        <Animated.View style={[StyleSheet.absoluteFill, stripStyle]}>
          {[index - 1, index, index + 1]
            .filter((place) => place in data)
            .map((place) => (
              <Hideable
                isHidden={place !== index}
                key={keyExtractor(data[place])}
                style={[styles.page, { left: place * itemWidth, width: itemWidth }]}
              >
                {renderItem(data[place])}
              </Hideable>
            ))}
        </Animated.View>
      </View>
    </GestureDetector>
  );
};

const styles = StyleSheet.create({
  window: { flex: 1, overflow: 'hidden' },
  page: { position: 'absolute', top: 0, bottom: 0 },
});
