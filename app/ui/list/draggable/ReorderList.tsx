import { type ReactElement, type Ref, useCallback, useImperativeHandle, useMemo } from 'react';
import { type FlatListProps, StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { DragContext, ReorderCell } from '@/ui/list/draggable/ReorderCell';
import { type ReorderOptions, useReorder } from '@/ui/list/draggable/useReorder';
import { FlatList } from '@/ui/screen/FlatList';

type ListProps<Row> = Omit<FlatListProps<Row>, keyof ReorderOptions<Row> | 'renderItem' | 'CellRendererComponent'>;

type Props<Row> = ListProps<Row> &
  ReorderOptions<Row> & {
    /** `drag` picks the row up. Call it when the row's handle is touched, or on a long press. */
    renderItem: (info: { item: Row; index: number; drag: () => void }) => ReactElement | null;
    ref?: Ref<FlatList<Row>>;
  };

/** A long list whose rows, of whatever height, are dragged to another place, by a finger or by a mouse. */
export const ReorderList = <Row,>({
  data,
  keyExtractor,
  onMove,
  fixedRows,
  renderItem,
  onScroll,
  style,
  ref,
  ...rest
}: Props<Row>) => {
  const { drag, cells, list, frame, top, gesture, isOnHandle, pickUp, followScroll } = useReorder({
    data,
    keyExtractor,
    onMove,
    fixedRows,
  });
  useImperativeHandle(ref, () => list.current as FlatList<Row>);

  // The same functions throughout a drag, so that the rows are not drawn anew at every place it passes.
  const renderRow = useCallback(
    ({ item, index }: { item: Row; index: number }) => renderItem({ item, index, drag: () => pickUp(index) }),
    [pickUp, renderItem],
  );
  const scroll = useCallback<NonNullable<typeof onScroll>>(
    (event) => {
      followScroll(event);
      onScroll?.(event);
    },
    [followScroll, onScroll],
  );
  const hanging = useAnimatedStyle(() => ({ transform: [{ translateY: top.get() }] }));

  return (
    <DragContext value={useMemo(() => ({ cells, drag, isOnHandle }), [cells, drag, isOnHandle])}>
      <GestureDetector gesture={gesture} touchAction="auto" userSelect="auto">
        <View collapsable={false} ref={frame} style={[styles.frame, style]}>
          <FlatList
            scrollEventThrottle={1}
            {...rest}
            CellRendererComponent={ReorderCell}
            data={drag?.rows ?? data}
            keyExtractor={keyExtractor}
            onScroll={scroll}
            ref={list}
            renderItem={renderRow}
            scrollEnabled={!drag}
          />
          {drag && (
            <Animated.View style={[styles.row, { left: drag.left, width: drag.width }, hanging]}>
              {renderItem({ item: drag.rows[drag.from], index: drag.from, drag: () => {} })}
            </Animated.View>
          )}
        </View>
      </GestureDetector>
    </DragContext>
  );
};

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
  row: { position: 'absolute', pointerEvents: 'none', boxShadow: '0 4px 12px rgba(0, 0, 0, 0.2)' },
});
