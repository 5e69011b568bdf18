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

/** How far from the newest message, in points, a reader still counts as being there. */
const NEWEST = 20;
/** From here, in points, the list glides to the newest message. */
const NEAR = 600;
/** Older messages come when no more than so many are left on that side of the reader. */
const AHEAD = 20;
/**
 * The list always draws so many of its first rows. No more newer messages come at a time: it would guess how high the others
 * are, and lose the place.
 */
const FIRST_ROWS = 12;
/**
 * Milliseconds in which the list measures rows that came. Until then it takes the first of them for those in view, and more would come
 * at once.
 */
const MEASURING = 100;

/**
 * Knows where the reader is in a thread: brings older messages in time, tells of new ones, and leads back to the place later.
 * Nobody knows how high the rows below that place are. So the list begins there, and gets them when the reader goes down.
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
  // Whoever reaches the end of what is shown so far isn't at the newest message, and isn't to be taken there.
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
    // A longer way leads through rows that aren't drawn. A new list begins at the newest message at once.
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
    // The list tells nothing of rows that come in below those in view. Left uncounted, they would bring the next ones.
    const added = Math.max(newestFirst.indexOf(before[skippedBefore]) - skipped, 0);
    const { newest, first, last } = visible.current;
    visible.current = { newest, first: first + added, last: last + added };
    lookAround();
    // After a deletion the newest message is an old one.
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
