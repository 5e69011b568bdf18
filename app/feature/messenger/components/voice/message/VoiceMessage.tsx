/*
 * Draws one voice message of a thread inside a wrapper that opens the message's action sheet on a
 * long press. The player appears once an attachment id is found, and the error icon and the retry
 * row appear together when the send has failed and no sending message is found for the id.
 * Retrying and deleting go through the store, whose changes then redraw the item.
 */
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { retrySendVoiceMessage } from '@/feature/messenger/actions/media';
import { deleteMessage } from '@/feature/messenger/actions/messageStore';
import { UploadErrorIcon } from '@/feature/messenger/components/photos/UploadErrorIcon';
import { Holdable } from '@/feature/messenger/components/thread/Holdable';
import { useMessageActionSheet } from '@/feature/messenger/components/thread/useMessageActionSheet';
import { VoiceMessageItem } from '@/feature/messenger/components/voice/message/VoiceMessageItem';
import { getEditOrMainMessage, getSendingMessage, isSendFailed } from '@/feature/messenger/selectors/messages';
import type { MessageId } from '@/feature/messenger/types';
import { RetrySendError } from '@/ui/conversation/RetrySendError';

export const VoiceMessage = ({ id }: { id: MessageId }) => {
  const dispatch = useDispatch();
  // An edited message may supply the attachment. Without one the player is left out, while the
  // error marks can still show.
  const attachmentId = useAppSelector((state) => getEditOrMainMessage(id)(state)?.attachment);
  // The mark stays during another attempt.
  const hasFailed = useAppSelector((state) => isSendFailed(id)(state) && !getSendingMessage(id)(state));
  const { onLongPress } = useMessageActionSheet(id);
  // Both error controls share this callback, so either one starts the same attempt.
  const retry = () => dispatch(retrySendVoiceMessage(id));
  return (
    <Holdable onLongPress={onLongPress} style={styles.message}>
      {!!attachmentId && <VoiceMessageItem attachmentId={attachmentId} messageId={id} />}
      {hasFailed && <UploadErrorIcon onRetry={retry} positionTop={16} />}
      {hasFailed && <RetrySendError onDelete={() => dispatch(deleteMessage(id))} onRetry={retry} />}
    </Holdable>
  );
};

const styles = StyleSheet.create({ message: { paddingVertical: 4 } });
