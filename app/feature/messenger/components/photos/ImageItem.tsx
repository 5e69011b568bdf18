/*
 * Draws a single photo in a rounded bubble that opens in a light box, and lays the progress of its
 * upload over it. The attachment's id finds the picture and its dimensions, the message's id finds
 * the upload and cancels it.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { cancelMessengerUpload } from '@/feature/messenger/actions/media';
import { getImageDimensions, useImageDimensions } from '@/feature/messenger/components/photos/imageDimensions';
import { MessengerImage } from '@/feature/messenger/components/photos/MessengerImage';
import { MessengerProgress } from '@/feature/messenger/components/photos/MessengerProgress';
import { PhotoLightBox } from '@/feature/messenger/components/photos/PhotoLightBox';
import { getUploadProgress } from '@/feature/messenger/selectors/messages';
import type { AttachmentId, MessageId } from '@/feature/messenger/types';

/** A photo that stands alone. */
export const ImageItem = ({ attachmentId, messageId }: { attachmentId: AttachmentId; messageId: MessageId }) => {
  const dispatch = useDispatch();
  // The default dimensions hold the place until those of this photo are known.
  const size = useImageDimensions(attachmentId) ?? getImageDimensions();
  // The progress stands beside the light box and not inside it, so its cancel button isn't part of
  // the pressable photo.
  const progress = useAppSelector(getUploadProgress(messageId));
  return (
    <View style={styles.bubble}>
      <PhotoLightBox attachmentId={attachmentId} messageId={messageId}>
        <MessengerImage attachmentId={attachmentId} style={size} />
      </PhotoLightBox>
      <MessengerProgress onCancel={() => dispatch(cancelMessengerUpload(messageId))} progress={progress} />
    </View>
  );
};

const styles = StyleSheet.create({
  bubble: {
    alignSelf: 'flex-start',
    overflow: 'hidden',
    borderRadius: 18,
    borderBottomLeftRadius: 10,
    backgroundColor: colorTable.colors.imagePlaceholder,
  },
});
