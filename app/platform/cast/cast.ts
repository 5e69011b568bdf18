/** True if the app can play videos on a TV with Google Cast. */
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
