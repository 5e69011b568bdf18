import { createContext, type ReactNode, useContext, useMemo } from 'react';
import { weakMapMemoize } from 'reselect';
import { useAppSelector } from '@/core/store/select';
import { buildSearchTable, parseMentions, search } from '@/feature/community/messenger/components/text/mentionSearch';
import { getMentionNames } from '@/feature/community/messenger/selectors/mentions';

/** Memoized, so that all rows of a thread share one search table. */
const searchFor = weakMapMemoize((names: readonly string[]) => {
  const table = buildSearchTable(names);
  return (text: string) => search(table, text);
});

const SearchContext = createContext<ReturnType<typeof searchFor>>(() => []);

/** Provides the names that can be mentioned in the thread to all texts inside this component. */
export const MentionSearchProvider = ({ threadId, children }: { threadId: number; children: ReactNode }) => (
  <SearchContext value={searchFor(useAppSelector(getMentionNames(threadId)))}>{children}</SearchContext>
);

export const useParseMentions = (text: string) => {
  const searchNames = useContext(SearchContext);
  return useMemo(() => parseMentions(text, searchNames(text)), [text, searchNames]);
};
