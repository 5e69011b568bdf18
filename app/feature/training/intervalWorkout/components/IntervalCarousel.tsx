import { type ReactElement, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { Hideable } from '@/platform/hideable/Hideable';
import { animate } from '@/ui/kit/motion/animate';

type Props<Item> = {
  data: readonly Item[];
  renderItem: (entry: { item: Item; index: number }) => ReactElement;
  keyExtractor: (item: Item, index: number) => string;
  currentIndex: number;
  onBeforeSnapToItem?: (index: number) => void;
  /** Called after the animation, unless `currentIndex` has changed again. */
  onSnapToItem?: (index: number) => void;
};

/**
 * A row of cards that are as wide as the window. Only `currentIndex` moves it, not the user. Only the nearest cards are
 * rendered.
 */
export const IntervalCarousel = <Item,>({
  data,
  renderItem,
  keyExtractor,
  currentIndex,
  onBeforeSnapToItem,
  onSnapToItem,
}: Props<Item>) => {
  const { width } = useWindowDimensions();
  const { allowTotalRedesign } = useFeatureFlags();
  const [position] = useState(() => new Animated.Value(currentIndex));
  const shownIndex = useRef(currentIndex);

  const begin = useEffectEvent((index: number) => onBeforeSnapToItem?.(index));
  const settle = useEffectEvent((index: number) => onSnapToItem?.(index));
  useEffect(() => {
    if (shownIndex.current === currentIndex) return;
    shownIndex.current = currentIndex;
    begin(currentIndex);
    animate(position, {
      toValue: currentIndex,
      duration: 300,
      easing: Easing.linear,
      useNativeDriver: true,
    }).start(({ finished }) => finished && settle(currentIndex));
  }, [currentIndex, position]);
  useEffect(() => () => position.stopAnimation(), [position]);

  const distance = width + (allowTotalRedesign ? 32 : 0);
  return (
    <View style={styles.row}>
      {data.map((item, index) => {
        if (Math.abs(index - currentIndex) > 1) return null;
        const isCurrent = index === currentIndex;
        const translateX = position.interpolate({
          inputRange: [index - 1, index, index + 1],
          outputRange: [distance, 0, -distance],
        });
        return (
          <Animated.View
            key={keyExtractor(item, index)}
            style={[styles.item, { width, zIndex: isCurrent ? 100 : 1, transform: [{ translateX }] }]}
          >
            <Hideable isHidden={!isCurrent} style={styles.whole}>
              {renderItem({ item, index })}
            </Hideable>
          </Animated.View>
        );
      })}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flex: 1, overflow: 'hidden' },
  item: { position: 'absolute', top: 0, bottom: 0 },
  whole: { flex: 1 },
});
