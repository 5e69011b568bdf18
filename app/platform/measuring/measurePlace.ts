import type { LayoutRectangle, View } from 'react-native';

/** Tells where a view lies in its window. In an inverted list the browser's `measure` is wrong. */
export const measurePlace = (view: View | null, tell: (place: LayoutRectangle) => void) =>
  view?.measureInWindow((x, y, width, height) => tell({ x, y, width, height }));
