import { View, type ViewProps } from 'react-native';

export type HideableProps = ViewProps & {
  isHidden: boolean;
  /** The keyboard's focus goes into it when it appears. */
  takesFocus?: boolean;
  /** Nothing of it is to be seen either, so a browser needn't keep its picture up to date. */
  isOutOfSight?: boolean;
};

/**
 * A view that can be taken away from screen readers and fingers, while it is still to be seen. What is covered within a
 * screen stands in one, since on Android no view can hide those beside it. What lies over a whole window has `Cover` for that.
 */
export const Hideable = ({ isHidden, takesFocus, isOutOfSight, ...rest }: HideableProps) => (
  <View
    {...rest}
    accessibilityElementsHidden={isHidden}
    importantForAccessibility={isHidden ? 'no-hide-descendants' : 'auto'}
    // Else a second tap on a screen that is closing would close the one below, too.
    pointerEvents={isHidden ? 'none' : rest.pointerEvents}
  />
);
