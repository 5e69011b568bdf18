import { createContext, type ReactNode, use, useCallback } from 'react';
import { StyleSheet, type ViewProps } from 'react-native';
import Animated, { type SharedValue } from 'react-native-reanimated';
import { getShift, type Move } from '@/ui/list/draggable/findPlace';

/** The position of a view without its transform. Browsers and phones return these values synchronously. */
export type Element = { offsetTop: number; offsetHeight: number; offsetLeft: number; offsetWidth: number };

type Dragging = {
  /** The rendered rows, by key. */
  cells: Map<string, Element>;
  drag?: Move & { height: number };
  /**
   * True while a finger is on a row's handle. It is a shared value, because the drag gesture runs on another thread and can't
   * wait for React.
   */
  isOnHandle?: SharedValue<boolean>;
};
export const DragContext = createContext<Dragging>({ cells: new Map() });

type Props = ViewProps & { cellKey: string; index: number; item: unknown; children?: ReactNode };

/** Wraps a row of the list, and moves this row aside for the dragged one. */
export const ReorderCell = ({ cellKey, index, item, style, ...rest }: Props) => {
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
        // Animates the shift of a row only during the drag. At the drop, the row loses its shift and gets its new place in the
        // list at the same time, so nothing may move on the screen.
        drag && [shifting, { transform: [{ translateY: getShift(drag, drag.height, index) }] }],
        drag?.from === index && styles.lifted,
      ]}
    />
  );
};

const shifting = { transitionProperty: 'transform', transitionDuration: 150 } as const;
const styles = StyleSheet.create({ lifted: { opacity: 0 } });
