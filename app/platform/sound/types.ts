import type { LocalFile } from '@/platform/camera/types';

/** A clip of the app's package (`require('…/bell.mp3')`), or the address of a file or of one on the web. */
export type SoundSource = number | string;

/** Milliseconds. The length is 0 until it is known. */
export type SoundProgress = { position: number; duration: number };

/** One sound, which can be played at once; what isn't there yet is waited for. */
export type Sound = {
  /** Resolves when it is ready to be heard without delay, and rejects when it can't be played. */
  load: () => Promise<void>;
  readonly isPlaying: boolean;
  /**
   * From the beginning, or from where it was paused. `onEnd` is called once, with true at the end of the sound, and with
   * false when it was stopped before or can't be played.
   */
  play: (onEnd?: (isComplete: boolean) => void) => void;
  pause: () => void;
  /** Back to the beginning. `onStop` is called when it is silent. */
  stop: (onStop?: () => void) => void;
  seek: (position: number) => void;
  /** 1 is as loud as it was recorded, and beyond that an iPhone makes it louder. */
  setVolume: (volume: number) => void;
  /** 2 is twice as fast, in the same voice. */
  setRate: (rate: number) => void;
  /** Reports several times a second while it plays, and at its end. */
  onProgress: (listener: (progress: SoundProgress) => void) => void;
  /**
   * Tells that the phone has paused it: the headphones were pulled out, somebody rings, or the app was left. Without a listener
   * that is its end.
   */
  onPause: (listener: () => void) => void;
  /** Frees what it takes until it is to be heard again: a phone has some forty players for all sounds of an app. */
  release: () => void;
};

/** `position` in milliseconds; `level` in decibels, from -160 in silence to 0. */
export type RecordingProgress = { position: number; level: number };

/** Records voices, one at a time. Needs the permission for the microphone. Other apps fall silent meanwhile. */
export type VoiceRecorder = {
  start: (onProgress: (progress: RecordingProgress) => void) => Promise<void>;
  /** Gives the recording, an MP4 file. */
  stop: () => Promise<LocalFile>;
};
