import type { ReactNode } from 'react';
import type { LayoutChangeEvent, LayoutRectangle, StyleProp, ViewStyle } from 'react-native';

/**
 * The positions and sizes of the window, of the button that opens the menu (`triggerLayout`), and of the menu's options, in
 * window coordinates. The options are measured before they are moved to their position, so only their size is useful.
 */
export type MenuLayouts = {
  windowLayout: LayoutRectangle;
  triggerLayout: LayoutRectangle;
  optionsLayout: LayoutRectangle;
  /** The part of the window without the system's bars. `undefined` until it has been measured. */
  safeAreaLayout?: LayoutRectangle;
};

/** The props that the menu library passes to the renderer of an open menu. */
export type MenuRendererProps = {
  layouts: MenuLayouts;
  style?: StyleProp<ViewStyle>;
  onLayout?: (event: LayoutChangeEvent) => void;
  children?: ReactNode;
};
