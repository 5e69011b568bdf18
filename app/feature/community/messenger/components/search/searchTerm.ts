import { createContext } from 'react';
import { createContextValue } from '@/ui/kit/contextValue/createContextValue';
import { useSelectContextValue } from '@/ui/kit/contextValue/useContextValue';

/** The text in the search field. It exists as long as the search is on screen. */
export const initialValue = { searchTerm: '' };
export const searchTermContext = createContext(createContextValue(initialValue));

export const useSearchTerm = () => useSelectContextValue(searchTermContext, ({ searchTerm }) => searchTerm);
/** A search for a single letter would find nearly everyone. */
export const isSearched = (searchTerm: string) => searchTerm.length >= 2;
