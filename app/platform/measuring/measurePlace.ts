import type { LayoutRectangle, View } from 'react-native';

/** Reports the position of a view in its window. In an inverted list, the browser's `measure` is wrong. */
export const measurePlace = (view: View | null, tell: (place: LayoutRectangle) => void) =>
  view?.measureInWindow((x, y, width, height) => tell({ x, y, width, height }));
