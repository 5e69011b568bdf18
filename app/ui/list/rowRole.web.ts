import { createContext } from 'react';

/* Browsers read the row itself. */
export const RowRoleContext = createContext({});
export const useRowRole = () => ({});
