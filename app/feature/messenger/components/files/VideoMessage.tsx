/*
 * Joins a video's thumbnail with its upload and download displays, and starts playback by writing
 * the attachment's id to the overlay context.
 */
import { useAppSelector } from '@/core/store/select';
import { DownloadOverlay } from '@/feature/messenger/components/files/DownloadOverlay';
import { UploadMessage } from '@/feature/messenger/components/files/UploadMessage';
import { VideoItem } from '@/feature/messenger/components/files/VideoItem';
import { videoOverlayContext } from '@/feature/messenger/components/thread/contexts';
import { getEditOrMainMessage } from '@/feature/messenger/selectors/messages';
import type { MessageId } from '@/feature/messenger/types';
import { useSetContextValue } from '@/ui/contextValue/useContextValue';

/** A video, which plays on the whole screen, also before it has arrived at the server. */
export const VideoMessage = ({ id }: { id: MessageId }) => {
  const attachmentId = useAppSelector(getEditOrMainMessage(id))?.attachment;
  const setVideo = useSetContextValue(videoOverlayContext);
  // Must stay below the hooks, which have to run in the same order on each render.
  if (!attachmentId) return null;
  // The wrapper and the thumbnail get the same handler, so a press on either opens the same video.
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
