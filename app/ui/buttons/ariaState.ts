import type { AccessibilityState } from 'react-native';

/** Browsers are told the state of a control in these words only, and the phones' highlighted rows in React Native's only. */
export const ariaState = ({ checked, expanded, selected }: AccessibilityState = {}) => ({
  'aria-checked': checked,
  'aria-expanded': expanded,
  'aria-pressed': selected,
  'aria-selected': selected,
});
