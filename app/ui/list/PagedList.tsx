import type { ReactNode, Ref } from 'react';
import { type FlatListProps, StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { type FetchStatus, Status } from '@/core/requests/fetchStatus';
import { strings } from '@/core/strings/strings';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { useEndReached } from '@/ui/list/useEndReached';
import { CircularIndicator } from '@/ui/loading/CircularIndicator';
import { NoContent } from '@/ui/loading/NoContent';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { FlatList } from '@/ui/screen/FlatList';

/** Those that lists use to find their end, and those that mean something else here. */
type Taken =
  | keyof ReturnType<typeof useEndReached>
  | 'data'
  | 'onEndReached'
  | 'onEndReachedThreshold'
  | 'onRefresh'
  | 'refreshing';

type Props<Row> = Omit<FlatListProps<Row>, Taken> & {
  data: readonly Row[];
  /**
   * What was loaded, where the rows are made of it. It stays the same array until something else is there, since each state
   * asks for its next page once.
   */
  loaded?: readonly unknown[];
  onScroll?: FlatListProps<Row>['onScroll'];
  /** Asks for the next page: at the end of the list, and when somebody tries again there. */
  onNextPage: () => void;
  /** Of the last request. With it the list tells by itself what is being loaded, and what has failed. */
  status?: FetchStatus | Status;
  /** Loads the list anew: when it is pulled, and when somebody tries again where nothing could be loaded. */
  onRefresh?: () => void;
  /** What stands there when there is nothing to list. */
  empty?: ReactNode;
  /** How near the end is when more is asked for, in heights of the list. */
  threshold?: number;
  ref?: Ref<FlatList<Row>>;
};

const wordOf = (status?: FetchStatus | Status) => (typeof status === 'object' ? status.status : status);

/** The end of a list while more is being loaded, or when that has failed. */
const ListEnd = ({ status, onRetry }: { status?: Status; onRetry: () => void }) => {
  const { accentColor } = useTheme();
  if (status === Status.LoadingMore) {
    return (
      <View accessibilityLabel="Loading" accessibilityRole="progressbar" accessible style={styles.end}>
        <CircularIndicator color={accentColor} />
      </View>
    );
  }
  if (status !== Status.Error) return null;
  return (
    <View style={styles.end}>
      <LinkButton onPress={onRetry} text={strings.dialogs.tryAgain} />
    </View>
  );
};

/**
 * A list that is loaded page by page, as `pagesEpic` does it:
 *
 *     const { rows, status } = useAppSelector(({ comments }) => comments.byItem[id] ?? noPages);
 *     useEffect(() => void dispatch(getComments(id)), [dispatch, id]);
 *     <PagedList
 *       data={rows}
 *       empty={<NullScreen type={NullScreen.Type.Data} />}
 *       keyExtractor={keyOf}
 *       onNextPage={() => dispatch(getMoreComments(id))}
 *       onRefresh={() => dispatch(getComments(id))}
 *       renderItem={drawComment}
 *       status={status}
 *     />
 */
export const PagedList = <Row,>({
  data,
  loaded = data,
  onNextPage,
  status,
  onRefresh,
  empty,
  threshold,
  onScroll,
  contentContainerStyle,
  ListFooterComponent: Footer,
  ...rest
}: Props<Row>) => {
  const last = wordOf(status);
  // After a failure it is the reader who tries again.
  const atEnd = () => last !== Status.Error && onNextPage();
  const { horizontal, numColumns = 1, getItemLayout } = rest;
  const rows = Math.ceil(data.length / numColumns);
  const lastRow = rows > 0 ? getItemLayout?.(data, rows - 1) : undefined;
  const length = lastRow && lastRow.offset + lastRow.length;
  const { onScroll: follow, ...end } = useEndReached(loaded, atEnd, { threshold, rows, length, horizontal });
  return (
    <FlatList
      ListEmptyComponent={status && <NoContent empty={empty} onRetry={onRefresh ?? onNextPage} status={status} />}
      refreshControl={
        onRefresh && (
          <RefreshTintedControl onRefresh={onRefresh} refreshing={last === Status.Loading && data.length > 0} />
        )
      }
      {...rest}
      {...end}
      contentContainerStyle={[styles.content, contentContainerStyle]}
      data={data}
      ListFooterComponent={
        <>
          {data.length > 0 && <ListEnd onRetry={onNextPage} status={last} />}
          {typeof Footer === 'function' ? <Footer /> : Footer}
        </>
      }
      onScroll={(event) => {
        follow(event);
        onScroll?.(event);
      }}
    />
  );
};

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  // As high whatever stands there, so that the rows don't move.
  end: { alignItems: 'center', justifyContent: 'center', height: 72 },
});
