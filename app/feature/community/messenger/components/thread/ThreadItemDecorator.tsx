/*
 * Collects what surrounds a message's content and passes it to `ThreadLikeItemDecorator`. Most of
 * it comes from selectors on the store, while the highlight depends on the context value that
 * `useMessageActionSheet` sets when the user chooses to edit.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { editMessageContext } from '@/feature/community/messenger/components/thread/contexts';
import {
  getMessageById,
  getMessageSenderName,
  isCompactMessage,
  isSendSucceeded,
  showDateTitle,
} from '@/feature/community/messenger/selectors/messages';
import { userProfileImageUrl } from '@/feature/community/messenger/selectors/users';
import type { MessageId } from '@/feature/community/messenger/types';
import { ThreadItemFooter } from '@/ui/conversation/ThreadItemFooter';
import { ThreadLikeItemDecorator } from '@/ui/conversation/ThreadLikeItemDecorator';
import { useSelectContextValue } from '@/ui/kit/contextValue/useContextValue';

/** Shows the author, time and reactions of a message around its content. The message is highlighted while the user edits it. */
export const ThreadItemDecorator = ({ id, children }: { id: MessageId; children: ReactNode }) => {
  const message = useAppSelector(getMessageById(id));
  const name = useAppSelector(getMessageSenderName(id));
  const sender = message?.sender;
  // The sender is known only once the message is found. Until then the selector returns
  // `undefined` and doesn't look up a picture.
  const picture = useAppSelector((state) => (sender === undefined ? undefined : userProfileImageUrl(sender)(state)));
  const isCompact = useAppSelector(isCompactMessage(id));
  const beginsDay = useAppSelector(showDateTitle(id));
  // Comparing inside the selector reduces the context value to a boolean. If the edit moves from
  // message 7 to message 9, the result changes for these two rows and stays false for the others.
  const isEdited = useSelectContextValue(editMessageContext, ({ editMessageId }) => editMessageId === id);
  // This has to come after the hooks above, because React requires the same hooks in the same
  // order on each render.
  if (!message) return null;
  return (
    <ThreadLikeItemDecorator
      backgroundStyle={isEdited && styles.edited}
      compactItem={isCompact}
      name={name}
      senderImageUrl={picture}
      sentTime={message.sentTime}
      showDayTitle={beginsDay}
    >
      {children}
      <ThreadItemFooter id={id} selectSendSucceed={isSendSucceeded} />
    </ThreadLikeItemDecorator>
  );
};

const styles = StyleSheet.create({ edited: { backgroundColor: colorTable.colors.gray5 } });
