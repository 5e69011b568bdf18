import { createElement } from 'react';
import { PixelRatio, ScrollView, type ScrollViewProps, VirtualizedList } from 'react-native';
import { system } from '@/platform/system/system';

type KeepPlace = Pick<ScrollViewProps, 'maintainVisibleContentPosition'>;

/**
 * For a `FlatList` or `SectionList` that grows at its start. The visible rows stay in place when new rows appear before them.
 */
export const keepPlace: KeepPlace = { maintainVisibleContentPosition: { minIndexForVisible: 0 } };

/** In points. Android expects pixels. */
const NEAR_START = 20;

/** The same for a chat. But if the user is at the newest message, the list scrolls to each new message. */
export const keepPlaceInChat: KeepPlace = {
  maintainVisibleContentPosition: {
    minIndexForVisible: 0,
    autoscrollToTopThreshold: system.isAndroid ? PixelRatio.getPixelSizeForLayoutSize(NEAR_START) : NEAR_START,
  },
};

/**
 * The same as `keepPlace`, for a feed below a header. While the header is visible, it stays in place when it grows or when rows
 * appear below it. By default a list keeps only rows in place, never the header.
 */
export const keepPlaceInFeed = {
  ...keepPlace,
  renderScrollComponent: (props: ScrollViewProps) => createElement(ScrollView, { ...props, ...keepPlace }),
};

type ListProps = KeepPlace & { data: unknown; getItemCount: (data: unknown) => number };
type Drawn = {
  renderMask: { numCells: () => number };
  /** The number of all rows, rendered or not. `renderMask` may already include newer rows. */
  count?: number;
};

/*
 * Corrects which rows a list renders when new rows arrive. The list notices new rows by their number. If it updates its visible
 * rows at the same moment, it has already counted the new ones. Then it renders the wrong rows, and the phone can't keep the
 * visible ones in place. This happened in a calendar that was opened at a date weeks before today.
 */
const List = VirtualizedList as unknown as { getDerivedStateFromProps: (props: ListProps, drawn: Drawn) => Drawn };
const deriveState = List.getDerivedStateFromProps;
List.getDerivedStateFromProps = (props, drawn) => {
  const count = props.getItemCount(props.data);
  const { count: before = count } = drawn;
  const isAhead = props.maintainVisibleContentPosition && before < count;
  return { ...deriveState(props, isAhead ? { ...drawn, renderMask: { numCells: () => before } } : drawn), count };
};
