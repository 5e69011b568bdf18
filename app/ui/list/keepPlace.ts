import { createElement } from 'react';
import { PixelRatio, ScrollView, type ScrollViewProps, VirtualizedList } from 'react-native';
import { system } from '@/platform/system/system';

type KeepPlace = Pick<ScrollViewProps, 'maintainVisibleContentPosition'>;

/** For a `FlatList` or `SectionList` that grows at its start: what is being read stays in its place. */
export const keepPlace: KeepPlace = { maintainVisibleContentPosition: { minIndexForVisible: 0 } };

/** In points, which Android takes for its screen's dots. */
const NEAR_START = 20;

/** For a chat: the same, but who is at the start of the list, at what is newest, sees the next one come in. */
export const keepPlaceInChat: KeepPlace = {
  maintainVisibleContentPosition: {
    minIndexForVisible: 0,
    autoscrollToTopThreshold: system.isAndroid ? PixelRatio.getPixelSizeForLayoutSize(NEAR_START) : NEAR_START,
  },
};

/**
 * For a feed below a header: the same as `keepPlace`, but as long as the header is in sight it stays there, however it grows and
 * whatever comes in below it. By itself a list tells the phone to hold on to a row, never to the header.
 */
export const keepPlaceInFeed = {
  ...keepPlace,
  renderScrollComponent: (props: ScrollViewProps) => createElement(ScrollView, { ...props, ...keepPlace }),
};

type ListProps = KeepPlace & { data: unknown; getItemCount: (data: unknown) => number };
type Drawn = {
  renderMask: { numCells: () => number };
  /** Of all rows, drawn or not. The list's own count may be ahead. */
  count?: number;
};

/*
 * A list learns by their count that rows have come. Where it looks anew which to draw at the same moment, it has counted them already,
 * draws others than those in sight, and the phone has none to hold on to: a calendar opened weeks before today.
 */
const List = VirtualizedList as unknown as { getDerivedStateFromProps: (props: ListProps, drawn: Drawn) => Drawn };
const deriveState = List.getDerivedStateFromProps;
List.getDerivedStateFromProps = (props, drawn) => {
  const count = props.getItemCount(props.data);
  const { count: before = count } = drawn;
  const isAhead = props.maintainVisibleContentPosition && before < count;
  return { ...deriveState(props, isAhead ? { ...drawn, renderMask: { numCells: () => before } } : drawn), count };
};
