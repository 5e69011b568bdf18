import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SearchResultsList } from '@/feature/community/messenger/components/search/SearchResultsList';
import { SearchThreadBar } from '@/feature/community/messenger/components/search/SearchThreadBar';
import {
  initialValue,
  isSearched,
  searchTermContext,
  useSearchTerm,
} from '@/feature/community/messenger/components/search/searchTerm';
import { Hideable } from '@/platform/hideable/Hideable';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { useCreateContextValue } from '@/ui/kit/contextValue/useContextValue';

/** The list of all threads, hidden during a search. */
const Threads = ({ children }: { children: ReactNode }) => (
  <Hideable isHidden={isSearched(useSearchTerm())} style={styles.fill}>
    {children}
  </Hideable>
);

/** Adds a search to a list of threads. */
export const ThreadSearch = ({ children }: { children: ReactNode }) => (
  <KeyboardAvoidingContainer>
    <searchTermContext.Provider value={useCreateContextValue(initialValue)}>
      <SearchThreadBar />
      <View style={styles.fill}>
        <Threads>{children}</Threads>
        <SearchResultsList />
      </View>
    </searchTermContext.Provider>
  </KeyboardAvoidingContainer>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
