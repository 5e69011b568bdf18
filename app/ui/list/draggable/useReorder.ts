import { useCallback, useEffect, useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from 'react';
import type { FlatList, NativeScrollEvent, View } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import { useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { findPlace, getScrollSpeed, getShift, type Move, moveRow } from '@/ui/list/draggable/findPlace';
import { holdScroll } from '@/ui/list/draggable/holdScroll';
import type { Element } from '@/ui/list/draggable/ReorderCell';

type Drag<Row> = Move & { rows: readonly Row[]; height: number; left: number; width: number; isDropped: boolean };

export type ReorderOptions<Row> = {
  data: readonly Row[];
  keyExtractor: (row: Row, index: number) => string;
  /**
   * Told when a row was dropped in another place. The owner gives the list its new `data` at once, or the row goes back.
   * `rows` are in their new order. They are those that were there when the row was picked up: what came in meanwhile shows
   * after the drop.
   */
  onMove: (rows: Row[], move: Move) => void;
  /** So many rows at the start stay where they are, and nothing is dropped above them. */
  fixedRows?: number;
};

/** In points: a finger that only taps moves less. */
const TAP = 4;

/**
 * A drag from its start to the drop. The touch itself is followed outside the app's own thread, so that the row stays under
 * the finger; where it would go and how the list scrolls is found out here, once a frame.
 */
export const useReorder = <Row>({ data, keyExtractor, onMove, fixedRows = 0 }: ReorderOptions<Row>) => {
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

  /** Where the finger came down: it has moved on by the time that its touch is heard of. */
  const start = useSharedValue<number | null>(null);
  const isStill = useSharedValue(true);
  const isOnHandle = useSharedValue(false);
  /** How far below the row's top the finger holds it; nothing while no row is held. */
  const grip = useSharedValue<number | null>(null);
  const top = useSharedValue(0);

  useEffect(() => holdScroll(frame.current, () => grip.get() !== null), [grip]);

  const pickUp = useCallback(
    (index: number) => {
      const cell = cells.get(keyExtractor(data[index], index));
      const touched = start.get();
      // The finger may be gone again by the time that its touch is heard of.
      if (isDragging || index < fixedRows || !cell || touched === null) return;
      const place = cell.offsetTop - offset.current;
      held.current = { finger: touched, top: place };
      top.set(place);
      grip.set(touched - place);
      const { offsetHeight: height, offsetLeft: left, offsetWidth: width } = cell;
      setDrag({ rows: data, from: index, to: index, height, left, width, isDropped: false });
    },
    [cells, data, fixedRows, grip, isDragging, keyExtractor, start, top],
  );

  const gesture = useMemo(() => {
    const follow = (y: number, rowTop: number) => {
      held.current = { finger: y, top: rowTop };
    };
    const drop = () => setDrag((current) => current && { ...current, isDropped: true });
    return Gesture.Pan()
      .manualActivation(true)
      .onTouchesDown(({ allTouches }) => {
        start.set(allTouches[0].y);
        isStill.set(true);
      })
      .onTouchesMove(({ allTouches }, manager) => {
        const { y } = allTouches[0];
        const hold = grip.get();
        const from = start.get();
        if (isStill.get() && from !== null && Math.abs(y - from) < TAP) return;
        isStill.set(false);
        // A quick finger has moved on before its touch is heard of, and the list would scroll with it.
        if (hold !== null || isOnHandle.get()) manager.activate();
        if (hold === null) return;
        top.set(y - hold);
        scheduleOnRN(follow, y, y - hold);
      })
      .onFinalize(() => {
        start.set(null);
        grip.set(null);
        isOnHandle.set(false);
        scheduleOnRN(drop);
      });
  }, [grip, isOnHandle, isStill, start, top]);

  const cellAt = ({ rows }: Drag<Row>, index: number) =>
    index >= fixedRows && index < rows.length ? cells.get(keyExtractor(rows[index], index)) : undefined;

  const advance = useEffectEvent((elapsed: number) => {
    if (!drag) return;
    const speed = getScrollSpeed(held.current.finger, frame.current?.offsetHeight ?? 0);
    if (speed) list.current?.scrollToOffset({ offset: Math.max(0, offset.current + speed * elapsed), animated: false });

    const to = findPlace(drag, { top: held.current.top + offset.current, height: drag.height }, (index) => {
      const cell = cellAt(drag, index);
      return cell && cell.offsetTop + cell.offsetHeight / 2;
    });
    if (to !== drag.to) setDrag((current) => (current?.isDropped ? current : { ...drag, to }));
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

  const followScroll = useCallback((event: { nativeEvent: NativeScrollEvent }) => {
    offset.current = event.nativeEvent.contentOffset.y;
  }, []);

  return { drag, cells, list, frame, top, gesture, isOnHandle, pickUp, followScroll };
};
