import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { cancelMessengerUpload, retryUploadFile } from '@/feature/community/messenger/actions/media';
import { MessengerImage } from '@/feature/community/messenger/components/photos/MessengerImage';
import { MessengerProgress } from '@/feature/community/messenger/components/photos/MessengerProgress';
import { PhotoLightBox } from '@/feature/community/messenger/components/photos/PhotoLightBox';
import { UploadError } from '@/feature/community/messenger/components/photos/UploadError';
import { useRetryEditMenu } from '@/feature/community/messenger/components/thread/useRetryEditMenu';
import {
  getEditOrMainMessage,
  getFailedUploadId,
  getUploadProgress,
  isEditFailed,
} from '@/feature/community/messenger/selectors/messages';
import type { MessageId } from '@/feature/community/messenger/types';
import { useRetrySendMenu } from '@/ui/conversation/useRetrySendMenu';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

const { failed, failedEdit } = strings.uploader;

type Props = { id: MessageId; parentMessageId: MessageId; size: { width: number; height: number } };

/** A photo in a group of photos. */
export const ImageGroupMessage = ({ id, parentMessageId, size }: Props) => {
  const dispatch = useDispatch();
  const current = useAppSelector(getEditOrMainMessage(id))?.attachment;
  // Keeps the last known attachment. When the server gives the message a new id, the group of photos still has the old id for a
  // moment, and no attachment is found.
  const [attachment, setAttachment] = useState(current);
  if (current && current !== attachment) setAttachment(current);
  const hasUploadFailed = useAppSelector(getFailedUploadId(id)) !== null;
  const hasEditFailed = useAppSelector(isEditFailed(id));
  const progress = useAppSelector(getUploadProgress(id));
  const cancel = () => dispatch(cancelMessengerUpload(id));
  const openSendMenu = useRetrySendMenu({ onRetry: () => dispatch(retryUploadFile(id)), onDelete: cancel });
  const openEditMenu = useRetryEditMenu(id);
  return (
    <View style={styles.tile} testID={getTestID(TEST_ID.MESSENGER.MESSAGE_BY_TYPE.IMAGE_MESSAGE)}>
      {!!attachment && (
        <PhotoLightBox attachmentId={attachment} groupMessageId={parentMessageId} messageId={id}>
          <MessengerImage attachmentId={attachment} resizeMode="cover" style={size} />
        </PhotoLightBox>
      )}
      {!hasUploadFailed && !hasEditFailed && <MessengerProgress onCancel={cancel} progress={progress} />}
      {hasUploadFailed && <UploadError accessibilityLabel={failed} onPress={openSendMenu} />}
      {hasEditFailed && !hasUploadFailed && <UploadError accessibilityLabel={failedEdit} onPress={openEditMenu} />}
    </View>
  );
};

const styles = StyleSheet.create({ tile: { backgroundColor: colorTable.colors.imagePlaceholder } });
