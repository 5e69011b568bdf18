import { createAudioPlayer } from 'expo-audio';
import { audioSession } from '@/platform/audioSession/audioSession';
import { freePlayer } from '@/platform/audioSession/freePlayer';
import type { OtherSound } from '@/platform/audioSession/types';
import { addressOf } from '@/platform/files/files';
import { SoundListeners } from './soundListeners';
import type { Sound, SoundSource } from './types';

const ignore = () => undefined;
const inMilliseconds = (seconds: number) => Math.round(seconds * 1000);
/** The time between two progress reports, in milliseconds. */
const INTERVAL = 100;

/** Opens a sound. `others` says what the sound of other apps does while it plays. */
export const openSound = (source: SoundSource, others: OtherSound = 'duck'): Sound => {
  const address = typeof source === 'string' ? addressOf(source) : source;
  const listeners = new SoundListeners();
  let volume = 1;
  /** The function that releases the phone's audio. Set only while the sound plays. */
  let giveBack: (() => void) | undefined;
  /** True if the phone has started to play the sound. */
  let isHeard = false;

  const open = () => {
    // The player must not release the phone's audio when it stops: `audioSession` does that as soon as no other sound needs it.
    const player = createAudioPlayer(address, { updateInterval: INTERVAL, keepAudioSessionActive: true });
    player.volume = volume;
    const loaded = new Promise<void>((resolve, reject) => {
      player.addListener(
        'playbackStatusUpdate',
        ({ currentTime, didJustFinish, duration, error, isLoaded, playing, timeControlStatus }) => {
          if (isLoaded) resolve();
          if (error) {
            reject(new Error(error));
            pause();
            listeners.end(false);
          }
          if (playing && giveBack) isHeard = true;
          // A phone pauses a sound when the user leaves the app, and resumes it later, even if the app has stopped the
          // sound meanwhile. So pause it again.
          if (playing && !giveBack) pause();
          const length = inMilliseconds(duration);
          const position = didJustFinish ? length : inMilliseconds(currentTime);
          listeners.report({ position, duration: length });
          // Ignore a pause at the end of a sound, because an iPhone may report one just before the end.
          if (isHeard && timeControlStatus === 'paused' && position < length - INTERVAL) {
            pause();
            listeners.onPause();
          }
          if (!didJustFinish) return;
          rewind().catch(ignore);
          listeners.end(true);
        },
      );
    });
    loaded.catch(ignore);
    return { player, loaded };
  };
  /**
   * The player, or `undefined` after `release`. A phone allows only a few players, and a released player can't be used again.
   */
  let opened: ReturnType<typeof open> | undefined = open();
  const openAgain = () => {
    opened ??= open();
    return opened;
  };

  const pause = () => {
    isHeard = false;
    opened?.player.pause();
    giveBack?.();
    giveBack = undefined;
  };
  const rewind = async () => {
    pause();
    await opened?.player.seekTo(0);
  };
  const begin = async () => {
    await audioSession.settled();
    if (giveBack) openAgain().player.play();
  };

  return {
    load: () => openAgain().loaded,
    get isPlaying() {
      return !!giveBack;
    },
    play(onEnd) {
      if (onEnd) listeners.onEnd = onEnd;
      giveBack ??= audioSession.claim(others);
      // Playing can fail, for example because an iPhone refuses it during a phone call.
      begin().catch(() => {
        pause();
        listeners.end(false);
      });
    },
    pause,
    stop(onStop) {
      rewind().then(onStop, onStop);
      listeners.end(false);
    },
    seek: (position) => void opened?.player.seekTo(position / 1000).catch(ignore),
    setVolume(wanted) {
      volume = wanted;
      if (opened) opened.player.volume = volume;
    },
    setRate: (rate) => opened?.player.setPlaybackRate(rate, 'high'),
    onProgress(listener) {
      listeners.report = listener;
    },
    onPause(listener) {
      listeners.onPause = listener;
    },
    release() {
      pause();
      if (opened) freePlayer(opened.player);
      opened = undefined;
    },
  };
};
