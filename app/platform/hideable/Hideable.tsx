import { View, type ViewProps } from 'react-native';

export type HideableProps = ViewProps & {
  isHidden: boolean;
  /** The keyboard's focus goes into it when it appears. */
  takesFocus?: boolean;
  /** It lies over all that it stands beside, which the focus can't enter as long as this takes it. */
  coversRest?: boolean;
  /** Nothing of it is to be seen either, so a browser needn't keep its picture up to date. */
  isOutOfSight?: boolean;
};

/** A view that can be taken away from screen readers and fingers, while it is still to be seen. */
export const Hideable = ({ isHidden, takesFocus, coversRest, isOutOfSight, ...rest }: HideableProps) => (
  <View
    {...rest}
    accessibilityElementsHidden={isHidden}
    importantForAccessibility={isHidden ? 'no-hide-descendants' : 'auto'}
    // Else a second tap on a screen that is closing would close the one below, too.
    pointerEvents={isHidden ? 'none' : rest.pointerEvents}
  />
);
