import type { Ref } from 'react';
import type { OtherSound } from '@/platform/audioSession/types';

export type PlayerHandle = { seek: (seconds: number) => void };

type PlayerProps = {
  isPaused: boolean;
  /* Called when the video was started or paused by the player's controls or the phone, not by `isPaused`. */
  onPlay?: () => void;
  onPause?: () => void;
  onEnd?: () => void;
  onError?: () => void;
};

export type VideoPlayerHandle = PlayerHandle & {
  /** Continues a video that the phone has paused. Has no effect on a video that is playing. */
  resume: () => void;
  /** Shows the video in the phone's own full-screen view, until the user closes it. */
  enterFullScreen: () => void;
};

export type VideoPlayerProps = PlayerProps & {
  ref?: Ref<VideoPlayerHandle>;
  /**
   * The address of the video. Pass it through `reach` first, which replaces the addresses of the app's own servers in the
   * sandbox.
   */
  uri: string;
  /** The start position in seconds. */
  startAt?: number;
  /** Plays without sound. The sound of other apps then goes on. */
  isMuted?: boolean;
  /** What the sound of other apps does while the video is heard. By default it stops. */
  others?: OtherSound;
  isLooping?: boolean;
  hasControls?: boolean;
  /** Goes on playing when the user leaves the app. */
  playsInBackground?: boolean;
  /** Adds a button for the phone's full-screen view to the controls. */
  allowsFullScreen?: boolean;
  resizeMode?: 'contain' | 'cover' | 'fill';
  /** Called when the first picture of the video is visible. `size` is the video's size, if the player reports it. */
  onReady?: (size?: { width: number; height: number }) => void;
  onProgress?: (seconds: number) => void;
  onFullScreen?: (isFull: boolean) => void;
  /** Shows or hides captions. By default the phone's settings decide. */
  showsCaptions?: boolean;
  /** Reports whether the video has captions. */
  onCaptions?: (areThere: boolean) => void;
  /** Called when an iPhone starts or stops playing the video on a TV. */
  onAirPlay?: (isActive: boolean) => void;
};

export type YouTubePlayerProps = PlayerProps & {
  ref?: Ref<PlayerHandle>;
  videoId: string;
  /** If false, an iPhone plays the video in its full-screen view. */
  playsInline?: boolean;
};
