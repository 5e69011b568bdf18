import { createContext, useContext } from 'react';
import type { AccessibilityProps } from 'react-native';
import { system } from '@/platform/system/system';

type RowRole = Pick<AccessibilityProps, 'accessibilityRole' | 'accessibilityState'>;

const none: RowRole = {};
/** The role and the state of a row, such as selected or expanded. */
export const RowRoleContext = createContext(none);

/**
 * On iOS a screen reader reads the parts of a row, but not the row itself. So the title gets the role and the state of the row.
 */
export const useRowRole = () => {
  const role = useContext(RowRoleContext);
  return system.isIOS ? role : none;
};
