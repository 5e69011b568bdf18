import type { ReactNode } from 'react';
import type { LayoutChangeEvent, LayoutRectangle, StyleProp, ViewStyle } from 'react-native';

/** In window coordinates; the list was measured before it is drawn in its place. */
export type MenuLayouts = {
  windowLayout: LayoutRectangle;
  triggerLayout: LayoutRectangle;
  optionsLayout: LayoutRectangle;
  /** What the system's bars leave of the window, once it was measured. */
  safeAreaLayout?: LayoutRectangle;
};

/** What the menu kit hands to whatever draws an open menu. */
export type MenuRendererProps = {
  layouts: MenuLayouts;
  style?: StyleProp<ViewStyle>;
  onLayout?: (event: LayoutChangeEvent) => void;
  children?: ReactNode;
};
