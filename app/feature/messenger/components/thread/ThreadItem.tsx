import { memo } from 'react';
import { View } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { ThreadImageGroup } from '@/feature/messenger/components/photos/ThreadImageGroup';
import { groupMessagesContext } from '@/feature/messenger/components/thread/contexts';
import { ThreadItemContent } from '@/feature/messenger/components/thread/ThreadItemContent';
import {
  getMessageById,
  getMessageSenderName,
  isCompactMessage,
  showDateTitle,
} from '@/feature/messenger/selectors/messages';
import { userProfileImageUrl } from '@/feature/messenger/selectors/users';
import type { MessageId } from '@/feature/messenger/types';
import { useSelectContextValue } from '@/ui/contextValue/useContextValue';
import { ThreadLikeItemDecorator } from '@/ui/conversation/ThreadLikeItemDecorator';

/** One row of a thread. */
export const ThreadItem = memo(({ id }: { id: MessageId }) => {
  const message = useAppSelector(getMessageById(id));
  const name = useAppSelector(getMessageSenderName(id));
  const sender = message?.sender;
  const picture = useAppSelector((state) => (sender === undefined ? undefined : userProfileImageUrl(sender)(state)));
  const isCompact = useAppSelector(isCompactMessage(id));
  const beginsDay = useAppSelector(showDateTitle(id));
  const group = useSelectContextValue(groupMessagesContext, (groups) => groups[id]);
  if (!message) return null;
  // Its photo stands in the row of another one. Without any height the list wouldn't count it as seen.
  if (!group || group.type === 'hidden') return <View style={{ height: 1 }} />;
  return (
    <ThreadLikeItemDecorator
      compactItem={isCompact}
      name={name}
      senderImageUrl={picture}
      sentTime={message.sentTime}
      showDayTitle={beginsDay}
    >
      {group.type === 'group' ? (
        <ThreadImageGroup ids={group.ids} parentMessageId={id} />
      ) : (
        <ThreadItemContent id={id} />
      )}
    </ThreadLikeItemDecorator>
  );
});
