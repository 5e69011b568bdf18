import { Video, type VideoProps } from '@/ui/video/Video';

type Props = VideoProps & { visible?: boolean };

/**
 * Plays a whole video over all of its parent, which the caller lays over the screen and takes away when the video has
 * ended or the user leaves.
 */
export const FullScreenVideo = ({ visible = false, ...rest }: Props) => (visible ? <Video {...rest} /> : null);
