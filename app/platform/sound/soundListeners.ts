import type { SoundProgress } from './types';

/** The listeners of a sound. */
export class SoundListeners {
  report: (progress: SoundProgress) => void = () => undefined;
  /** By default, a pause ends the sound: after a phone call, it would be too late for a short clip. */
  onPause: () => void = () => this.end(false);
  onEnd?: (isComplete: boolean) => void;

  /** Reports the end, but only once. */
  end(isComplete: boolean) {
    const onEnd = this.onEnd;
    this.onEnd = undefined;
    onEnd?.(isComplete);
  }
}
