/*
 * Puts a search bar above a list of threads and lets the results take the list's place during a
 * search. The bar, the list and the results share one search term through a context value created
 * here. The term is read in a separate small component because that has to sit below the provider;
 * the list is passed on even while hidden.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SearchResultsList } from '@/feature/messenger/components/search/SearchResultsList';
import { SearchThreadBar } from '@/feature/messenger/components/search/SearchThreadBar';
import {
  initialValue,
  isSearched,
  searchTermContext,
  useSearchTerm,
} from '@/feature/messenger/components/search/searchTerm';
import { Hideable } from '@/platform/hideable/Hideable';
import { useCreateContextValue } from '@/ui/contextValue/useContextValue';
import { KeyboardAvoidingContainer } from '@/ui/keyboard/KeyboardAvoidingContainer';

/** Everything, as long as nothing is searched for. */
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
