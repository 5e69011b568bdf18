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
  /** Of the text, where a press does what it does to the file. */
  onPress?: () => void;
  /** Where the mark of a failed upload stands; the middle, unless it is given. */
  markTop?: number;
  testID?: string;
  /** The file as the thread shows it. */
  children: ReactNode;
};

/** Something that was sent as a file, with what was written to it and what has gone wrong. */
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
