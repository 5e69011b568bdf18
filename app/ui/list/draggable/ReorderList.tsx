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
    /** `drag` starts to drag the row. Call it when the user touches the row's handle, or after a long press. */
    renderItem: (info: { item: Row; index: number; drag: () => void }) => ReactElement | null;
    ref?: Ref<FlatList<Row>>;
  };

/** A long list in which the user can drag rows to another position, by finger or mouse. The rows may differ in height. */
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

  // These functions stay the same during a drag. Otherwise all rows would render again whenever the dragged row passes one of
  // them.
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
