import { type ComponentType, useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  type CellRendererProps,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  View,
} from 'react-native';

/** Milliseconds in which a list measures itself after its rows have changed. */
const MEASURING = 100;

/** The rows that have been drawn and measured, and the frame around each by which that is known. */
type Drawing = { rows: Set<{ index: number }>; onDrawn: () => void; Frame: ComponentType<CellRendererProps<any>> };

const followDrawing = (): Drawing => {
  const drawing: Drawing = {
    rows: new Set(),
    onDrawn: () => {},
    // biome-ignore lint/correctness/noComponentHookFactories: a list takes a component, and keeps this one.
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
  /** How near the end is when more is asked for, in heights of the list. */
  threshold?: number;
  /** How many rows are drawn, where there isn't one for each of the data. */
  rows?: number;
  /** Of all rows, where it is known before they are drawn. */
  length?: number;
  /** The rows stand side by side. */
  horizontal?: boolean | null;
};

/**
 * Props of a list that loads its data by pages, where it can't be a `PagedList`. Lists tell of their end only while they
 * scroll, so a page that doesn't fill the screen would leave the reader at an end that isn't one. Here each state of the
 * data asks once, and again when the reader comes back to the end. It counts as the end only once the last row is drawn:
 * lists draw a few rows at a time, and look short until then.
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
    // In the browser a list that another screen covers has no size, and its rows are the first to lose theirs.
    const isCovered = rows > 0 && !content;
    if (!list || isCovered || !data.length) return;
    if (content - list - offset > list * threshold) asked.current = undefined;
    else if (asked.current !== data && isDrawn()) {
      asked.current = data;
      onEndReached();
    }
  };
  const lookAgain = useEffectEvent(() => look({}));
  // Rows that don't fill a tall list change nothing about its size.
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is new data that is looked at.
  useEffect(() => {
    let measured: ReturnType<typeof setTimeout>;
    const lookIn = (time: number) => {
      clearTimeout(measured);
      measured = setTimeout(lookAgain, time);
    };
    // The list is told its own new size at the same time.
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
    // With more than 16 Android leaves out the last event of a quick flick, and nobody hears that it has come to the end.
    scrollEventThrottle: 16,
  };
};
