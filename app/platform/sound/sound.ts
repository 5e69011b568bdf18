import { createAudioPlayer } from 'expo-audio';
import { addressOf } from '@/platform/files/files';
import { SoundListeners } from './soundListeners';
import type { Sound, SoundSource } from './types';

const inMilliseconds = (seconds: number) => Math.round(seconds * 1000);

export const openSound = (source: SoundSource): Sound => {
  // Who plays says by `audioSession` how the phone's sound is shared.
  const player = createAudioPlayer(typeof source === 'string' ? addressOf(source) : source, {
    updateInterval: 100,
    keepAudioSessionActive: true,
  });
  const listeners = new SoundListeners();
  const rewind = () => {
    player.pause();
    return player.seekTo(0);
  };

  const loaded = new Promise<void>((resolve, reject) => {
    player.addListener('playbackStatusUpdate', ({ currentTime, didJustFinish, duration, error, isLoaded }) => {
      if (isLoaded) resolve();
      if (error) {
        reject(new Error(error));
        listeners.end(false);
      }
      const length = inMilliseconds(duration);
      listeners.report({ position: didJustFinish ? length : inMilliseconds(currentTime), duration: length });
      if (!didJustFinish) return;
      rewind();
      listeners.end(true);
    });
  });
  loaded.catch(() => undefined);

  return {
    load: () => loaded,
    get isPlaying() {
      return player.playing;
    },
    play(onEnd) {
      if (onEnd) listeners.onEnd = onEnd;
      player.play();
    },
    pause: () => player.pause(),
    stop(onStop) {
      rewind().finally(onStop);
      listeners.end(false);
    },
    seek: (position) => void player.seekTo(position / 1000),
    setVolume(volume) {
      player.volume = volume;
    },
    setRate: (rate) => player.setPlaybackRate(rate, 'high'),
    onProgress(listener) {
      listeners.report = listener;
    },
    release: () => player.remove(),
  };
};
