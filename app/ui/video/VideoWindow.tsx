import { useState } from 'react';
import { Modal } from '@/ui/screen/Modal';
import { FullScreenVideo } from '@/ui/video/FullScreenVideo';
import type { VideoProps } from '@/ui/video/Video';

type Props = Pick<VideoProps, 'eventFrom' | 'oneUrlMode' | 'videoID'> & {
  /** `undefined` while there is no video to play. */
  videoUrl?: string;
  onClose: () => void;
  /** Called when the player is visible. */
  onOpen?: () => void;
};

/** Plays a video in a window of its own. */
export const VideoWindow = ({ videoUrl, onClose, onOpen, ...usage }: Props) => {
  // Waits until the window covers the screen, because the player lets the screen rotate.
  const [isPlayerVisible, setPlayerVisible] = useState(false);
  const close = () => {
    setPlayerVisible(false);
    onClose();
  };
  return (
    <Modal
      onRequestClose={close}
      onShow={() => {
        setPlayerVisible(true);
        onOpen?.();
      }}
      supportedOrientations={['portrait', 'landscape']}
      transparent
      visible={!!videoUrl}
    >
      <FullScreenVideo
        {...usage}
        onExit={close}
        onVideoEnd={close}
        paused={false}
        videoUrl={videoUrl}
        visible={isPlayerVisible}
      />
    </Modal>
  );
};
