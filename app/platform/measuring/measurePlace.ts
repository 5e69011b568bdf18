import type { LayoutRectangle, View } from 'react-native';

/** Reports the position of a view in its window. In an inverted list, the browser's `measure` is wrong. */
export const measurePlace = (view: View | null, callback: (place: LayoutRectangle) => void) =>
  view?.measureInWindow((x, y, width, height) => callback({ x, y, width, height }));
