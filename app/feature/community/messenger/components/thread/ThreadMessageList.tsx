/*
 * Decides what a thread shows: an error, the empty screen, a loading indicator or the rows.
 * `ThreadMessageList` reads the messages and the progress flags from the store and reverses the
 * ids for `MessageRows`, which renders them in an inverted list. Scrolling is left to
 * `useThreadScroll`, whose results go to both the list and the button for new messages.
 */
import { type ReactElement, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { NewMessageButton } from '@/feature/community/messenger/components/composer/NewMessageButton';
import { TYPING_HEIGHT, Typing } from '@/feature/community/messenger/components/composer/Typing';
import { useGroupMessagesContext } from '@/feature/community/messenger/components/photos/useGroupMessagesContext';
import { ThreadNotFound, UnableToLoad } from '@/feature/community/messenger/components/thread/ThreadErrors';
import { ThreadItem } from '@/feature/community/messenger/components/thread/ThreadItem';
import { useMarkRead } from '@/feature/community/messenger/components/thread/useMarkRead';
import { useThreadScroll } from '@/feature/community/messenger/components/thread/useThreadScroll';
import { once } from '@/feature/community/messenger/messageIds';
import {
  getAppendMessagesProgress,
  getLoadMessagesError,
  getLoadMessagesProgress,
  getMessagesByThreadId,
  getPickMediaFileProgress,
  getRowId,
  getThreadNotFoundError,
} from '@/feature/community/messenger/selectors/messages';
import type { MessageId } from '@/feature/community/messenger/types';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { FlatList } from '@/ui/screen/FlatList';

/**
 * One shared array, so that the `useMemo` below sees the same reference on each render while the
 * thread has no messages in the store.
 */
const NONE: MessageId[] = [];
/**
 * Defined outside the component so that the list gets the same function on each render.
 */
const renderItem = ({ item }: { item: MessageId }) => <ThreadItem id={item} />;

type RowsProps = { threadId: number; newestFirst: readonly MessageId[] };

/**
 * Kept apart from `ThreadMessageList` so that its hooks run only while there are messages. The
 * parent sets `threadId` as its key, so another thread starts with fresh state.
 */
const MessageRows = ({ threadId, newestFirst }: RowsProps) => {
  // `keyExtractor` reads the current state when it is called, so this component needs no
  // subscription to the store for the row ids.
  const { getState } = useStore<RootState>();
  useGroupMessagesContext(newestFirst);
  // A changed `listKey` makes React discard the list and mount a new one.
  const { scrollToNewest, listKey, listProps } = useThreadScroll(threadId, newestFirst);
  return (
    <>
      <FlatList
        {...listProps}
        key={listKey}
        accessibilityLabel={strings.messenger.list}
        contentContainerStyle={styles.rows}
        inverted
        keyboardDismissMode="interactive"
        keyExtractor={(id) => String(getRowId(id)(getState()))}
        // A row takes a few milliseconds to render. Larger batches would make the scrolling stutter.
        maxToRenderPerBatch={3}
        removeClippedSubviews={false}
        renderItem={renderItem}
        updateCellsBatchingPeriod={16}
      />
      <View style={styles.over}>
        <NewMessageButton onPress={scrollToNewest} />
        <Typing threadId={threadId} />
      </View>
    </>
  );
};

type Props = {
  threadId: number;
  /** Shown while the thread has no messages. */
  EmptyScreenComponent: ReactElement;
};

/** Shows the messages of a thread, newest at the bottom. Stored messages are visible without a connection, too. */
export const ThreadMessageList = ({ threadId, EmptyScreenComponent }: Props) => {
  const messages = useAppSelector(getMessagesByThreadId(threadId)) ?? NONE;
  const isLoading = useAppSelector(getLoadMessagesProgress(threadId));
  const isAppending = useAppSelector(getAppendMessagesProgress(threadId));
  const isPicking = useAppSelector(getPickMediaFileProgress(threadId));
  const hasFailed = useAppSelector(getLoadMessagesError(threadId));
  const isGone = useAppSelector(getThreadNotFoundError(threadId));
  // An inverted list draws its first item at the bottom: ids 1, 2, 3 become 3, 2, 1, and 3 appears
  // lowest. `reverse` works in place, so it gets a copy.
  const newestFirst = useMemo(() => [...once(messages)].reverse(), [messages]);
  // Takes the ids in their original order, since it searches from the end for the newest one. As a
  // hook, it must also run before the returns below.
  useMarkRead(threadId, messages);

  // Checked first, so a deleted thread shows this error even if messages of it are still stored.
  if (isGone) return <ThreadNotFound />;
  // A failed request leads to an error only if there is nothing to show. With stored messages, the
  // rows stay visible.
  if (!messages.length && !isLoading) {
    if (hasFailed) return <UnableToLoad threadId={threadId} />;
    return (
      <>
        {EmptyScreenComponent}
        <Typing threadId={threadId} />
      </>
    );
  }
  // While the first messages load, there are no rows yet and only the overlay shows progress. If
  // messages are already there, loading them again doesn't set `refreshing`.
  return (
    <View style={styles.fill}>
      {messages.length > 0 && <MessageRows key={threadId} newestFirst={newestFirst} threadId={threadId} />}
      <ProgressLayoutOverlay
        refreshing={isLoading && !messages.length}
        refreshingDown={isPicking}
        refreshingUp={isAppending}
      />
    </View>
  );
};

/**
 * The list is inverted, so `paddingTop` of `rows` is the space at the bottom of the screen. With
 * `box-none`, touches beside the button reach the list below.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  // Space for the line that shows who is typing. So the messages don't move when this line appears.
  rows: { paddingTop: TYPING_HEIGHT, paddingBottom: 8 },
  over: { position: 'absolute', right: 0, bottom: 0, left: 0, pointerEvents: 'box-none' },
});
