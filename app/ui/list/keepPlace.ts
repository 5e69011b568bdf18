import type { ScrollViewProps } from 'react-native';

type KeepPlace = Pick<ScrollViewProps, 'maintainVisibleContentPosition'>;

/** For a `FlatList` or `SectionList` that grows at its start: what is being read stays in its place. */
export const keepPlace: KeepPlace = { maintainVisibleContentPosition: { minIndexForVisible: 0 } };

/** For a chat or a feed: the same, but who is at the start of the list, at what is newest, sees the next one come in. */
export const keepPlaceInChat: KeepPlace = {
  maintainVisibleContentPosition: { minIndexForVisible: 0, autoscrollToTopThreshold: 20 },
};
