import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { cancelMessengerUpload, retryUploadFile } from '@/feature/messenger/actions/media';
import { ImageItem } from '@/feature/messenger/components/photos/ImageItem';
import { UploadErrorIcon } from '@/feature/messenger/components/photos/UploadErrorIcon';
import { MessagePressable } from '@/feature/messenger/components/thread/MessagePressable';
import { RetryEditError } from '@/feature/messenger/components/thread/RetryEditError';
import { ThreadItemBody } from '@/feature/messenger/components/thread/ThreadItemBody';
import { getEditOrMainMessage, getFailedUploadId, isEditFailed } from '@/feature/messenger/selectors/messages';
import type { MessageId } from '@/feature/messenger/types';
import { RetrySendError } from '@/ui/conversation/RetrySendError';
import { getTestID, TEST_ID } from '@/ui/testID/testID';

/** A photo that was sent alone, below what was written to it. */
export const ImageMessage = ({ id }: { id: MessageId }) => {
  const dispatch = useDispatch();
  const message = useAppSelector(getEditOrMainMessage(id));
  const hasUploadFailed = useAppSelector(getFailedUploadId(id)) !== null;
  const hasEditFailed = useAppSelector(isEditFailed(id));
  if (!message) return null;
  const { attachment, body, parentThreadId } = message;
  const retry = () => dispatch(retryUploadFile(id));
  return (
    <View style={styles.message} testID={getTestID(TEST_ID.MESSENGER.MESSAGE_BY_TYPE.IMAGE_MESSAGE)}>
      {!!body && (
        <MessagePressable id={id}>
          <ThreadItemBody threadId={parentThreadId}>{body}</ThreadItemBody>
        </MessagePressable>
      )}
      <View>
        {!!attachment && <ImageItem attachmentId={attachment} messageId={id} />}
        {hasUploadFailed && <UploadErrorIcon onRetry={retry} />}
      </View>
      {hasUploadFailed && <RetrySendError onDelete={() => dispatch(cancelMessengerUpload(id))} onRetry={retry} />}
      {hasEditFailed && !hasUploadFailed && <RetryEditError messageId={id} />}
    </View>
  );
};

const styles = StyleSheet.create({ message: { paddingVertical: 4 } });
