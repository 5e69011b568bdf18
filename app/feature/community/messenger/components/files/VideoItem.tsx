import { Image, StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  getImageDimensions,
  useImageDimensions,
} from '@/feature/community/messenger/components/photos/imageDimensions';
import { MediaBubble } from '@/feature/community/messenger/components/photos/MediaBubble';
import { MessengerImage } from '@/feature/community/messenger/components/photos/MessengerImage';
import { MessagePressable } from '@/feature/community/messenger/components/thread/MessagePressable';
import { getFailedUploadId, getUploadProgress } from '@/feature/community/messenger/selectors/messages';
import type { AttachmentId, MessageId } from '@/feature/community/messenger/types';
import { videoInlineImages } from '@/ui/video/images';

/** The longer side of the requested thumbnail, in pixels. */
const THUMBNAIL = 400;

type Props = { attachmentId: AttachmentId; messageId: MessageId; onPress: () => void };

/** The preview image of a video. */
export const VideoItem = ({ attachmentId, messageId, onPress }: Props) => {
  const size = useImageDimensions(attachmentId) ?? getImageDimensions();
  const isSending = useAppSelector(getUploadProgress(messageId)) !== undefined;
  const hasFailed = useAppSelector(getFailedUploadId(messageId)) !== null;
  return (
    <MediaBubble messageId={messageId} size={size}>
      <MessagePressable accessibilityLabel={strings.messenger.video.label} id={messageId} onPress={onPress}>
        <MessengerImage attachmentId={attachmentId} cacheSize={THUMBNAIL} style={size} />
        {!isSending && !hasFailed && (
          <View style={styles.centre}>
            <Image source={videoInlineImages.play} style={styles.play} />
          </View>
        )}
      </MessagePressable>
    </MediaBubble>
  );
};

const styles = StyleSheet.create({
  centre: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  play: { width: 62, height: 62 },
});
