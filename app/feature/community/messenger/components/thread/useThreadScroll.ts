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

/** A user who is at most this many points from the newest message counts as being there. */
const NEWEST = 20;
/** If the newest message is less than this many points away, the list scrolls to it. Otherwise it jumps there. */
const NEAR = 600;
/** Older messages are loaded as soon as at most this many messages are left above the visible ones. */
const AHEAD = 20;
/**
 * At most this many newer messages are added at a time. The list always renders this many of its first rows, so it knows their
 * height. It would have to guess the height of further rows, and the visible messages would move.
 */
const FIRST_ROWS = 12;
/**
 * The list needs this many milliseconds to measure added rows. During this time it wrongly reports the first of them as
 * visible, which would add even more rows.
 */
const MEASURING = 100;

/**
 * Manages the scroll position in a thread: loads older messages in time, reports new ones, and restores the position when the
 * user returns. After a return, the list begins at the restored position, because the height of the newer rows below it isn't
 * known. They are added when the user scrolls down.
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
  // False if newer messages may still be missing below the loaded rows. Then the list must not scroll to its end by itself,
  // because the newest message isn't there.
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
    // If the newest message is far away, the list would scroll through rows that aren't rendered yet. So a new list begins at
    // the newest message instead.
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
    // Corrects the indexes of the visible rows: they change when newer rows are added below, but the list doesn't report this.
    // With the old indexes, even more rows would be added.
    const added = Math.max(newestFirst.indexOf(before[skippedBefore]) - skipped, 0);
    const { newest, first, last } = visible.current;
    visible.current = { newest, first: first + added, last: last + added };
    lookAround();
    // If the newest message was deleted, an older one takes its place. This older message must not be reported as new.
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
