import { useEffect, useState } from 'react';
import { messageFiles } from '@/core/files/messageFiles';
import { useAppSelector } from '@/core/store/select';
import { EVENT_FROM } from '@/core/usage/types';
import { noVideo, videoOverlayContext } from '@/feature/community/messenger/components/thread/contexts';
import { hasLocalFilePath } from '@/feature/community/messenger/messengerHelpers';
import { getAttachmentById } from '@/feature/community/messenger/selectors/messages';
import type { AttachmentId } from '@/feature/community/messenger/types';
import { useReadContextValue, useSetContextValue } from '@/ui/kit/contextValue/useContextValue';
import { Modal } from '@/ui/screen/Modal';
import { FullScreenVideo } from '@/ui/video/FullScreenVideo';

const Video = ({ attachmentId, closeOverlay }: { attachmentId: AttachmentId; closeOverlay: () => void }) => {
  const attachment = useAppSelector(getAttachmentById(attachmentId));
  const [url, setUrl] = useState(
    attachment && hasLocalFilePath(attachment) ? `file://${attachment.localFilePath}` : undefined,
  );
  const [hasError, setError] = useState(false);
  // True once this window covers the app. The video player waits for this, because it rotates the screen.
  const [isCovered, setCovered] = useState(false);

  // Requests the video's URL only if there is none yet. A local video keeps its URL when its upload ends, so that it goes on
  // playing.
  useEffect(() => {
    if (url) return;
    const request = messageFiles.getUrl$(Number(attachmentId)).subscribe({
      next: (answer) => setUrl(answer.url),
      error: () => setError(true),
    });
    return () => request.unsubscribe();
  }, [attachmentId, url]);

  return (
    <Modal
      onRequestClose={closeOverlay}
      onShow={() => setCovered(true)}
      supportedOrientations={['portrait', 'landscape']}
      transparent
    >
      <FullScreenVideo
        eventFrom={EVENT_FROM.MESSENGER}
        hasError={hasError}
        onExit={closeOverlay}
        paused={false}
        videoID={typeof attachmentId === 'number' ? attachmentId : null}
        videoUrl={url}
        visible={isCovered}
      />
    </Modal>
  );
};

/** Plays the video that was pressed in the thread. */
export const VideoOverlay = () => {
  const { visible, attachmentId } = useReadContextValue(videoOverlayContext);
  const setVideo = useSetContextValue(videoOverlayContext);
  return (
    visible && attachmentId !== null && <Video attachmentId={attachmentId} closeOverlay={() => setVideo(noVideo)} />
  );
};
