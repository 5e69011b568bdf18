import type { Ref } from 'react';
import { type FlatListProps, FlatList as PlatformFlatList } from 'react-native';
import { Scroller, useScroller } from '@/ui/screen/useScroller';
import { WINDOW_SIZE } from '@/ui/screen/windowSize';

export type FlatList<Row = any> = PlatformFlatList<Row>;
type Props<Row> = FlatListProps<Row> & { ref?: Ref<PlatformFlatList<Row>> };

/** A long list that is a screen's content: see `ScrollView`. */
export const FlatList = <Row,>(props: Props<Row>) => {
  // Without rows, what stands above them may be all there is, as on a home.
  const isEmpty = !props.data?.length && !!props.ListEmptyComponent;
  const scroller = useScroller({ ...props, isEmpty });
  return (
    <Scroller horizontal={props.horizontal}>
      <PlatformFlatList windowSize={WINDOW_SIZE} {...props} {...scroller} />
    </Scroller>
  );
};
