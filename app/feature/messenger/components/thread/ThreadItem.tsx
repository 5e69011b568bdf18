import { memo } from 'react';
import { useAppSelector } from '@/core/store/select';
import { ThreadItemContent } from '@/feature/messenger/components/thread/ThreadItemContent';
import {
  getMessageById,
  getMessageSenderName,
  isCompactMessage,
  showDateTitle,
} from '@/feature/messenger/selectors/messages';
import { userProfileImageUrl } from '@/feature/messenger/selectors/users';
import type { MessageId } from '@/feature/messenger/types';
import { ThreadLikeItemDecorator } from '@/ui/conversation/ThreadLikeItemDecorator';

/** One row of a thread. */
export const ThreadItem = memo(({ id }: { id: MessageId }) => {
  const message = useAppSelector(getMessageById(id));
  const name = useAppSelector(getMessageSenderName(id));
  const sender = message?.sender;
  const picture = useAppSelector((state) => (sender === undefined ? undefined : userProfileImageUrl(sender)(state)));
  const isCompact = useAppSelector(isCompactMessage(id));
  const beginsDay = useAppSelector(showDateTitle(id));
  if (!message) return null;
  return (
    <ThreadLikeItemDecorator
      compactItem={isCompact}
      name={name}
      senderImageUrl={picture}
      sentTime={message.sentTime}
      showDayTitle={beginsDay}
    >
      <ThreadItemContent id={id} />
    </ThreadLikeItemDecorator>
  );
});
