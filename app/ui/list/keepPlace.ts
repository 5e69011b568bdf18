import { createElement } from 'react';
import { PixelRatio, ScrollView, type ScrollViewProps } from 'react-native';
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
