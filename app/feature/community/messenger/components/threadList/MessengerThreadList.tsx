import { useEffect, useEffectEvent, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { wsCheck } from '@/feature/community/messenger/actions/socket';
import { ThreadListItem } from '@/feature/community/messenger/components/threadList/ThreadListItem';
import { once } from '@/feature/community/messenger/messageIds';
import { ListItem } from '@/ui/list/ListItem';
import { PagedList } from '@/ui/list/PagedList';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { usePulled } from '@/ui/loading/usePulled';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

type Props = {
  /** The ids of the threads, in the order of the list. */
  data: readonly number[];
  loadData: () => void;
  onEndReached: () => void;
  loading: boolean;
  loadingMore: boolean;
  error: boolean;
};

const renderItem = ({ item }: { item: number }) => <ThreadListItem id={item} />;
/** All rows have the same height, so the list doesn't have to measure hundreds of invisible rows. */
const getItemLayout = (_data: unknown, index: number) => ({
  length: ListItem.Height.Medium,
  offset: ListItem.Height.Medium * index,
  index,
});

export const MessengerThreadList = ({ data, loadData, onEndReached, loading, loadingMore, error }: Props) => {
  const dispatch = useDispatch();
  const ids = useMemo(() => once(data), [data]);
  const { isPulled, pull } = usePulled(loading, loadData);
  const begin = useEffectEvent(() => {
    loadData();
    dispatch(wsCheck());
  });
  useEffect(() => {
    begin();
  }, []);

  if (error && !loading && !ids.length) return <NullScreen onRetry={loadData} type={NullScreen.Type.Connection} />;
  return (
    <View style={styles.list}>
      <PagedList
        contentContainerStyle={styles.rows}
        data={ids}
        getItemLayout={getItemLayout}
        initialNumToRender={14}
        keyExtractor={String}
        ListEmptyComponent={loading ? null : <NullScreen type={NullScreen.Type.NoMessages} />}
        onNextPage={onEndReached}
        refreshControl={<RefreshTintedControl onRefresh={pull} refreshing={false} />}
        removeClippedSubviews={false}
        renderItem={renderItem}
      />
      <ProgressLayoutOverlay refreshing={loading && (isPulled || !ids.length)} refreshingDown={loadingMore} />
    </View>
  );
};

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colorTable.colors.white },
  rows: { flexGrow: 1 },
});
