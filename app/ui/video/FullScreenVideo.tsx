import { Video, type VideoProps } from '@/ui/video/Video';

type Props = VideoProps & { visible?: boolean };

/**
 * Plays a video that fills its parent. The parent must cover the screen. The caller removes the video when it has ended or when
 * the user leaves.
 */
export const FullScreenVideo = ({ visible = false, ...rest }: Props) => (visible ? <Video {...rest} /> : null);
