import { memo } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { openMessengerThread } from '@/feature/community/messenger/actions/threads';
import { HighlightedTitle } from '@/feature/community/messenger/components/search/HighlightedTitle';
import { ThreadRow } from '@/feature/community/messenger/components/threadList/ThreadRow';
import { getSearchThreadById } from '@/feature/community/messenger/selectors/search';

export const SearchThreadItem = memo(({ id }: { id: number }) => {
  const dispatch = useDispatch();
  const thread = useAppSelector(getSearchThreadById(id));
  if (!thread) return null;
  const open = () => {
    dispatch(openMessengerThread(id));
    dispatch(qlUsageThrowEvent(EVENT_ACTION.MESSENGER_OPEN_THREAD, { from: 'search' }));
  };
  return <ThreadRow onPress={open} thread={thread} title={<HighlightedTitle id={id} />} />;
});
