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
   * Called when a row was dropped at another position. The parent must update `data` at once, or the row goes back. `rows` has
   * the new order, but contains only the rows that existed when the drag began. Rows that were added since then appear after
   * the drop.
   */
  onMove: (rows: Row[], move: Move) => void;
  /** The number of rows at the start that can't be moved. Nothing can be dropped above them. */
  fixedRows?: number;
};

/** A touch that moves less than this many points is a tap. */
const TAP = 4;

/**
 * Handles a drag from its start to the drop. The gesture runs on a thread of its own, so that the row follows the finger
 * without delay. This hook finds the new position and scrolls the list, once per frame.
 */
export const useReorder = <Row>({ data, keyExtractor, onMove, fixedRows = 0 }: ReorderOptions<Row>) => {
  const [drag, setDrag] = useState<Drag<Row>>();
  const [cells] = useState(() => new Map<string, Element>());
  const list = useRef<FlatList<Row>>(null);
  const frame = useRef<View & Element>(null);
  const offset = useRef(0);
  /** The positions of the finger and of the dragged row's top, measured from the top of the list. */
  const held = useRef({ finger: 0, top: 0 });
  /** A row next to the dropped one, and the position on the screen where this row has to stay after the drop. */
  const anchor = useRef<{ cell: Element; place: number }>(undefined);
  const isDragging = !!drag;

  /** The position where the touch began. React gets the touch event later, when the finger may have moved on. */
  const start = useSharedValue<number | null>(null);
  const isStill = useSharedValue(true);
  const isOnHandle = useSharedValue(false);
  /** The distance from the top of the dragged row to the finger. `null` while no row is dragged. */
  const grip = useSharedValue<number | null>(null);
  const top = useSharedValue(0);

  useEffect(() => holdScroll(frame.current, () => grip.get() !== null), [grip]);

  const pickUp = useCallback(
    (index: number) => {
      const cell = cells.get(keyExtractor(data[index], index));
      const touched = start.get();
      // The touch may have ended before React gets its event.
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
        // Starts the drag without waiting for React, which gets the touch event later. Otherwise a quick finger would scroll
        // the list instead of dragging the row.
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

  // Scrolls a list with `keepPlace` back after a drop. Such a list follows the rows that have changed their order, but nothing
  // should move on the screen.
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
