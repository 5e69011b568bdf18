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

/** The props of `FlatList` that callers can't pass on, because `PagedList` sets them itself or gives them another meaning. */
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
   * The loaded data. Only needed if `data` contains rows that are computed from it. It must stay the same array until new data
   * arrives, because the list requests the next page once for each array.
   */
  loaded?: readonly unknown[];
  onScroll?: FlatListProps<Row>['onScroll'];
  /** Loads the next page. Called at the end of the list, and when the user presses "Try again" there. */
  onNextPage: () => void;
  /** The status of the last request. If it is given, the list itself shows a loading indicator or an error. */
  status?: FetchStatus | Status;
  /** Reloads the list. Called when the user pulls the list down, or presses "Try again" in an empty list. */
  onRefresh?: () => void;
  /** Shown if there are no rows. */
  empty?: ReactNode;
  /** How close to its end the list loads the next page, in multiples of the list's height. */
  threshold?: number;
  ref?: Ref<FlatList<Row>>;
};

const wordOf = (status?: FetchStatus | Status) => (typeof status === 'object' ? status.status : status);

/** The end of a list: a loading indicator while more rows are loading, or a "Try again" button after an error. */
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
 * A list that loads its data page by page. `pagesEpic` provides the data:
 *
 *     const { rows, status } = useAppSelector(({ comments }) => comments.byItem[id] ?? noPages);
 *     // Silent, so that a list that is loaded already stays as it is until the response arrives.
 *     useEffect(() => void dispatch(inPlace(getComments(id))), [dispatch, id]);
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
  // Loads the next page, but not after an error. Then the user has to press "Try again".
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
  // The height is always the same, so that the rows don't move.
  end: { alignItems: 'center', justifyContent: 'center', height: 72 },
});
