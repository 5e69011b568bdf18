import { createElement } from 'react';
import { PixelRatio, ScrollView, type ScrollViewProps, VirtualizedList } from 'react-native';
import { system } from '@/platform/system/system';

type KeepPlace = Pick<ScrollViewProps, 'maintainVisibleContentPosition'>;

/** Keeps the visible rows of a `FlatList` or `SectionList` in place when new rows appear before them. */
export const keepPlace: KeepPlace = { maintainVisibleContentPosition: { minIndexForVisible: 0 } };

/** If the user is at most this far from the newest message, the chat scrolls to each new message. In points. */
const NEAR_START = 20;

/**
 * Keeps the visible rows of a chat in place when new rows appear before them. But if the user is at the newest message, the
 * list scrolls to each new message.
 */
export const keepPlaceInChat: KeepPlace = {
  maintainVisibleContentPosition: {
    minIndexForVisible: 0,
    autoscrollToTopThreshold: system.isAndroid ? PixelRatio.getPixelSizeForLayoutSize(NEAR_START) : NEAR_START,
  },
};

/**
 * Like `keepPlace`, for a feed below a header. A visible header also stays in place when it grows, or when rows appear below
 * it. `keepPlace` alone does this only for rows.
 */
export const keepPlaceInFeed = {
  ...keepPlace,
  renderScrollComponent: (props: ScrollViewProps) => createElement(ScrollView, { ...props, ...keepPlace }),
};

type ListProps = KeepPlace & { data: unknown; getItemCount: (data: unknown) => number };
type Drawn = {
  renderMask: { numCells: () => number };
  /**
   * The number of all rows at the last update, rendered or not. It is stored because `renderMask` may already include newer
   * rows.
   */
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
