import { memo } from 'react';
import { View } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { ThreadImageGroup } from '@/feature/community/messenger/components/photos/ThreadImageGroup';
import { groupMessagesContext } from '@/feature/community/messenger/components/thread/contexts';
import { MessageOptions } from '@/feature/community/messenger/components/thread/MessageOptions';
import { ThreadItemContent } from '@/feature/community/messenger/components/thread/ThreadItemContent';
import { ThreadItemDecorator } from '@/feature/community/messenger/components/thread/ThreadItemDecorator';
import { getRowId } from '@/feature/community/messenger/selectors/messages';
import type { MessageId } from '@/feature/community/messenger/types';
import { useSelectContextValue } from '@/ui/kit/contextValue/useContextValue';

/** A row of a thread. */
export const ThreadItem = memo(({ id }: { id: MessageId }) => {
  const rowId = useAppSelector(getRowId(id));
  const group = useSelectContextValue(groupMessagesContext, (groups) => groups[rowId]);
  // A photo in a group is displayed in the group's row, so its own row is empty. The empty row still needs a height, because
  // the list ignores rows without one when it looks for visible items.
  if (!group || group.type === 'hidden') return <View style={{ height: 1 }} />;
  return (
    <ThreadItemDecorator id={id}>
      {group.type === 'group' ? (
        <ThreadImageGroup ids={group.ids} parentMessageId={id} />
      ) : (
        <MessageOptions id={id}>
          <ThreadItemContent id={id} />
        </MessageOptions>
      )}
    </ThreadItemDecorator>
  );
});
