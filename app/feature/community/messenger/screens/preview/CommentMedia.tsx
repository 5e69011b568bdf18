/*
 * Connects the shared comment layout with the sending hook for a single photo, document or video.
 * Each component supplies its own title, placeholder word and preview, and the layout calls
 * `onPost` with the finished text. The kind passed to `sendOne` travels with the media into the
 * dispatched action.
 */
import { Image } from 'react-native';
import { strings } from '@/core/strings/strings';
import { CommentLayout } from '@/feature/community/messenger/screens/preview/CommentLayout';
import { FilePreview } from '@/feature/community/messenger/screens/preview/FilePreview';
import { ImagePreview } from '@/feature/community/messenger/screens/preview/ImagePreview';
import { useSendMedia } from '@/feature/community/messenger/screens/preview/useSendMedia';
import type { MediaData } from '@/feature/community/messenger/types';
import { messengerImages } from '@/ui/video/images';

type Props = { threadId?: number; mediaData: MediaData };

const { cmntDialogFileTitle, cmntDialogPhotoTitle, cmntDialogVideoTitle } = strings.messenger;

/**
 * Without a preview address the picture is left out, but the photo can still be posted.
 */
export const CommentPhoto = ({ threadId, mediaData }: Props) => {
  const { sendOne } = useSendMedia(threadId);
  const { previewUri } = mediaData;
  return (
    <CommentLayout
      onPost={(comment) => sendOne(mediaData, comment, 'photo')}
      subject="photo"
      threadId={threadId}
      title={cmntDialogPhotoTitle}
    >
      {!!previewUri && <ImagePreview previewUri={previewUri} />}
    </CommentLayout>
  );
};

/**
 * Also used for pictures other than JPEG and PNG, which therefore appear with their name and type
 * instead of the image.
 */
export const CommentFile = ({ threadId, mediaData }: Props) => {
  const { sendOne } = useSendMedia(threadId);
  return (
    <CommentLayout
      onPost={(comment) => sendOne(mediaData, comment, 'file')}
      subject="file"
      threadId={threadId}
      title={cmntDialogFileTitle}
    >
      <FilePreview fileName={mediaData.fileName} fileType={mediaData.fileType} />
    </CommentLayout>
  );
};

/** The preview of a video. The server doesn't accept videos without a thumbnail. */
export const CommentVideo = ({ threadId, mediaData }: Props) => {
  const { sendOne } = useSendMedia(threadId);
  // These two are independent: `previewUri` decides whether a picture is shown, `thumbnail`
  // whether the video can be posted. A video can thus be visible while its post button is
  // disabled.
  const { previewUri, thumbnail } = mediaData;
  // The kind 'video' matters here, because `sendOne` passes the address of the media separately
  // for this kind only.
  return (
    <CommentLayout
      isDisabled={!thumbnail}
      onPost={(comment) => sendOne(mediaData, comment, 'video')}
      subject="video"
      threadId={threadId}
      title={cmntDialogVideoTitle}
    >
      {!!previewUri && (
        <ImagePreview previewUri={previewUri}>
          <Image source={messengerImages.play} style={{ width: 48, height: 48 }} />
        </ImagePreview>
      )}
    </CommentLayout>
  );
};
