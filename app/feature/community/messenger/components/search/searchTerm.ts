import { createContext } from 'react';
import { createContextValue } from '@/ui/kit/contextValue/createContextValue';
import { useSelectContextValue } from '@/ui/kit/contextValue/useContextValue';

/** The text in the search field. It is lost when the search closes. */
export const initialValue = { searchTerm: '' };
export const searchTermContext = createContext(createContextValue(initialValue));

export const useSearchTerm = () => useSelectContextValue(searchTermContext, ({ searchTerm }) => searchTerm);
/** True if the text is long enough for a search. A single letter would find nearly everyone. */
export const isSearched = (searchTerm: string) => searchTerm.length >= 2;
