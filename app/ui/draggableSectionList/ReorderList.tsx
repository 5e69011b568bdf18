import {
  createContext,
  type ReactElement,
  type ReactNode,
  type Ref,
  use,
  useCallback,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { FlatList, type FlatListProps, type NativeScrollEvent, StyleSheet, View, type ViewProps } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { findPlace, getShift, type Move, moveRow } from '@/ui/draggableSectionList/findPlace';
import { holdScroll } from '@/ui/draggableSectionList/holdScroll';

type Props<Row> = Omit<FlatListProps<Row>, 'data' | 'renderItem' | 'keyExtractor' | 'CellRendererComponent'> & {
  data: readonly Row[];
  keyExtractor: (row: Row, index: number) => string;
  /** `drag` picks the row up. Call it when the row's handle is touched, or on a long press. */
  renderItem: (info: { item: Row; index: number; drag: () => void }) => ReactElement | null;
  /**
   * Told when a row was dropped in another place. The owner gives the list its new `data` at once, or the row goes back.
   * `rows` are in their new order. They are those that were there when the row was picked up: what came in meanwhile shows
   * after the drop.
   */
  onMove: (rows: Row[], move: Move) => void;
  /** So many rows at the start stay where they are, and nothing is dropped above them. */
  fixedRows?: number;
  ref?: Ref<FlatList<Row>>;
};

type Drag<Row> = Move & { rows: readonly Row[]; height: number; left: number; width: number; isDropped: boolean };
/** What browsers and phones alike tell of a view at once, and without its transform. */
type Element = { offsetTop: number; offsetHeight: number; offsetLeft: number; offsetWidth: number };

const DragContext = createContext<{ cells: Map<string, Element>; drag?: Drag<unknown> }>({ cells: new Map() });

type CellProps = ViewProps & { cellKey: string; index: number; item: unknown; children?: ReactNode };

/** Makes way for the row that is being dragged. */
const Cell = ({ cellKey, index, item, style, ...rest }: CellProps) => {
  const { cells, drag } = use(DragContext);
  const register = useCallback(
    (view: unknown) => {
      if (view) cells.set(cellKey, view as Element);
      else cells.delete(cellKey);
    },
    [cells, cellKey],
  );
  return (
    <Animated.View
      {...rest}
      ref={register}
      style={[
        style,
        // Without a transition once it is over: the rows then change their places and lose their shifts at the same time.
        drag && [shifting, { transform: [{ translateY: getShift(drag, drag.height, index) }] }],
        drag?.from === index && styles.lifted,
      ]}
    />
  );
};

/** The list scrolls while a row is held this near to its edge, the faster the nearer. */
const EDGE = 72;
const POINTS_PER_MS = 0.9;
const getScrollSpeed = (y: number, height: number) => {
  const edge = Math.min(EDGE, height / 4);
  const depth = Math.max(0, y - (height - edge)) - Math.max(0, edge - y);
  return Math.max(-1, Math.min(1, depth / edge)) * POINTS_PER_MS;
};

/** A long list whose rows, of whatever height, are dragged to another place, by a finger or by a mouse. */
export function ReorderList<Row>({
  data,
  keyExtractor,
  renderItem,
  onMove,
  onScroll,
  fixedRows = 0,
  style,
  ref,
  ...rest
}: Props<Row>) {
  const [drag, setDrag] = useState<Drag<Row>>();
  const [cells] = useState(() => new Map<string, Element>());
  const list = useRef<FlatList<Row>>(null);
  const frame = useRef<View & Element>(null);
  const offset = useRef(0);
  /** Where the finger is and the top of the row that it drags, from the top of the list. */
  const held = useRef({ finger: 0, top: 0 });
  /** Where a row beside the dropped one is seen, which is where it has to stay. */
  const anchor = useRef<{ cell: Element; place: number }>(undefined);
  const isDragging = !!drag;

  const finger = useSharedValue<number | null>(null);
  /** How far below the row's top the finger holds it; nothing while no row is held. */
  const grip = useSharedValue<number | null>(null);
  const top = useSharedValue(0);

  useImperativeHandle(ref, () => list.current as FlatList<Row>);
  useEffect(() => holdScroll(frame.current, () => grip.get() !== null), [grip]);

  const pickUp = useCallback(
    (index: number) => {
      const cell = cells.get(keyExtractor(data[index], index));
      const touched = finger.get();
      // The finger may be gone again by the time that its touch is heard of.
      if (isDragging || index < fixedRows || !cell || touched === null) return;
      const start = cell.offsetTop - offset.current;
      held.current = { finger: touched, top: start };
      top.set(start);
      grip.set(touched - start);
      const { offsetHeight: height, offsetLeft: left, offsetWidth: width } = cell;
      setDrag({ rows: data, from: index, to: index, height, left, width, isDropped: false });
    },
    [cells, data, finger, fixedRows, grip, isDragging, keyExtractor, top],
  );

  const gesture = useMemo(() => {
    const follow = (y: number, rowTop: number) => {
      held.current = { finger: y, top: rowTop };
    };
    const drop = () => setDrag((current) => current && { ...current, isDropped: true });
    return Gesture.Pan()
      .manualActivation(true)
      .onTouchesDown(({ allTouches }) => {
        finger.set(allTouches[0].y);
      })
      .onTouchesMove(({ allTouches }, manager) => {
        const { y } = allTouches[0];
        const hold = grip.get();
        finger.set(y);
        if (hold === null) return;
        manager.activate();
        top.set(y - hold);
        scheduleOnRN(follow, y, y - hold);
      })
      .onFinalize(() => {
        finger.set(null);
        grip.set(null);
        scheduleOnRN(drop);
      });
  }, [finger, grip, top]);

  const cellAt = ({ rows }: Drag<Row>, index: number) =>
    index >= fixedRows && index < rows.length ? cells.get(keyExtractor(rows[index], index)) : undefined;

  const advance = useEffectEvent((elapsed: number) => {
    if (!drag) return;
    const { finger, top } = held.current;
    const speed = getScrollSpeed(finger, frame.current?.offsetHeight ?? 0);
    if (speed) list.current?.scrollToOffset({ offset: Math.max(0, offset.current + speed * elapsed), animated: false });

    const to = findPlace(drag, { top: top + offset.current, height: drag.height }, (index) => {
      const cell = cellAt(drag, index);
      return cell && cell.offsetTop + cell.offsetHeight / 2;
    });
    if (to !== drag.to) setDrag({ ...drag, to });
  });

  const finish = useEffectEvent(() => {
    if (!drag) return;
    const neighbour = cellAt(drag, drag.to);
    const shift = getShift(drag, drag.height, drag.to);
    anchor.current = neighbour && { cell: neighbour, place: neighbour.offsetTop + shift - offset.current };
    setDrag(undefined);
    if (drag.from !== drag.to) onMove(moveRow(drag.rows, drag), { from: drag.from, to: drag.to });
  });

  const settle = useEffectEvent(() => {
    const cell = drag && cellAt(drag, drag.to);
    if (!cell) return finish();
    const down = drag.to > drag.from ? cell.offsetHeight - drag.height : 0;
    const place = cell.offsetTop + down - offset.current;
    const end = () => finish();
    top.set(
      withTiming(place, { duration: 150 }, () => {
        scheduleOnRN(end);
      }),
    );
  });

  // A list that keeps its place follows the rows that the dragged one has passed, so it is put back.
  useLayoutEffect(() => {
    if (isDragging || !anchor.current) return;
    const { cell, place } = anchor.current;
    anchor.current = undefined;
    requestAnimationFrame(() => {
      list.current?.scrollToOffset({ offset: Math.max(0, cell.offsetTop - place), animated: false });
    });
  }, [isDragging]);

  const isHeld = isDragging && !drag.isDropped;
  useEffect(() => {
    if (!isHeld) return;
    let last = performance.now();
    const step = (now: number) => {
      advance(now - last);
      last = now;
      request = requestAnimationFrame(step);
    };
    let request = requestAnimationFrame(step);
    return () => cancelAnimationFrame(request);
  }, [isHeld]);

  const isDropped = drag?.isDropped;
  useEffect(() => {
    if (isDropped) settle();
  }, [isDropped]);

  const renderCell = useCallback(
    ({ item, index }: { item: Row; index: number }) => renderItem({ item, index, drag: () => pickUp(index) }),
    [pickUp, renderItem],
  );
  const watchScroll = useCallback(
    (event: { nativeEvent: NativeScrollEvent }) => {
      offset.current = event.nativeEvent.contentOffset.y;
      onScroll?.(event as Parameters<NonNullable<typeof onScroll>>[0]);
    },
    [onScroll],
  );
  const lifted = useAnimatedStyle(() => ({ transform: [{ translateY: top.get() }] }));

  return (
    <DragContext value={useMemo(() => ({ cells, drag }), [cells, drag])}>
      <GestureDetector gesture={gesture} touchAction="auto" userSelect="auto">
        <View ref={frame} collapsable={false} style={[styles.frame, style]}>
          <FlatList
            scrollEventThrottle={1}
            {...rest}
            ref={list}
            CellRendererComponent={Cell}
            data={drag?.rows ?? data}
            keyExtractor={keyExtractor}
            onScroll={watchScroll}
            renderItem={renderCell}
            scrollEnabled={!isDragging}
          />
          {drag && (
            <Animated.View style={[styles.row, { left: drag.left, width: drag.width }, lifted]}>
              {renderItem({ item: drag.rows[drag.from], index: drag.from, drag: () => {} })}
            </Animated.View>
          )}
        </View>
      </GestureDetector>
    </DragContext>
  );
}

const shifting = { transitionProperty: 'transform', transitionDuration: 150 } as const;
const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
  lifted: { opacity: 0 },
  row: { position: 'absolute', pointerEvents: 'none', boxShadow: '0 4px 12px rgba(0, 0, 0, 0.2)' },
});
