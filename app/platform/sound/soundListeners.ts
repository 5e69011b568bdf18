import type { SoundProgress } from './types';

/** Who wants to hear of a sound. */
export class SoundListeners {
  report: (progress: SoundProgress) => void = () => undefined;
  /** A clip comes too late when the call is over for which the phone has paused it. */
  onPause: () => void = () => this.end(false);
  onEnd?: (isComplete: boolean) => void;

  /** Tells of the end, once. */
  end(isComplete: boolean) {
    const tell = this.onEnd;
    this.onEnd = undefined;
    tell?.(isComplete);
  }
}
