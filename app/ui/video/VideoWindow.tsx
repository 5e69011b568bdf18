import { useState } from 'react';
import { Modal } from '@/ui/screen/Modal';
import { FullScreenVideo } from '@/ui/video/FullScreenVideo';

type Props = {
  /** Nothing while there is none to play. */
  videoUrl?: string;
  onClose: () => void;
};

/** Plays a video in a window of its own. */
export const VideoWindow = ({ videoUrl, onClose }: Props) => {
  // The player turns the screen, which must wait until the window covers it.
  const [isPlayerVisible, setPlayerVisible] = useState(false);
  const close = () => {
    setPlayerVisible(false);
    onClose();
  };
  return (
    <Modal
      onRequestClose={close}
      onShow={() => setPlayerVisible(true)}
      supportedOrientations={['portrait', 'landscape']}
      transparent
      visible={!!videoUrl}
    >
      <FullScreenVideo onExit={close} onVideoEnd={close} paused={false} videoUrl={videoUrl} visible={isPlayerVisible} />
    </Modal>
  );
};
