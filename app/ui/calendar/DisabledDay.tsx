import { View, type ViewProps } from 'react-native';

/** Holds a day that can't be picked. The library's own days take presses that do nothing then, and have no role. */
export const DisabledDay = (props: ViewProps) => (
  <View {...props} accessibilityRole="button" accessibilityState={{ disabled: true }} accessible aria-disabled />
);
