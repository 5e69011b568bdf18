import { createContext, useContext } from 'react';
import type { AccessibilityProps } from 'react-native';
import { system } from '@/platform/system/system';

type RowRole = Pick<AccessibilityProps, 'accessibilityRole' | 'accessibilityState'>;

const none: RowRole = {};
/** What a row is, and whether it is chosen or unfolded. */
export const RowRoleContext = createContext(none);

/** iPhones read the parts of a row one by one and not the row, so its title says what the whole is. */
export const useRowRole = () => {
  const role = useContext(RowRoleContext);
  return system.isIOS ? role : none;
};
