import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { cancelMessengerUpload, retryUploadFile } from '@/feature/community/messenger/actions/media';
import { UploadErrorIcon } from '@/feature/community/messenger/components/photos/UploadErrorIcon';
import { MessagePressable } from '@/feature/community/messenger/components/thread/MessagePressable';
import { RetryEditError } from '@/feature/community/messenger/components/thread/RetryEditError';
import { ThreadItemBody } from '@/feature/community/messenger/components/thread/ThreadItemBody';
import {
  getEditOrMainMessage,
  getFailedUploadId,
  isEditFailed,
} from '@/feature/community/messenger/selectors/messages';
import type { MessageId } from '@/feature/community/messenger/types';
import { RetrySendError } from '@/ui/conversation/RetrySendError';
import { getTestID } from '@/ui/kit/testID/testID';

type Props = {
  id: MessageId;
  /** Called when the text is pressed. Should do the same as a press on the file. */
  onPress?: () => void;
  /** The vertical position of the icon for a failed upload. By default, it is in the middle. */
  markTop?: number;
  testID?: string;
  /** The file's preview in the thread. */
  children: ReactNode;
};

/** A message with a file, its text and its errors. */
export const UploadMessage = ({ id, onPress, markTop, testID, children }: Props) => {
  const dispatch = useDispatch();
  const message = useAppSelector(getEditOrMainMessage(id));
  const hasUploadFailed = useAppSelector(getFailedUploadId(id)) !== null;
  const hasEditFailed = useAppSelector(isEditFailed(id));
  if (!message) return null;
  const { body, parentThreadId } = message;
  const retry = () => dispatch(retryUploadFile(id));
  return (
    <View style={styles.message} testID={getTestID(testID)}>
      {!!body && (
        <MessagePressable id={id} onPress={onPress}>
          <ThreadItemBody threadId={parentThreadId}>{body}</ThreadItemBody>
        </MessagePressable>
      )}
      <View>
        {children}
        {hasUploadFailed && <UploadErrorIcon onRetry={retry} positionTop={markTop} />}
      </View>
      {hasUploadFailed && <RetrySendError onDelete={() => dispatch(cancelMessengerUpload(id))} onRetry={retry} />}
      {hasEditFailed && !hasUploadFailed && <RetryEditError messageId={id} />}
    </View>
  );
};

const styles = StyleSheet.create({ message: { paddingVertical: 4 } });
