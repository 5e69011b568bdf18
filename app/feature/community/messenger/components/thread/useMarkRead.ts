import { useEffect, useRef } from 'react';
import { useDispatch, useStore } from 'react-redux';
import { useIsFocused } from '@/common/navigation/navigationService';
import type { RootState } from '@/core/store/state';
import { getUserGroups } from '@/feature/community/groups/selectors';
import { markThreadRead } from '@/feature/community/messenger/actions/threads';
import { isLocalId } from '@/feature/community/messenger/messageIds';
import type { MessageId } from '@/feature/community/messenger/types';

/**
 * Marks the thread as read on the server, once for each new message. If the user marks the thread as unread and returns to it
 * from another screen, it stays unread.
 */
export const useMarkRead = (threadId: number, ids: readonly MessageId[]) => {
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  const isFocused = useIsFocused();
  const seen = useRef<MessageId>(undefined);
  const newest = ids.findLast((id) => !isLocalId(id));
  useEffect(() => {
    if (!isFocused || newest === undefined || newest === seen.current) return;
    seen.current = newest;
    // The thread itself may not be loaded yet. So search the list of groups to find out whether the thread belongs to a group.
    const isOfGroup = getUserGroups(getState()).some(({ threadID }) => threadID === threadId);
    dispatch(markThreadRead(threadId, isOfGroup));
  }, [dispatch, getState, isFocused, newest, threadId]);
};
