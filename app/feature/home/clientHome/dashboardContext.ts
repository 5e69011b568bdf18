import { createContext } from 'react';
import { createContextValue } from '@/ui/kit/contextValue/createContextValue';

/** What the sections of a home know of each other. */
export const initialValue = {
  /** The home is being scrolled. */
  isScrolling: false,
};

export const DashboardContext = createContext(createContextValue(initialValue));
