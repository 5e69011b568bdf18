import { useEffect, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useTrack } from './tracks.web';

type Props = { id: string; fit: 'contain' | 'cover'; isMirrored?: boolean; style?: StyleProp<ViewStyle> };

/** Shows a video track as soon as it exists. The room plays the sound itself, also of participants who aren't visible. */
export const TrackView = ({ id, fit, isMirrored, style }: Props) => {
  const video = useRef<HTMLVideoElement>(null);
  const track = useTrack(id);
  useEffect(() => {
    if (video.current) video.current.srcObject = track ? new MediaStream([track]) : null;
  }, [track]);
  return (
    <View style={style}>
      <video
        autoPlay
        muted
        playsInline
        ref={video}
        style={{ width: '100%', height: '100%', objectFit: fit, transform: isMirrored ? 'scaleX(-1)' : undefined }}
      />
    </View>
  );
};
