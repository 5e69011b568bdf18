import { useEffect, useRef } from 'react';
import { useDispatch, useStore } from 'react-redux';
import { useIsFocused } from '@/common/navigation/navigationService';
import type { RootState } from '@/core/store/state';
import { getUserGroups } from '@/feature/community/groups/selectors';
import { markThreadRead } from '@/feature/community/messenger/actions/threads';
import { isLocalId } from '@/feature/community/messenger/messageIds';
import type { MessageId } from '@/feature/community/messenger/types';

/**
 * Tells the server that the user has seen the thread, once for each new message: who marks it as unread and comes back to
 * it from another screen has not read it again.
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
    // The thread's own record may still be on its way.
    const isOfGroup = getUserGroups(getState()).some(({ threadID }) => threadID === threadId);
    dispatch(markThreadRead(threadId, isOfGroup));
  }, [dispatch, getState, isFocused, newest, threadId]);
};
