import { createContext, type ReactNode, use, useCallback } from 'react';
import { StyleSheet, type ViewProps } from 'react-native';
import Animated, { type SharedValue } from 'react-native-reanimated';
import { getShift, type Move } from '@/ui/list/draggable/findPlace';

/** What browsers and phones alike tell of a view at once, and without its transform. */
export type Element = { offsetTop: number; offsetHeight: number; offsetLeft: number; offsetWidth: number };

type Dragging = {
  /** The rows that are drawn, by their keys. */
  cells: Map<string, Element>;
  drag?: Move & { height: number };
  /** Does the finger hold a row's handle? Known on the thread that follows it, before anybody is told. */
  isOnHandle?: SharedValue<boolean>;
};
export const DragContext = createContext<Dragging>({ cells: new Map() });

type Props = ViewProps & { cellKey: string; index: number; item: unknown; children?: ReactNode };

/** A row's place in the list. It makes way for the row that is being dragged. */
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
        // Without a transition once it is over: the rows then change their places and lose their shifts at the same time.
        drag && [shifting, { transform: [{ translateY: getShift(drag, drag.height, index) }] }],
        drag?.from === index && styles.lifted,
      ]}
    />
  );
};

const shifting = { transitionProperty: 'transform', transitionDuration: 150 } as const;
const styles = StyleSheet.create({ lifted: { opacity: 0 } });
