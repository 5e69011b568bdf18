import { useAppSelector } from '@/core/store/select';
import { DownloadOverlay } from '@/feature/community/messenger/components/files/DownloadOverlay';
import { UploadMessage } from '@/feature/community/messenger/components/files/UploadMessage';
import { VideoItem } from '@/feature/community/messenger/components/files/VideoItem';
import { videoOverlayContext } from '@/feature/community/messenger/components/thread/contexts';
import { getEditOrMainMessage } from '@/feature/community/messenger/selectors/messages';
import type { MessageId } from '@/feature/community/messenger/types';
import { useSetContextValue } from '@/ui/kit/contextValue/useContextValue';

/** A message with a video. It plays on the full screen, also before it has been uploaded. */
export const VideoMessage = ({ id }: { id: MessageId }) => {
  const attachmentId = useAppSelector(getEditOrMainMessage(id))?.attachment;
  const setVideo = useSetContextValue(videoOverlayContext);
  if (!attachmentId) return null;
  const play = () => setVideo({ visible: true, attachmentId });
  return (
    <>
      <UploadMessage id={id} onPress={play}>
        <VideoItem attachmentId={attachmentId} messageId={id} onPress={play} />
      </UploadMessage>
      <DownloadOverlay attachmentId={attachmentId} />
    </>
  );
};
