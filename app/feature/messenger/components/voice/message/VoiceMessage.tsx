import { useContext } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { retrySendVoiceMessage } from '@/feature/messenger/actions/media';
import { deleteMessage } from '@/feature/messenger/actions/messageStore';
import { UploadErrorIcon } from '@/feature/messenger/components/photos/UploadErrorIcon';
import { useMessageActionSheet } from '@/feature/messenger/components/thread/useMessageActionSheet';
import { VoiceMessageItem } from '@/feature/messenger/components/voice/message/VoiceMessageItem';
import { getEditOrMainMessage, getSendingMessage, isSendFailed } from '@/feature/messenger/selectors/messages';
import type { MessageId } from '@/feature/messenger/types';
import { RetrySendError } from '@/ui/conversation/RetrySendError';
import { ReactionPopUpContext } from '@/ui/conversation/reactions/popUp';

export const VoiceMessage = ({ id }: { id: MessageId }) => {
  const dispatch = useDispatch();
  const attachmentId = useAppSelector((state) => getEditOrMainMessage(id)(state)?.attachment);
  // The mark stays during another attempt.
  const hasFailed = useAppSelector((state) => isSendFailed(id)(state) && !getSendingMessage(id)(state));
  const { onLongPress } = useMessageActionSheet(id);
  const { hideReactionPopUp } = useContext(ReactionPopUpContext);
  const retry = () => dispatch(retrySendVoiceMessage(id));
  return (
    // Its parts are buttons of their own, which a screen reader has to reach.
    <Pressable
      accessible={false}
      onLongPress={onLongPress}
      onPressIn={hideReactionPopUp}
      style={styles.message}
      tabIndex={-1}
    >
      {!!attachmentId && <VoiceMessageItem attachmentId={attachmentId} messageId={id} />}
      {hasFailed && <UploadErrorIcon onRetry={retry} positionTop={16} />}
      {hasFailed && <RetrySendError onDelete={() => dispatch(deleteMessage(id))} onRetry={retry} />}
    </Pressable>
  );
};

const styles = StyleSheet.create({ message: { paddingVertical: 4, cursor: 'auto' } });
