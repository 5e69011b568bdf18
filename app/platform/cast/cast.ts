/** Playing on a TV by Google Cast. */
export const canCast = true;
export {
  CastButton,
  CastContext,
  CastState,
  MediaPlayerState,
  useCastState,
  useMediaStatus,
  useRemoteMediaClient,
  useStreamPosition,
} from 'react-native-google-cast';
