import type { SoundProgress } from './types';

/** The listeners of a sound. */
export class SoundListeners {
  report: (progress: SoundProgress) => void = () => undefined;
  /** By default, a pause ends the sound, because a short clip would come too late after a phone call. */
  onPause: () => void = () => this.end(false);
  onEnd?: (isComplete: boolean) => void;

  /** Reports the end, but only once. */
  end(isComplete: boolean) {
    const onEnd = this.onEnd;
    this.onEnd = undefined;
    onEnd?.(isComplete);
  }
}
