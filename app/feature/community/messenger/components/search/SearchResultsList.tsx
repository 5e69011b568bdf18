import { useEffect, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import {
  appendSearchThreads,
  searchMessengerThreads,
  searchThreadsClear,
} from '@/feature/community/messenger/actions/search';
import { SearchNullScreen } from '@/feature/community/messenger/components/search/SearchNullScreen';
import { SearchThreadItem } from '@/feature/community/messenger/components/search/SearchThreadItem';
import { isSearched, useSearchTerm } from '@/feature/community/messenger/components/search/searchTerm';
import { once } from '@/feature/community/messenger/messageIds';
import {
  getSearchThreadAppendProgress,
  getSearchThreadProgress,
  getSearchThreadsError,
  getSearchThreadsList,
} from '@/feature/community/messenger/selectors/search';
import { getThreadsViewFilter } from '@/feature/community/messenger/selectors/threads';
import { PagedList } from '@/ui/list/PagedList';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { column } from '@/ui/screen/screenSize';

const renderItem = ({ item }: { item: number }) => <SearchThreadItem id={item} />;

/** The results of the search, in front of the list of all threads. */
export const SearchResultsList = () => {
  const dispatch = useDispatch();
  const searchTerm = useSearchTerm();
  const view = useAppSelector(getThreadsViewFilter);
  const found = useAppSelector(getSearchThreadsList);
  const isSearching = useAppSelector(getSearchThreadProgress);
  const isAppending = useAppSelector(getSearchThreadAppendProgress);
  const hasFailed = useAppSelector(getSearchThreadsError);
  const ids = useMemo(() => once(found), [found]);
  const search = () => dispatch(searchMessengerThreads(searchTerm));

  // biome-ignore lint/correctness/useExhaustiveDependencies: the search only covers the threads of the current view.
  useEffect(() => {
    dispatch(isSearched(searchTerm) ? searchMessengerThreads(searchTerm) : searchThreadsClear());
  }, [dispatch, searchTerm, view]);

  if (!isSearched(searchTerm)) return null;
  if (hasFailed && !isSearching) return <SearchNullScreen onRetry={search} type={NullScreen.Type.SomethingWentWrong} />;
  if (!isSearching && !ids.length) return <SearchNullScreen type={NullScreen.Type.Search} />;
  return (
    <View style={styles.results}>
      <PagedList
        contentContainerStyle={styles.rows}
        data={ids}
        keyExtractor={String}
        onNextPage={() => dispatch(appendSearchThreads(searchTerm))}
        refreshControl={<RefreshTintedControl onRefresh={search} refreshing={false} />}
        removeClippedSubviews={false}
        renderItem={renderItem}
      />
      <ProgressLayoutOverlay refreshing={isSearching} refreshingDown={isAppending} />
    </View>
  );
};

const styles = StyleSheet.create({
  results: { ...StyleSheet.absoluteFill, backgroundColor: colorTable.colors.white },
  rows: column,
});
