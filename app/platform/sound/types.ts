import type { LocalFile } from '@/platform/camera/types';

/** A clip in the app's package (`require('…/bell.mp3')`), or the address of a local file or of one on the web. */
export type SoundSource = number | string;

/** In milliseconds. `duration` is 0 until it is known. */
export type SoundProgress = { position: number; duration: number };

/** A sound. `play` can be called at once, and waits until the sound has loaded. */
export type Sound = {
  /** Resolves when the sound can play without delay. Rejects if it can't be played. */
  load: () => Promise<void>;
  readonly isPlaying: boolean;
  /**
   * Plays from the beginning, or from where the sound was paused. Calls `onEnd` once: with true at the end of the sound, or
   * with false if it was stopped or can't be played.
   */
  play: (onEnd?: (isComplete: boolean) => void) => void;
  pause: () => void;
  /** Stops and goes back to the beginning. Calls `onStop` when the sound is silent. */
  stop: (onStop?: () => void) => void;
  seek: (position: number) => void;
  /** 1 is the recorded volume. An iPhone can also play louder than that. */
  setVolume: (volume: number) => void;
  /** 2 is twice as fast, at the same pitch. */
  setRate: (rate: number) => void;
  /** Calls the listener several times a second while the sound plays, and at its end. */
  onProgress: (listener: (progress: SoundProgress) => void) => void;
  /**
   * Calls the listener when the phone pauses the sound: the headphones were pulled out, a call came in, or the user left the
   * app. Without a listener, such a pause ends the sound.
   */
  onPause: (listener: () => void) => void;
  /** Frees the player until the sound is played again. A phone allows an app about forty players. */
  release: () => void;
};

/** `position` is in milliseconds. `level` is in decibels, from -160 for silence to 0. */
export type RecordingProgress = { position: number; level: number };

/** Records voices, one recording at a time. Needs the permission for the microphone. Other apps are silent meanwhile. */
export type VoiceRecorder = {
  start: (onProgress: (progress: RecordingProgress) => void) => Promise<void>;
  /** Stops, and resolves with the recording, an MP4 file. */
  stop: () => Promise<LocalFile>;
};
