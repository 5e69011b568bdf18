import { type ComponentType, useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  type CellRendererProps,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  View,
} from 'react-native';

/** The time that a list needs to measure itself after its rows have changed, in milliseconds. */
const MEASURING = 100;

/** Tracks which rows have been rendered and measured. The list wraps each row in a `Frame`, which adds the row to `rows`. */
type Drawing = { rows: Set<{ index: number }>; onDrawn: () => void; Frame: ComponentType<CellRendererProps<any>> };

const followDrawing = (): Drawing => {
  const drawing: Drawing = {
    rows: new Set(),
    onDrawn: () => {},
    // biome-ignore lint/correctness/noComponentHookFactories: the list needs a component, and this one is created only once.
    Frame: ({ cellKey, index, item, onLayout, ...rest }) => {
      const [row] = useState(() => ({ index }));
      useEffect(() => {
        row.index = index;
      }, [row, index]);
      useEffect(() => () => void drawing.rows.delete(row), [row]);
      const measured = (event: LayoutChangeEvent) => {
        onLayout?.(event);
        drawing.rows.add(row);
        drawing.onDrawn();
      };
      return <View {...rest} onLayout={measured} />;
    },
  };
  return drawing;
};

type Options = {
  /** How close to its end the list loads the next page, in multiples of the list's height. */
  threshold?: number;
  /**
   * The number of rows in the list. Only needed if it differs from the number of data items, as in a list with several
   * columns.
   */
  rows?: number;
  /** The height of all rows together, or their width in a horizontal list, if it is known before they are rendered. */
  length?: number;
  /** The rows are side by side. */
  horizontal?: boolean | null;
};

/**
 * Returns the props of a list that loads its data page by page, but can't be a `PagedList`. React Native checks whether the end
 * is reached only while the user scrolls. So if a page doesn't fill the screen, the next page would never load. This hook calls
 * `onEndReached` once for each new `data`, and again when the user comes back to the end.
 *
 * It waits until the last row is rendered. Lists render a few rows at a time, and seem short until then.
 */
export const useEndReached = (
  data: readonly unknown[],
  onEndReached: () => void,
  { threshold = 0.5, rows = data.length, length, horizontal }: Options = {},
) => {
  const place = useRef({ list: 0, content: 0, offset: 0 });
  const asked = useRef<readonly unknown[]>(undefined);
  const [drawing] = useState(followDrawing);
  const isDrawn = () =>
    length === undefined
      ? !rows || [...drawing.rows].some(({ index }) => index === rows - 1)
      : Math.ceil(place.current.content) >= Math.floor(length);
  const look = (change: Partial<typeof place.current>) => {
    const { list, content, offset } = Object.assign(place.current, change);
    // Ignores a list that another screen covers. In browsers such a list loses its size, and would seem to be at its end.
    const isCovered = rows > 0 && !content;
    if (!list || isCovered || !data.length) return;
    if (content - list - offset > list * threshold) asked.current = undefined;
    else if (asked.current !== data && isDrawn()) {
      asked.current = data;
      onEndReached();
    }
  };
  const lookAgain = useEffectEvent(() => look({}));
  // If the new rows don't fill a tall list, its size stays the same and no event follows. So new data always starts a check.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only new data starts the check.
  useEffect(() => {
    let measured: ReturnType<typeof setTimeout>;
    const lookIn = (time: number) => {
      clearTimeout(measured);
      measured = setTimeout(lookAgain, time);
    };
    // Checks again a moment later, when the list knows its new size, too.
    drawing.onDrawn = () => lookIn(0);
    lookIn(MEASURING);
    return () => clearTimeout(measured);
  }, [data, drawing]);
  return {
    CellRendererComponent: drawing.Frame,
    onContentSizeChange: (width: number, height: number) => look({ content: horizontal ? width : height }),
    onLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
      look({ list: horizontal ? layout.width : layout.height }),
    onScroll: ({ nativeEvent: { contentOffset } }: NativeSyntheticEvent<NativeScrollEvent>) =>
      look({ offset: horizontal ? contentOffset.x : contentOffset.y }),
    // In milliseconds. With a larger number, Android drops the last scroll event of a quick flick, and the list doesn't notice
    // that its end is reached.
    scrollEventThrottle: 16,
  };
};
