import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { retrySendVoiceMessage } from '@/feature/community/messenger/actions/media';
import { deleteMessage } from '@/feature/community/messenger/actions/messageStore';
import { UploadErrorIcon } from '@/feature/community/messenger/components/photos/UploadErrorIcon';
import { Holdable } from '@/feature/community/messenger/components/thread/Holdable';
import { useMessageActionSheet } from '@/feature/community/messenger/components/thread/useMessageActionSheet';
import { VoiceMessageItem } from '@/feature/community/messenger/components/voice/message/VoiceMessageItem';
import {
  getEditOrMainMessage,
  getSendingMessage,
  isSendFailed,
} from '@/feature/community/messenger/selectors/messages';
import type { MessageId } from '@/feature/community/messenger/types';
import { RetrySendError } from '@/ui/conversation/RetrySendError';

export const VoiceMessage = ({ id }: { id: MessageId }) => {
  const dispatch = useDispatch();
  const attachmentId = useAppSelector((state) => getEditOrMainMessage(id)(state)?.attachment);
  // The error stays visible while the message is being sent again.
  const hasFailed = useAppSelector((state) => isSendFailed(id)(state) && !getSendingMessage(id)(state));
  const { onLongPress } = useMessageActionSheet(id);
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
