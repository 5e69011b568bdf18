import { createContext, useContext } from 'react';
import type { AccessibilityProps } from 'react-native';
import { system } from '@/platform/system/system';

type RowRole = Pick<AccessibilityProps, 'accessibilityRole' | 'accessibilityState'>;

const none: RowRole = {};
/** The role and the state of a row, such as selected or expanded. */
export const RowRoleContext = createContext(none);

/** On iOS, screen readers read the parts of a row, but not the row itself. So the row's title gets its role and state. */
export const useRowRole = () => {
  const role = useContext(RowRoleContext);
  return system.isIOS ? role : none;
};
