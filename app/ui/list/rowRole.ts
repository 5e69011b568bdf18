import { createContext, useContext } from 'react';
import type { AccessibilityProps } from 'react-native';
import { system } from '@/platform/system/system';

type RowRole = Pick<AccessibilityProps, 'accessibilityRole' | 'accessibilityState'>;

const none: RowRole = {};
/** Passes the role and state of a row, such as "selected", to the row's title. See `useRowRole`. */
export const RowRoleContext = createContext(none);

/**
 * Returns the role and state that a row's title needs on iOS, because screen readers there read the parts of a row, but not
 * the row itself.
 */
export const useRowRole = () => {
  const role = useContext(RowRoleContext);
  return system.isIOS ? role : none;
};
