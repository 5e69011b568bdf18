import type { Ref } from 'react';
import { type FlatListProps, FlatList as PlatformFlatList } from 'react-native';
import { Scroller, useScroller } from '@/ui/screen/useScroller';
import { WINDOW_SIZE } from '@/ui/screen/windowSize';

export type FlatList<Row = any> = PlatformFlatList<Row>;
type Props<Row> = FlatListProps<Row> & { ref?: Ref<PlatformFlatList<Row>> };

/** A long list that fills a screen: see `ScrollView`. Users often type to search in it, so dragging it closes the keyboard. */
export const FlatList = <Row,>(props: Props<Row>) => {
  // Only a list with a `ListEmptyComponent` can count as empty. Without one, the header may be the whole content, as on a home
  // screen.
  const isEmpty = !props.data?.length && !!props.ListEmptyComponent;
  const keyboardDismissMode = props.horizontal ? 'none' : 'on-drag';
  const scroller = useScroller({ keyboardDismissMode, ...props, isEmpty });
  return (
    <Scroller horizontal={props.horizontal}>
      <PlatformFlatList windowSize={WINDOW_SIZE} {...props} {...scroller} />
    </Scroller>
  );
};
