import type { LayoutRectangle, View } from 'react-native';

/** Tells where a view lies in its window. Android's `measureInWindow` begins below the status bar, where the app doesn't. */
export const measurePlace = (view: View | null, tell: (place: LayoutRectangle) => void) =>
  view?.measure((_x, _y, width, height, x, y) => tell({ x, y, width, height }));
