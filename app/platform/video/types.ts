import type { Ref } from 'react';
import type { OtherSound } from '@/platform/audioSession/types';

export type PlayerHandle = { seek: (seconds: number) => void };

type PlayerProps = {
  isPaused: boolean;
  /* Playing was taken up or stopped by something else than `isPaused`: the controls of the player, or the phone. */
  onPlay?: () => void;
  onPause?: () => void;
  onEnd?: () => void;
  onError?: () => void;
};

export type VideoPlayerHandle = PlayerHandle & {
  /** Takes up again what the phone has stopped. A video that plays goes on as it is. */
  resume: () => void;
  /** Shows the video in the phone's own full-screen view, which the user leaves. */
  enterFullScreen: () => void;
};

export type VideoPlayerProps = PlayerProps & {
  ref?: Ref<VideoPlayerHandle>;
  /** The video's address, as `reach` gives it. */
  uri: string;
  /** Where to begin, in seconds. */
  startAt?: number;
  /** Without sound it also leaves other apps theirs. */
  isMuted?: boolean;
  /** What they do while it is heard. They stop unless something else is asked for. */
  others?: OtherSound;
  isLooping?: boolean;
  hasControls?: boolean;
  /** Goes on when the app is left. */
  playsInBackground?: boolean;
  /** The controls offer the phone's full-screen view. */
  allowsFullScreen?: boolean;
  resizeMode?: 'contain' | 'cover' | 'fill';
  /** The first picture of the video is there, of so many points where the player tells. */
  onReady?: (size?: { width: number; height: number }) => void;
  onProgress?: (seconds: number) => void;
  onFullScreen?: (isFull: boolean) => void;
  /** Left out, the phone's settings say whether there are captions. */
  showsCaptions?: boolean;
  /** Whether the video has any. */
  onCaptions?: (areThere: boolean) => void;
  /** An iPhone has handed the video to a TV, or taken it back. */
  onAirPlay?: (isActive: boolean) => void;
};

export type YouTubePlayerProps = PlayerProps & {
  ref?: Ref<PlayerHandle>;
  videoId: string;
  /** If not, an iPhone plays it in its full-screen view. */
  playsInline?: boolean;
};
