/*
 * Shows a thread's messages in an upside-down list and loads more as the user scrolls back. The
 * ids come from the store in ascending order of age, are reversed once, and then feed both the
 * list and the grouping that the rows read from a context. Which rows are in view goes into
 * another context. Errors and an empty thread replace the list altogether.
 */
import { type ReactElement, useCallback, useMemo } from 'react';
import { FlatList, StyleSheet, View, type ViewToken } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { appendMessages } from '@/feature/messenger/actions/threads';
import { useGroupMessagesContext } from '@/feature/messenger/components/photos/useGroupMessagesContext';
import { visibleItemsContext } from '@/feature/messenger/components/thread/contexts';
import { ThreadNotFound, UnableToLoad } from '@/feature/messenger/components/thread/ThreadErrors';
import { ThreadItem } from '@/feature/messenger/components/thread/ThreadItem';
import { useMarkRead } from '@/feature/messenger/components/thread/useMarkRead';
import { once } from '@/feature/messenger/messageIds';
import {
  getAppendMessagesProgress,
  getLoadMessagesError,
  getLoadMessagesProgress,
  getMessagesByThreadId,
  getThreadNotFoundError,
} from '@/feature/messenger/selectors/messages';
import type { MessageId } from '@/feature/messenger/types';
import { useSetContextValue } from '@/ui/contextValue/useContextValue';
import { keepPlaceInChat } from '@/ui/list/keepPlace';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';

type Props = {
  threadId: number;
  /** Shown as long as nobody has written. */
  EmptyScreenComponent: ReactElement;
};

/**
 * One shared array, so that a thread without messages doesn't give the memo below a new dependency
 * on each render.
 */
const NONE: MessageId[] = [];
const renderItem = ({ item }: { item: MessageId }) => <ThreadItem id={item} />;

/** A thread's messages, the newest at the bottom, where the list begins. */
export const ThreadMessageList = ({ threadId, EmptyScreenComponent }: Props) => {
  const dispatch = useDispatch();
  const messages = useAppSelector(getMessagesByThreadId(threadId)) ?? NONE;
  const isLoading = useAppSelector(getLoadMessagesProgress(threadId));
  const isAppending = useAppSelector(getAppendMessagesProgress(threadId));
  const hasFailed = useAppSelector(getLoadMessagesError(threadId));
  const isGone = useAppSelector(getThreadNotFoundError(threadId));
  // The spread makes a copy, because reverse works in place and would otherwise risk changing
  // shared data. For [1, 2, 3] the list gets [3, 2, 1] and, being inverted, draws 3 at the bottom.
  const newestFirst = useMemo(() => [...once(messages)].reverse(), [messages]);
  useGroupMessagesContext(newestFirst);
  useMarkRead(threadId, messages);
  const setVisible = useSetContextValue(visibleItemsContext);
  // FlatList doesn't allow this handler to change while it is mounted, hence the callback. With
  // rows 7 and 8 in view it stores { 7: true, 8: true }.
  const showVisible = useCallback(
    ({ viewableItems }: { viewableItems: ViewToken<MessageId>[] }) =>
      setVisible({ visibleItems: Object.fromEntries(viewableItems.map(({ item }) => [item, true as const])) }),
    [setVisible],
  );

  // Comes before the other checks, so a missing thread is reported even if messages are still in
  // the store.
  if (isGone) return <ThreadNotFound />;
  // A failure to load takes over the screen only when there is nothing to show. During the first
  // load the list is rendered empty under the progress overlay.
  if (!messages.length && !isLoading) {
    return hasFailed ? <UnableToLoad threadId={threadId} /> : EmptyScreenComponent;
  }
  return (
    <View style={styles.fill}>
      <FlatList
        {...keepPlaceInChat}
        contentContainerStyle={styles.rows}
        data={newestFirst}
        inverted
        keyboardDismissMode="interactive"
        keyboardShouldPersistTaps="handled"
        keyExtractor={String}
        onEndReached={() => dispatch(appendMessages(threadId))}
        onEndReachedThreshold={1}
        onViewableItemsChanged={showVisible}
        removeClippedSubviews={false}
        renderItem={renderItem}
      />
      <ProgressLayoutOverlay refreshing={isLoading && !messages.length} refreshingUp={isAppending} />
    </View>
  );
};

/**
 * The end of an inverted list is its top, so reaching it asks for older messages.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  rows: { paddingVertical: 8 },
});
