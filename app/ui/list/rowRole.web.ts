import { createContext } from 'react';

/* Not used in browsers, where a screen reader reads the role from the row itself. */
export const RowRoleContext = createContext({});
export const useRowRole = () => ({});
