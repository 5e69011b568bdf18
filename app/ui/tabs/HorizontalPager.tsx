import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { FlatList, type ListRenderItem, StyleSheet, View } from 'react-native';
import { FooterPagination } from '@/ui/tabs/FooterPagination';

export type PagerHandle = { scrollToIndex: (index: number) => void };

type Props<Page> = {
  data: readonly Page[];
  keyExtractor: (page: Page, index: number) => string;
  renderItem: ListRenderItem<Page>;
  pageWidth: number;
  hidePageIndicator?: boolean;
  /** Called with the current page at every scroll event, even if the page hasn't changed. */
  onPageChange?: (index: number) => void;
  controlRef?: Ref<PagerHandle>;
};

/** Pages side by side. A swipe moves by one page. */
export const HorizontalPager = <Page,>({
  data,
  keyExtractor,
  renderItem,
  pageWidth,
  hidePageIndicator,
  onPageChange,
  controlRef,
}: Props<Page>) => {
  const list = useRef<FlatList<Page>>(null);
  const [activePage, setActivePage] = useState(0);
  const hasPages = data.length > 1;
  const shown = useRef({ page: 0, pageWidth });
  /**
   * Scrolls back to the current page after a tablet was turned. The pages then have another width, so the old scroll position
   * is between two of them.
   */
  const returnToPage = (width: number) => {
    // Wait until all pages have their new width, because they get it one after the other.
    if (shown.current.pageWidth === pageWidth || width < data.length * pageWidth - 1) return;
    shown.current.pageWidth = pageWidth;
    list.current?.scrollToOffset({ offset: shown.current.page * pageWidth, animated: false });
  };

  useImperativeHandle(controlRef, () => ({
    scrollToIndex: (index) => list.current?.scrollToOffset({ offset: index * pageWidth, animated: true }),
  }));

  return (
    <View style={styles.container}>
      <FlatList
        // Turns bouncing off for a single page, so that a finger on it can scroll the screen around it.
        alwaysBounceHorizontal={hasPages}
        data={data}
        decelerationRate="fast"
        disableIntervalMomentum
        getItemLayout={(_, index) => ({ index, length: pageWidth, offset: index * pageWidth })}
        horizontal
        keyboardShouldPersistTaps="handled"
        keyExtractor={keyExtractor}
        onContentSizeChange={returnToPage}
        onScroll={({ nativeEvent }) => {
          if (shown.current.pageWidth !== pageWidth) return;
          const page = Math.round(nativeEvent.contentOffset.x / pageWidth);
          shown.current.page = page;
          setActivePage(page);
          onPageChange?.(page);
        }}
        ref={list}
        renderItem={(info) => <View style={[{ width: pageWidth }, snapping.page]}>{renderItem(info)}</View>}
        scrollEventThrottle={16}
        showsHorizontalScrollIndicator={false}
        snapToAlignment="start"
        snapToInterval={pageWidth}
        style={snapping.list}
      />
      {hasPages && !hidePageIndicator && (
        <FooterPagination active={activePage} number={data.length} style={styles.pages} />
      )}
    </View>
  );
};

/** Makes the list stop at whole pages in browsers, which support this only through styles. */
const snapping: Record<'list' | 'page', object> = {
  list: { scrollSnapType: 'x mandatory' },
  page: { scrollSnapAlign: 'start', scrollSnapStop: 'always' },
};

const styles = StyleSheet.create({
  container: { flex: 1 },
  pages: { position: 'absolute', bottom: 10, alignSelf: 'center' },
});
