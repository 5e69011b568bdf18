import type { Ref } from 'react';
import { type FlatListProps, FlatList as PlatformFlatList } from 'react-native';
import { Scroller, useScroller } from '@/ui/screen/useScroller';
import { WINDOW_SIZE } from '@/ui/screen/windowSize';

export type FlatList<Row = any> = PlatformFlatList<Row>;
type Props<Row> = FlatListProps<Row> & { ref?: Ref<PlatformFlatList<Row>> };

/**
 * A long list that is a screen's content: see `ScrollView`. Mostly one types to search it, so whoever drags it has the
 * keyboard out of the way.
 */
export const FlatList = <Row,>(props: Props<Row>) => {
  // Without rows, what stands above them may be all there is, as on a home.
  const isEmpty = !props.data?.length && !!props.ListEmptyComponent;
  const keyboardDismissMode = props.horizontal ? 'none' : 'on-drag';
  const scroller = useScroller({ keyboardDismissMode, ...props, isEmpty });
  return (
    <Scroller horizontal={props.horizontal}>
      <PlatformFlatList windowSize={WINDOW_SIZE} {...props} {...scroller} />
    </Scroller>
  );
};
