import type { AccessibilityState } from 'react-native';

/**
 * Converts React Native's accessibility state to ARIA props. Browsers read only ARIA props, and highlighted rows on phones read
 * only React Native's state.
 */
export const ariaState = ({ checked, expanded, selected }: AccessibilityState = {}) => ({
  'aria-checked': checked,
  'aria-expanded': expanded,
  'aria-pressed': selected,
  'aria-selected': selected,
});
