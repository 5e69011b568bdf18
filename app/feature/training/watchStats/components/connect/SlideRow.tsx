/*
 * Wraps the list for `WatchSlide` items and makes it snap by one slide width plus one gap.
 */
import { type FlatListProps, StyleSheet } from 'react-native';
import { SLIDE_WIDTH } from '@/feature/training/watchStats/components/connect/WatchSlide';
import type { WatchSlideItem } from '@/feature/training/watchStats/watchSlides';
import { FlatList } from '@/ui/screen/FlatList';

/**
 * Used for both the layout and the snapping, which must agree: 222 + 12 gives stops at 0, 234,
 * 468, each with a slide 16 from the left edge.
 */
const GAP = 12;

/** A horizontal row of slides that stops with a slide at the left edge. */
export const SlideRow = <Slide extends WatchSlideItem>(props: FlatListProps<Slide>) => (
  <FlatList
    contentContainerStyle={styles.content}
    decelerationRate="fast"
    horizontal
    keyExtractor={({ id }) => String(id)}
    showsHorizontalScrollIndicator={false}
    snapToInterval={SLIDE_WIDTH + GAP}
    {...props}
  />
);

const styles = StyleSheet.create({ content: { gap: GAP, paddingHorizontal: 16 } });
