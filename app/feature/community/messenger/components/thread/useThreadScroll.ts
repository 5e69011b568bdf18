import { useCallback, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ViewToken } from 'react-native';
import { useDispatch, useStore } from 'react-redux';
import { useIsFocused } from '@/common/navigation/navigationService';
import type { RootState } from '@/core/store/state';
import { savePlace } from '@/feature/community/messenger/actions/threadStore';
import { appendMessages } from '@/feature/community/messenger/actions/threads';
import {
  newMessagesContext,
  nothingNew,
  visibleItemsContext,
} from '@/feature/community/messenger/components/thread/contexts';
import { isLocalId } from '@/feature/community/messenger/messageIds';
import { getPlace, isSender } from '@/feature/community/messenger/selectors/messages';
import type { MessageId } from '@/feature/community/messenger/types';
import { useSetContextValue } from '@/ui/kit/contextValue/useContextValue';
import { keepPlace, keepPlaceInChat } from '@/ui/list/keepPlace';
import type { FlatList } from '@/ui/screen/FlatList';

/** In points. A user who is at most this far from the newest message counts as being there. */
const NEWEST = 20;
/** In points. From at most this far, the list scrolls to the newest message with an animation. */
const NEAR = 600;
/** Older messages are loaded as soon as at most this many messages are left above the visible ones. */
const AHEAD = 20;
/**
 * The list always renders this many of its first rows. So at most this many newer messages are added at a time: the list would
 * have to guess the height of more rows, and the visible ones would move.
 */
const FIRST_ROWS = 12;
/**
 * In milliseconds. The list needs this time to measure added rows. Until then it reports the first of them as visible, and more
 * rows would be added at once.
 */
const MEASURING = 100;

/**
 * Manages the scroll position in a thread: loads older messages in time, reports new ones, and restores the position when the
 * user returns. The height of the rows below the restored position isn't known. So the list begins there, and the newer rows
 * are added when the user scrolls down.
 */
export const useThreadScroll = (threadId: number, newestFirst: readonly MessageId[]) => {
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  const setVisible = useSetContextValue(visibleItemsContext);
  const setNew = useSetContextValue(newMessagesContext);
  const isFocused = useIsFocused();
  const list = useRef<FlatList<MessageId>>(null);
  const offset = useRef(0);

  const [begin, setBegin] = useState(() => getPlace(threadId)(getState()));
  const skipped = begin === undefined ? 0 : Math.max(newestFirst.indexOf(begin), 0);
  const data = useMemo(() => newestFirst.slice(skipped), [newestFirst, skipped]);
  const visible = useRef({ newest: data[0], first: 0, last: 0 });
  const latest = useRef({ newestFirst, skipped });
  const measuring = useRef<ReturnType<typeof setTimeout>>(undefined);
  // False while the newest messages may still be missing below. Then the end of the list isn't the newest message, and the list
  // must not scroll there by itself.
  const [isComplete, setComplete] = useState(!skipped);
  const [round, setRound] = useState(0);

  const saveOwnPlace = useEffectEvent(() => {
    const isAway = skipped > 0 || offset.current > NEWEST;
    dispatch(savePlace(threadId, isAway ? { messageId: visible.current.newest, newest: newestFirst[0] } : undefined));
  });
  useEffect(() => {
    if (isFocused) return () => saveOwnPlace();
  }, [isFocused]);

  const scrollToNewest = () => {
    if (!skipped && offset.current < NEAR) return list.current?.scrollToOffset({ offset: 0 });
    // A long scroll would pass rows that aren't rendered yet. Instead, a new list begins at the newest message.
    offset.current = 0;
    setBegin(undefined);
    setComplete(true);
    setRound(round + 1);
    setNew(nothingNew);
  };
  const meet = useEffectEvent((newest: MessageId) => {
    if (!skipped && offset.current <= NEWEST) return;
    if (!isSender(newest)(getState())) setNew({ hasUnreads: true });
    else if (isLocalId(newest)) scrollToNewest();
  });
  const lookAround = useCallback(() => {
    const { first, last } = visible.current;
    const { newestFirst: all, skipped: below } = latest.current;
    if (below + last + AHEAD >= all.length) dispatch(appendMessages(threadId));
    if (!below || first >= FIRST_ROWS / 2 || measuring.current) return;
    setBegin(below > FIRST_ROWS ? all[below - FIRST_ROWS] : undefined);
    measuring.current = setTimeout(() => {
      measuring.current = undefined;
      lookAround();
    }, MEASURING);
  }, [dispatch, threadId]);
  useEffect(() => () => clearTimeout(measuring.current), []);
  useEffect(() => {
    const { newestFirst: before, skipped: skippedBefore } = latest.current;
    latest.current = { newestFirst, skipped };
    // The list doesn't report that rows were added below the visible ones. Without this correction, more rows would be added at
    // once.
    const added = Math.max(newestFirst.indexOf(before[skippedBefore]) - skipped, 0);
    const { newest, first, last } = visible.current;
    visible.current = { newest, first: first + added, last: last + added };
    lookAround();
    // If the newest message was deleted, an older one takes its place. That one doesn't count as a new message.
    if (!before.includes(newestFirst[0])) meet(newestFirst[0]);
  }, [lookAround, newestFirst, skipped]);

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = nativeEvent.contentOffset.y;
    if (skipped) return;
    setComplete(true);
    if (offset.current <= NEWEST) setNew(nothingNew);
  };
  const onViewableItemsChanged = useCallback(
    ({ viewableItems }: { viewableItems: ViewToken<MessageId>[] }) => {
      setVisible({ visibleItems: Object.fromEntries(viewableItems.map(({ key }) => [key, true as const])) });
      const [first] = viewableItems;
      if (!first) return;
      visible.current = { newest: first.item, first: first.index ?? 0, last: viewableItems.at(-1)?.index ?? 0 };
      lookAround();
    },
    [lookAround, setVisible],
  );
  return {
    scrollToNewest,
    listKey: round,
    listProps: {
      ...(isComplete ? keepPlaceInChat : keepPlace),
      data,
      initialNumToRender: FIRST_ROWS,
      onScroll,
      onViewableItemsChanged,
      ref: list,
    },
  };
};
