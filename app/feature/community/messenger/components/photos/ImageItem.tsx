import {
  getImageDimensions,
  useImageDimensions,
} from '@/feature/community/messenger/components/photos/imageDimensions';
import { MediaBubble } from '@/feature/community/messenger/components/photos/MediaBubble';
import { MessengerImage } from '@/feature/community/messenger/components/photos/MessengerImage';
import { PhotoLightBox } from '@/feature/community/messenger/components/photos/PhotoLightBox';
import type { AttachmentId, MessageId } from '@/feature/community/messenger/types';

/** A single photo. */
export const ImageItem = ({ attachmentId, messageId }: { attachmentId: AttachmentId; messageId: MessageId }) => {
  const size = useImageDimensions(attachmentId) ?? getImageDimensions();
  return (
    <MediaBubble messageId={messageId} size={size}>
      <PhotoLightBox attachmentId={attachmentId} messageId={messageId}>
        <MessengerImage attachmentId={attachmentId} style={size} />
      </PhotoLightBox>
    </MediaBubble>
  );
};
