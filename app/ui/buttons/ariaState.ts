import type { AccessibilityState } from 'react-native';

/**
 * Converts React Native's accessibility state to ARIA props. Components pass both, because browsers read only the ARIA props,
 * and `TouchableHighlight` on phones reads only React Native's state.
 */
export const ariaState = ({ checked, expanded, selected }: AccessibilityState = {}) => ({
  'aria-checked': checked,
  'aria-expanded': expanded,
  'aria-pressed': selected,
  'aria-selected': selected,
});
