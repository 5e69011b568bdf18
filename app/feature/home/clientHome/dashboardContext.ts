import { createContext } from 'react';
import { createContextValue } from '@/ui/kit/contextValue/createContextValue';

/** The state that the sections of the home screen share. */
export const initialValue = {
  /** True while the user scrolls the home screen. */
  isScrolling: false,
};

export const DashboardContext = createContext(createContextValue(initialValue));
