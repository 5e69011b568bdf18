/*
 * Shows the user's own camera, or an empty view with the same style while it is off.
 */
import { View } from 'react-native';
import { TrackView } from './TrackView.web';
import { OWN_CAMERA, useTrack } from './tracks.web';
import type { LocalVideoViewProps } from './types';

export const LocalVideoView = ({ enabled, style }: LocalVideoViewProps) => {
  // Without a track this is false, so the view starts mirrored.
  const isBack = useTrack(OWN_CAMERA)?.getSettings().facingMode === 'environment';
  return enabled ? (
    <TrackView fit="cover" id={OWN_CAMERA} isMirrored={!isBack} style={style} />
  ) : (
    <View style={style} />
  );
};
