/*
 * Chooses how a message's row looks from the grouping that the list has put into a context. A
 * message may be hidden, head a group of photos, or stand by itself with its options button. The
 * list must supply the groups, since the row knows only its id.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { ThreadImageGroup } from '@/feature/messenger/components/photos/ThreadImageGroup';
import { groupMessagesContext } from '@/feature/messenger/components/thread/contexts';
import { MessageOptions } from '@/feature/messenger/components/thread/MessageOptions';
import { ThreadItemContent } from '@/feature/messenger/components/thread/ThreadItemContent';
import { ThreadItemDecorator } from '@/feature/messenger/components/thread/ThreadItemDecorator';
import type { MessageId } from '@/feature/messenger/types';
import { useSelectContextValue } from '@/ui/contextValue/useContextValue';

/** One row of a thread. */
export const ThreadItem = memo(({ id }: { id: MessageId }) => {
  // Undefined until the message has been grouped; such a row is drawn like a hidden one. The
  // decorator below gets the parent's id, not necessarily this row's own.
  const group = useSelectContextValue(groupMessagesContext, (groups) => groups[id]);
  // Its photo stands in the row of another one. Without any height the list wouldn't count it as seen.
  if (!group || group.type === 'hidden') return <View style={{ height: 1 }} />;
  return (
    <ThreadItemDecorator id={group.parentId}>
      {group.type === 'group' ? (
        <ThreadImageGroup ids={group.ids} parentMessageId={group.parentId} />
      ) : (
        <MessageOptions id={id}>
          <ThreadItemContent id={id} />
        </MessageOptions>
      )}
    </ThreadItemDecorator>
  );
});
