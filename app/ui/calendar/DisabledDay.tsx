import { View, type ViewProps } from 'react-native';

/**
 * Wraps a day that can't be selected. The calendar library's own disabled days take presses that do nothing, and have no role
 * for screen readers.
 */
export const DisabledDay = (props: ViewProps) => (
  <View {...props} accessibilityRole="button" accessibilityState={{ disabled: true }} accessible aria-disabled />
);
