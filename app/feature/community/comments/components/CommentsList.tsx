/*
 * Chooses between an error page, an empty state and the list of comments, based on the ids, the
 * loading state and the failure in the store. Mounting doesn't request the comments; only the
 * retry button of the error page does. Each row gets just an id and selects its own comment, so
 * the list itself depends on the order of the ids.
 */
import { useEffect, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useStore } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { getComments } from '@/feature/community/comments/actions';
import { CommentItem } from '@/feature/community/comments/components/CommentItem';
import { NoComments } from '@/feature/community/comments/components/NoComments';
import {
  getCommentById,
  getCommentsList,
  getLoadCommentsError,
  getLoadCommentsProgress,
} from '@/feature/community/comments/selectors';
import type { CommentedItem, CommentId } from '@/feature/community/comments/types';
import { wsCheck } from '@/feature/community/messenger/actions/socket';
import { keepPlaceInChat } from '@/ui/list/keepPlace';
import { failureOf, isFinal, NoContent } from '@/ui/loading/NoContent';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { FlatList } from '@/ui/screen/FlatList';

/**
 * Defined outside the component, so that the list gets the same function at every render.
 */
const renderItem = ({ item }: { item: CommentId }) => <CommentItem id={item} />;

/** Shows the comments on an item. The list is inverted, so that it begins with the newest comment at the bottom. */
export const CommentsList = ({ type, attachTo, attachToUser }: CommentedItem) => {
  const dispatch = useDispatch();
  // Row keys read the store directly through this, without subscribing the whole list to every
  // comment.
  const { getState } = useStore<RootState>();
  const ids = useAppSelector(getCommentsList(type, attachTo));
  const isLoading = useAppSelector(getLoadCommentsProgress(type, attachTo));
  const failure = useAppSelector(getLoadCommentsError(type, attachTo));
  // `reverse` changes an array in place, so it works on a copy to leave the store's array intact.
  // The ids 1, 2, 3 become 3, 2, 1.
  const newestFirst = useMemo(() => [...ids].reverse(), [ids]);
  useEffect(() => {
    dispatch(wsCheck());
  }, [dispatch]);

  // A failed reload doesn't hide comments that are already there, unless the failure is final.
  // With three ids and a failure that isn't final, the list stays visible.
  if (failure && !isLoading && (!ids.length || isFinal(failureOf(failure)))) {
    return <NoContent onRetry={() => dispatch(getComments({ attachTo, attachToUser, type }))} status={failure} />;
  }
  // Comes after the failure check, so that a failed first load isn't shown as an item without
  // comments. During the first load, the progress overlay appears instead.
  if (!ids.length && !isLoading) return <NoComments type={type} />;
  return (
    <View style={styles.fill}>
      {ids.length > 0 && (
        <FlatList
          {...keepPlaceInChat}
          contentContainerStyle={styles.rows}
          data={newestFirst}
          inverted
          keyboardDismissMode="interactive"
          // Prefers the local id as the key, so that the row stays the same when the server gives the comment its id.
          keyExtractor={(id) => String(getCommentById(id)(getState())?.localId ?? id)}
          removeClippedSubviews={false}
          renderItem={renderItem}
        />
      )}
      <ProgressLayoutOverlay refreshing={isLoading && !ids.length} />
    </View>
  );
};

const styles = StyleSheet.create({ fill: { flex: 1 }, rows: { paddingVertical: 8 } });
