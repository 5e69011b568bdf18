/*
 * Shows a message as plain text inside the frame that opens its options, with the errors for
 * sending and editing below that frame.
 */
import { useAppSelector } from '@/core/store/select';
import { MessagePressable } from '@/feature/community/messenger/components/thread/MessagePressable';
import { SendErrors } from '@/feature/community/messenger/components/thread/SendErrors';
import { ThreadItemBody } from '@/feature/community/messenger/components/thread/ThreadItemBody';
import { getEditOrMainMessage, getMessageAttachment } from '@/feature/community/messenger/selectors/messages';
import type { MessageId } from '@/feature/community/messenger/types';

/** The text of a message, or the name of its file. */
export const TextMessage = ({ id }: { id: MessageId }) => {
  const message = useAppSelector(getEditOrMainMessage(id));
  const fileName = useAppSelector((state) => getMessageAttachment(id)(state)?.fileName);
  // `||` also skips an empty body: with the body '' and the file name 'plan.pdf', the row shows
  // 'plan.pdf'. If both are missing, `ThreadItemBody` falls back to an empty text.
  return (
    <>
      <MessagePressable id={id}>
        <ThreadItemBody threadId={message?.parentThreadId}>{message?.body || fileName}</ThreadItemBody>
      </MessagePressable>
      <SendErrors id={id} />
    </>
  );
};
