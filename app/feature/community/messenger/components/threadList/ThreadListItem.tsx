import { memo } from 'react';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { openMessengerThread } from '@/feature/community/messenger/actions/threads';
import { ThreadRow } from '@/feature/community/messenger/components/threadList/ThreadRow';
import { getListTitle, getThreadById } from '@/feature/community/messenger/selectors/threads';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

export const ThreadListItem = memo(({ id }: { id: number }) => {
  const dispatch = useDispatch();
  const thread = useAppSelector(getThreadById(id));
  const title = useAppSelector(getListTitle(id));
  if (!thread) return null;
  const open = () => {
    dispatch(openMessengerThread(id));
    dispatch(qlUsageThrowEvent(EVENT_ACTION.MESSENGER_OPEN_THREAD, { from: 'list' }));
  };
  return (
    <ThreadRow
      onPress={open}
      thread={thread}
      title={
        <AnimatedLabel numberOfLines={1} style={{ fontSize: 17, color: colorTable.colors.dark }}>
          {title}
        </AnimatedLabel>
      }
    />
  );
});
