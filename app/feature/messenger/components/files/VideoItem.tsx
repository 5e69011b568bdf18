/*
 * Shows a video's thumbnail as a pressable bubble, with the state of its upload on top. The store
 * supplies progress and failure by message, while picture and dimensions are found by attachment.
 * The play icon and the upload progress depend on the same progress value, and cancelling
 * dispatches an action for the message.
 */
import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { cancelMessengerUpload } from '@/feature/messenger/actions/media';
import { getImageDimensions, useImageDimensions } from '@/feature/messenger/components/photos/imageDimensions';
import { MessengerImage } from '@/feature/messenger/components/photos/MessengerImage';
import { MessengerProgress } from '@/feature/messenger/components/photos/MessengerProgress';
import { MessagePressable } from '@/feature/messenger/components/thread/MessagePressable';
import { getFailedUploadId, getUploadProgress } from '@/feature/messenger/selectors/messages';
import type { AttachmentId, MessageId } from '@/feature/messenger/types';
import { videoInlineImages } from '@/ui/video/images';

/** The longer side, in pixels, of the copy that is asked for. */
const THUMBNAIL = 400;

/**
 * The parent decides what a press does; this component only passes the handler on.
 */
type Props = { attachmentId: AttachmentId; messageId: MessageId; onPress: () => void };

/** A video's first picture. */
export const VideoItem = ({ attachmentId, messageId, onPress }: Props) => {
  const dispatch = useDispatch();
  // Until dimensions are known for this attachment, the default ones are used. Bubble and picture
  // share the same size, so they change together.
  const size = useImageDimensions(attachmentId) ?? getImageDimensions();
  // Undefined means that no upload is running. A progress of 0 is still a running one and hides
  // the play icon.
  const progress = useAppSelector(getUploadProgress(messageId));
  // A failed upload is told apart by its id being other than null. It hides the play icon even
  // when there is no progress.
  const hasFailed = useAppSelector(getFailedUploadId(messageId)) !== null;
  return (
    <View style={[styles.bubble, size]}>
      <MessagePressable accessibilityLabel={strings.messenger.video.label} id={messageId} onPress={onPress}>
        <MessengerImage attachmentId={attachmentId} cacheSize={THUMBNAIL} style={size} />
        {progress === undefined && !hasFailed && (
          <View style={styles.centre}>
            <Image source={videoInlineImages.play} style={styles.play} />
          </View>
        )}
      </MessagePressable>
      <MessengerProgress onCancel={() => dispatch(cancelMessengerUpload(messageId))} progress={progress} />
    </View>
  );
};

/**
 * The hidden overflow clips the picture to the rounded corners. The centre style covers the whole
 * picture, so the icon sits in its middle.
 */
const styles = StyleSheet.create({
  bubble: {
    alignSelf: 'flex-start',
    overflow: 'hidden',
    borderRadius: 18,
    borderBottomLeftRadius: 10,
    backgroundColor: colorTable.colors.imagePlaceholder,
  },
  centre: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  play: { width: 62, height: 62 },
});
