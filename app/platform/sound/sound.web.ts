/*
 * Plays a sound in the browser through one audio element, which is kept even after `release`.
 * Loading starts at once, and `play` waits for the shared promise `loaded` before it starts the
 * element. `isPlaying` holds what the app wants, not what the element does: the event handlers and
 * the steps after loading compare the two to decide whether something is still to be done or
 * reported.
 */
import { Asset } from 'expo-asset';
import { files } from '@/platform/files/files';
import { SoundListeners } from './soundListeners';
import type { Sound, SoundSource } from './types';

/**
 * The length of an audio element is NaN before it is known and can be infinite. Both become 0.
 */
const inMilliseconds = (seconds: number) => (Number.isFinite(seconds) ? Math.round(seconds * 1000) : 0);

const addressOf = async (source: SoundSource) => {
  if (typeof source === 'number') return Asset.fromModule(source).uri;
  return source.startsWith('file:') ? files.uri(source) : source;
};

/**
 * Call this before the step that causes the event, and await it afterwards. Otherwise the event
 * could be missed.
 */
const next = (audio: HTMLAudioElement, event: string) =>
  new Promise<void>((resolve, reject) => {
    audio.addEventListener(event, () => resolve(), { once: true });
    audio.addEventListener('error', () => reject(new Error(audio.error?.message || 'This sound can’t be played')), {
      once: true,
    });
  });

const load = async (audio: HTMLAudioElement, source: SoundSource) => {
  const ready = next(audio, 'loadeddata');
  audio.src = await addressOf(source);
  await ready;
  if (audio.duration !== Number.POSITIVE_INFINITY) return;
  // Find out the length of a recording by seeking to its end, because browsers don't store the length in their recordings.
  const atEnd = next(audio, 'seeked');
  // The browser limits this to the real end of the recording, and knows its length from then on.
  audio.currentTime = Number.MAX_SAFE_INTEGER;
  await atEnd;
  const atStart = next(audio, 'seeked');
  audio.currentTime = 0;
  await atStart;
};

export const openSound = (source: SoundSource): Sound => {
  const audio = new Audio();
  const listeners = new SoundListeners();
  let isPlaying = false;
  const end = (isComplete: boolean) => {
    isPlaying = false;
    listeners.end(isComplete);
  };

  const open = async () => {
    await load(audio, source);
    const duration = inMilliseconds(audio.duration);
    audio.ontimeupdate = () => listeners.report({ position: inMilliseconds(audio.currentTime), duration });
    audio.onpause = () => {
      // Ignore this event if the sound is already playing again, because the browser reports a pause late.
      if (!isPlaying || !audio.paused || audio.ended) return;
      isPlaying = false;
      listeners.onPause();
    };
    audio.onended = () => {
      // The last `timeupdate` may come shortly before the end, so report the full length here.
      listeners.report({ position: duration, duration });
      audio.currentTime = 0;
      end(true);
    };
  };
  /** Resolves when the sound has loaded. `undefined` after `release`. */
  let loaded: Promise<void> | undefined;
  // All callers share one loading. After `release`, the next call loads the source again.
  const whenLoaded = () => {
    if (!loaded) {
      loaded = open();
      loaded.catch(() => undefined);
    }
    return loaded;
  };
  whenLoaded();

  const pause = () => {
    isPlaying = false;
    audio.pause();
  };
  return {
    load: whenLoaded,
    get isPlaying() {
      return isPlaying;
    },
    play(onEnd) {
      if (onEnd) listeners.onEnd = onEnd;
      isPlaying = true;
      // Loading takes time, and the sound may be paused or stopped meanwhile. So check `isPlaying`
      // again before playing, and report a failure only if the sound is still wanted.
      whenLoaded()
        .then(() => (isPlaying ? audio.play() : undefined))
        .catch(() => isPlaying && end(false));
    },
    pause,
    stop(onStop) {
      // This sets `isPlaying` to false before the browser's `pause` event arrives, so `onPause`
      // isn't called for a stop.
      pause();
      audio.currentTime = 0;
      end(false);
      onStop?.();
    },
    seek(position) {
      audio.currentTime = position / 1000;
    },
    setVolume(volume) {
      // A browser throws an error for a volume above 1, so 1.5 becomes 1.
      audio.volume = Math.min(volume, 1);
    },
    setRate(rate) {
      audio.playbackRate = rate;
    },
    onProgress(listener) {
      listeners.report = listener;
    },
    onPause(listener) {
      listeners.onPause = listener;
    },
    release() {
      pause();
      // Without its source, the element can let go of the clip. `loaded` must be cleared too, or
      // `play` would wait for the old loading and find no source.
      audio.removeAttribute('src');
      loaded = undefined;
    },
  };
};
