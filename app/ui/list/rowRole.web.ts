import { createContext } from 'react';

/* In browsers a screen reader reads the row itself. */
export const RowRoleContext = createContext({});
export const useRowRole = () => ({});
