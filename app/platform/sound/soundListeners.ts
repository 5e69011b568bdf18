import type { SoundProgress } from './types';

/** The listeners of a sound. */
export class SoundListeners {
  report: (progress: SoundProgress) => void = () => undefined;
  /** By default, the sound ends when the phone pauses it. A short clip that went on after a phone call would come too late. */
  onPause: () => void = () => this.end(false);
  onEnd?: (isComplete: boolean) => void;

  /** Reports the end, but only once. */
  end(isComplete: boolean) {
    const onEnd = this.onEnd;
    this.onEnd = undefined;
    onEnd?.(isComplete);
  }
}
