import type { Sound } from '@/platform/sound/types';
import { storage } from '@/platform/storage/storage';
import { system } from '@/platform/system/system';

const KEY = 'workoutSoundVolume';
const SAVED_AFTER = 500;

/** On iPhones a sound can be played louder than it was recorded. */
export const MAX_CUE_VOLUME = system.isIOS ? 4 : 1;

/** Plays one sound at a time, at the volume that the user has set for all sounds. */
class CuePlayer {
  private volume = system.isIOS ? 2 : 1;
  private sound?: Sound;
  /** The sound to play as soon as the previous sound has stopped. */
  private next?: Sound;
  private readonly listeners = new Set<(volume: number) => void>();
  private save?: ReturnType<typeof setTimeout>;

  constructor() {
    this.init();
  }

  private async init() {
    const stored = await storage.get(KEY).catch(() => null);
    if (stored && Number.isFinite(Number(stored))) this.setVolume(Number(stored));
  }
  private adjust = (sound: Sound) => sound.setVolume(this.volume);
  private forget = (sound: Sound) => {
    if (this.sound === sound) this.sound = undefined;
  };

  get isPlaying() {
    return this.sound?.isPlaying ?? false;
  }
  getVolume = () => this.volume;

  setVolume = (volume: number) => {
    this.volume = volume;
    if (this.sound) this.adjust(this.sound);
    for (const listener of this.listeners) listener(volume);
    clearTimeout(this.save);
    this.save = setTimeout(() => storage.set(KEY, String(this.volume)).catch(() => undefined), SAVED_AFTER);
  };

  /** Calls the callback with each new volume. Returns a function that removes the callback. */
  onChange = (callback: (volume: number) => void) => {
    const listener = (volume: number) => callback(volume);
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };

  /** Resolves when the sound has played to its end. Rejects if the sound is stopped, replaced or can't be played. */
  play = async (sound?: Sound | null) => {
    if (!sound) return Promise.reject();
    this.next = sound;
    await this.stopSound(this.sound);
    if (this.next !== sound) return Promise.reject();
    this.next = undefined;
    this.sound = sound;
    this.adjust(sound);
    return new Promise<void>((resolve, reject) => {
      sound.play((isComplete) => {
        this.forget(sound);
        if (isComplete) resolve();
        else reject();
      });
    });
  };

  stopSound = (sound?: Sound | null) =>
    new Promise<void>((resolve) => {
      if (sound) sound.stop(resolve);
      else resolve();
    });
  stop = () => {
    this.next = undefined;
    return this.stopSound(this.sound);
  };

  pause = () => this.sound?.pause();
  resume = () => {
    const { sound } = this;
    if (!sound || sound.isPlaying) return;
    this.adjust(sound);
    sound.play();
  };
}

/**
 * The shared sound player. Import it only from code that is loaded together with a screen that plays sounds, to keep
 * the start of the app fast.
 */
export const SoundModule = new CuePlayer();
